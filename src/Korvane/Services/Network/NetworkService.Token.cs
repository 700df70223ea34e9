/*
 * Obtains the bearer token, keeps it and restores it when the service starts. Authentication and
 * ChangeAccount both lead to GetToken, which posts the credential and remembers the request in
 * _tokenRequest. The answer returns through OnTokenChange or OnTokenChangeAndResend to TakeToken,
 * which stores a grant and runs the caller's callback; the second handler then also sends the
 * queue's head. The token and its expiry live in fields and in the device's credentials, and the
 * property setters write both places.
 */
using System.Globalization;

namespace Korvane.Services.Network;

// The access token. Its request goes beside the queue, which may be blocked for want of a token.
public sealed partial class NetworkService
{
    private const string AccessTokenKey = "access_token";
    private const string ExpiresAtKey = "expires_at";
    private const int ExpiryMarginSeconds = 900;

    /// <summary>
    /// Holds the whole header value, prefix included, and is stored in that form.
    /// </summary>
    private string _accessToken = "";
    private int _expiresAt;
    /// <summary>
    /// The latest token request, the only one whose answer counts; cleanup sets it to null, so a
    /// late answer is dropped.
    /// </summary>
    private INetworkRequest? _tokenRequest;

    /// <summary>Takes the bare token and gives the header's value, "Bearer " and the token. Never log it.</summary>
    public string AccessToken
    {
        get => _accessToken;
        set
        {
            _accessToken = $"Bearer {value}";
            Device.Credentials.Write(AccessTokenKey, _accessToken);
        }
    }

    /// <summary>Takes the expiry on the server's clock and gives it on the local one, a quarter of an hour early.</summary>
    public int ExpiresAt
    {
        get => _expiresAt;
        set
        {
            // With an expiry of 10000 and a server time of 6400, the token counts as valid for
            // 10000 - 6400 - 900 = 2700 seconds from now. The cast makes the subtraction run in
            // long, so extreme values do not wrap.
            _expiresAt = TimeUtils.After(ClientTime, (long)value - ServerTime - ExpiryMarginSeconds);
            Device.Credentials.Write(ExpiresAtKey, _expiresAt.ToString(CultureInfo.InvariantCulture));
        }
    }

    public bool HasAccessTokenValid => _accessToken.Length > 0 && ClientTime < _expiresAt;

    public void Authentication(AuthenticationTypes authType, string? authToken, bool resend, ResultCallback? callback) =>
        GetToken(authType, authToken, "", resend, callback);

    public void ChangeAccount(
        AuthenticationTypes authType, string? authToken, string? userId, bool resend, ResultCallback? callback) =>
        GetToken(authType, authToken, userId, resend, callback);

    /// <param name="resend">Whether to send the head of the queue again once the token has come.</param>
    public void GetToken(AuthenticationTypes authType, string? authToken, string? userId, bool resend, ResultCallback? callback)
    {
        var body = new JsonObject { ["type"] = authType.ToString(), [CredentialKey(authType)] = authToken };
        // For basic the credential itself already fills this key.
        if (authType != AuthenticationTypes.basic)
            body["device_id"] = Utils.GetDeviceId();

        if (userId != "")
            body["user_id"] = userId;

        CompletionHandler completion = resend ? OnTokenChangeAndResend : OnTokenChange;
        // The field is set before sending because TakeToken compares the answer's request with it.
        // The Static type keeps the old token out of the headers.
        _tokenRequest =
            NetworkRequest.CreatePostRequest(UriType.Static, GetUrl("/tokens"), ServerHttp.ToBody(body), callback, completion);
        _tokenRequest.Send();
    }

    public void OnTokenChange(INetworkRequest request, INetworkResponse response) => TakeToken(request, response);

    public void OnTokenChangeAndResend(INetworkRequest request, INetworkResponse response)
    {
        if (TakeToken(request, response))
            NextRequest();
    }

    private static string CredentialKey(AuthenticationTypes type) => type switch
    {
        AuthenticationTypes.basic => "device_id",
        AuthenticationTypes.game_center => "game_center_player_id",
        AuthenticationTypes.google => "google_user_id",
        AuthenticationTypes.google_auth => "google_auth_token",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    /// <summary>
    /// True only when the token was granted and both storing it and the callback ran without an
    /// exception.
    /// </summary>
    private bool TakeToken(INetworkRequest request, INetworkResponse response)
    {
        if (request != _tokenRequest)
        {
            Discard(request);
            return false;
        }

        if (response.Error != ErrorType.Network)
            GameApplication.HideConnectionError();

        var isGranted = !request.IsAnyUnprocessedError;
        // These two codes skip the common error handling and reach the callback, which shows the
        // player a choice. The result is still false, so the queue's head stays unsent.
        if (!isGranted && response.HttpCode is not (AuthenticationService.TwoAccounts or AuthenticationService.TooManyDevices))
        {
            ProcessingErrors(request, response, isTokenRequest: true);
            return false;
        }

        try
        {
            // Stored before the callback runs, so whatever that sends can already use the new
            // token.
            if (isGranted)
                StoreToken(response.DataAsJson);

            request.RequestAction?.Invoke(response);
            return isGranted;
        }
        catch (Exception error)
        {
            ShowFault(request, error);
            return false;
        }
    }

    private void StoreToken(JsonObject answer)
    {
        if (answer.GetValue<string>(AccessTokenKey) is { } token)
            AccessToken = token;

        if (answer.TryGetValue(ExpiresAtKey, out int expiresAt))
            ExpiresAt = expiresAt;
    }

    /// <summary>
    /// Fills the fields directly: the stored values already have the prefix and the local-clock
    /// expiry, and the setters would apply both a second time.
    /// </summary>
    private void RestoreToken()
    {
        _accessToken = Device.Credentials.Read(AccessTokenKey) ?? _accessToken;
        if (int.TryParse(Device.Credentials.Read(ExpiresAtKey), CultureInfo.InvariantCulture, out var expiresAt))
            _expiresAt = expiresAt;
    }
}
