namespace Korvane.Tests.Network;

/// <summary>A platform sign-in that succeeds, fails, or never answers.</summary>
public sealed class FakeSignIn : ISignInProvider
{
    private bool _yieldsCodes;
    private int _renewals;

    /// <summary>With null the sign-in hangs, and so does whoever waits for it.</summary>
    public bool? Outcome { get; set; }

    public string? AuthorizationCode => _yieldsCodes ? "first-code" : null;

    public void Activate(bool withAuthorizationCode) => _yieldsCodes = withAuthorizationCode;

    public void SignIn(Action<bool, string> done)
    {
        if (Outcome is { } outcome)
            done(outcome, "");
    }

    public void RenewAuthorizationCode(Action<string?> done) => done($"fresh-code-{++_renewals}");
}
