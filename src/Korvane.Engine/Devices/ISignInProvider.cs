namespace Korvane.Engine.Devices;

/// <summary>The platform's own accounts. Callbacks come on the main thread.</summary>
public interface ISignInProvider
{
    /// <summary>The one-time code with which a server can check the last successful sign-in.</summary>
    string? AuthorizationCode { get; }

    void Activate(bool withAuthorizationCode);

    /// <summary>Signs the local user in, and reports whether that worked and a message.</summary>
    void SignIn(Action<bool, string> done);

    /// <summary>Authenticates again to get a fresh code.</summary>
    void RenewAuthorizationCode(Action<string?> done);
}

/// <summary>For platforms without accounts of their own: every sign-in fails.</summary>
public sealed class NoSignInProvider : ISignInProvider
{
    public string? AuthorizationCode => null;

    public void Activate(bool withAuthorizationCode) { }

    public void SignIn(Action<bool, string> done) => done(false, "This platform has no sign-in service.");

    public void RenewAuthorizationCode(Action<string?> done) => done(null);
}
