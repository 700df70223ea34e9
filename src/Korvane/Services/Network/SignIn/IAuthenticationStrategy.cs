namespace Korvane.Services.Network;

/// <summary>Yields the credential that is exchanged for an access token.</summary>
public interface IAuthenticationStrategy
{
    void Authentication(Action<AuthenticationTypes, string?> callback);
}

/// <summary>The kind of credential; sent by name.</summary>
public enum AuthenticationTypes
{
    basic,
    game_center,
    google,
    google_auth,
}

public static class AuthenticationStrategyFactory
{
    public static IAuthenticationStrategy CreateAuthenticationStrategy() => AuthenticationStrategyAndroid.Create();
}
