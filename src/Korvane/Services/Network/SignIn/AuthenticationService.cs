/*
 * Runs the sign-in from platform credential to access token. The strategy yields a credential,
 * NetworkService exchanges it, and the callback built by OnToken sorts the outcome: success runs
 * the caller's action, while a client error may open an overlay. Choosing an account there starts
 * another round through ChangeAccount. The last sign-in's arguments are kept so that the error
 * window can repeat it.
 */
using static Korvane.Services.Network.NetworkRequestErrorProcessingTypes;

namespace Korvane.Services.Network;

/// <summary>Gets the access token, and puts the two refusals that need the player before the player.</summary>
public sealed class AuthenticationService : Service<AuthenticationService>
{
    /// <summary>
    /// NetworkService.TakeToken lets this code and the next through to the callback instead of the
    /// common error window.
    /// </summary>
    public const int TwoAccounts = 409;
    public const int TooManyDevices = 418;

    private readonly IAuthenticationStrategy _authenticationStrategy = AuthenticationStrategyAndroid.Create();
    private (bool Resend, Action? Callback) _lastSignIn;

    /// <param name="resend">Whether the head of the request queue is sent again with the new token.</param>
    /// <param name="callback">Runs once a token has come.</param>
    public void Authentication(bool resend, Action? callback)
    {
        // Recorded before the strategy starts, so a repeat after a failure keeps the same resend
        // choice and the same waiting callback.
        _lastSignIn = (resend, callback);
        Authentication((type, token) => NetworkService.Instance.Authentication(type, token, resend, OnToken(resend, callback)));
    }

    public void Authentication(Action<AuthenticationTypes, string?> callback) => _authenticationStrategy.Authentication(callback);

    /// <summary>Tries a refused sign-in again; whoever waited for it still waits.</summary>
    public void RepeatAuthentication() => Authentication(_lastSignIn.Resend, _lastSignIn.Callback);

    public void ChangeAccount(AuthenticationTypes type, string? token, string? userId, bool resend, Action? callback) =>
        NetworkService.Instance.ChangeAccount(type, token, userId, resend, OnToken(resend, callback));

    public NetworkRequestErrorProcessingTypes ProcessClientErrorResult(bool resend, INetworkResponse response, Action? callback)
    {
        var overlays = GameApplication.Instance.UiLayout;
        switch (response.HttpCode)
        {
            case TooManyDevices:
                overlays.MaxAttachDevicesLayout.Show();
                return ErrorProcessed;
            case TwoAccounts:
                // The choice asks the strategy for a fresh credential, since a platform code is
                // good for one token only, and then requests a token for the chosen user. The
                // original resend and callback travel along, so the first caller is still served.
                overlays.HaveTwoAccountsLayout.Show(
                    response.DataAsJson["users_info"] as JsonArray,
                    userId => Authentication((type, token) => ChangeAccount(type, token, userId, resend, callback)));
                return ErrorProcessed;
            default:
                return ErrorMissed;
        }
    }

    public static NetworkRequestErrorProcessingTypes ProcessOkResult(Action? callback)
    {
        // The token is already stored here, but the queue's head has not yet been sent again;
        // requests queued by this action wait behind it.
        callback?.Invoke();
        return ErrorProcessed;
    }

    public static NetworkRequestErrorProcessingTypes ProcessServerErrorResult()
    {
        GameApplication.ShowError(
            LocalizationService.StringWithKey("server_is_busy_title"),
            LocalizationService.StringWithKey("server_is_busy_description"));
        return ErrorProcessed;
    }

    private ResultCallback OnToken(bool resend, Action? callback) => response => response.Error switch
    {
        ErrorType.Ok => ProcessOkResult(callback),
        ErrorType.Client => ProcessClientErrorResult(resend, response, callback),
        ErrorType.ServerIsBusy or ErrorType.BadGateWay => ProcessServerErrorResult(),
        _ => ErrorMissed,
    };
}
