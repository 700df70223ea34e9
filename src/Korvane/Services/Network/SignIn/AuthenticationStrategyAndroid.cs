namespace Korvane.Services.Network;

/// <summary>Signs in with the platform's account, and with the device id where that fails.</summary>
public sealed class AuthenticationStrategyAndroid : IAuthenticationStrategy
{
    private int _authCounter;

    private AuthenticationStrategyAndroid() => Device.SignIn.Activate(withAuthorizationCode: true);

    public static AuthenticationStrategyAndroid Create() => new();

    public void Authentication(Action<AuthenticationTypes, string?> callback)
    {
        Device.SignIn.SignIn((isSignedIn, _) =>
        {
            if (!isSignedIn)
                callback(AuthenticationTypes.basic, Utils.GetDeviceId());
            else if (_authCounter++ == 0)
                OnCode(Device.SignIn.AuthorizationCode);
            else
                Device.SignIn.RenewAuthorizationCode(OnCode); // A code is good for one token only.
        });

        void OnCode(string? code)
        {
            Utils.UpdateDeviceId();
            callback(AuthenticationTypes.google_auth, code);
        }
    }
}
