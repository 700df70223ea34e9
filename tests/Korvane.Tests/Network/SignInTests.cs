/*
 * Follows a sign-in from the platform or device id to a stored token, with the detours a server
 * can force: a refused token, a choice between two accounts, too many devices, a lost connection.
 * The tests start either from the authentication service or from a game request that gets a 401.
 * Overlay buttons drive the next step, and the counter of callbacks shows whether the sign-in was
 * completed.
 */
namespace Korvane.Tests.Network;

public sealed class SignInTests : ConnectionTest
{
    private const string Token = """{"access_token": "t1"}""";
    private const string TwoAccounts = """{"users_info": [{"user_id": "a", "profile": {}}, {"user_id": "b", "profile": {}}]}""";

    private int _signedIn;

    /// <summary>
    /// The fake platform hangs while its outcome is null, so a definite failure is needed for the
    /// sign-in to move on to the device id.
    /// </summary>
    public SignInTests() => Platform.Outcome = false;

    [Fact]
    public void Without_a_platform_account_the_device_id_signs_in_and_the_token_goes_to_the_key_store_only()
    {
        var now = (int)Time.GetUtcNow().ToUnixTimeSeconds();
        // The server's clock runs 100 seconds ahead, so the token has 2900 seconds left. The
        // expiry kept is now + 2000 on the local clock, which is 900 seconds sooner.
        Network.ServerTime = now + 100;
        Server.Answer(200, $$"""{"access_token": "t0ps3cret", "expires_at": {{now + 3000}}}""");

        SignIn();

        Assert.Equal(("POST", "/tokens", 1), (Server.Last.Verb, Server.Last.Path, _signedIn));
        AssertJson($"{{'type':'basic','device_id':'{Device.UniqueId}'}}", Server.Last.ToJson());

        // A second service shares nothing in memory with the first, so the token it has after Init
        // must come from storage.
        var nextRun = new NetworkService();
        nextRun.Init();
        Assert.Equal(("Bearer t0ps3cret", now + 2000), (nextRun.AccessToken, nextRun.ExpiresAt));
        Assert.True(nextRun.HasAccessTokenValid);
        Time.Advance(TimeSpan.FromSeconds(2000));
        Assert.False(nextRun.HasAccessTokenValid);
        AssertNowhereWritten("t0ps3cret");
    }

    [Fact]
    public void The_first_platform_sign_in_uses_its_own_code_and_later_ones_a_fresh_code()
    {
        SignIn();
        // The earlier device sign-in doesn't use up the platform's own code, so "first-code" is
        // still expected here. The sign-in after that has to ask for a renewal.
        Platform.Outcome = true;
        SignIn();
        AssertJson(
            $"{{'type':'google_auth','google_auth_token':'first-code','device_id':'{Device.UniqueId}'}}", Server.Last.ToJson());

        SignIn();
        Assert.Equal("fresh-code-1", (string?)Server.Last.ToJson()["google_auth_token"]);
    }

    [Fact]
    public void A_refused_request_is_resent_only_once_a_new_token_has_come()
    {
        var outcomes = new List<ErrorType>();
        // In order, these answer the sync, a sign-in that breaks off, a sign-in that is refused
        // and one that brings the token. The repeated sync gets the default success.
        Server.Answer(401);
        Server.BreakOff();
        Server.Answer(401);
        Server.Answer(200, Token);

        Network.Sync(Record(outcomes));
        Settle();
        Assert.Equal(("Ошибка авторизации", "Не получилось авторизоваться"), ShownError);
        Press(Overlays.ErrorLayout.RestartButton);
        WaitForReconnection();
        Assert.False(IsShown(Overlays.ConnectionErrorLoaderLayout));
        Press(Overlays.ErrorLayout.RestartButton);

        Assert.Equal(["/sync", "/tokens", "/tokens", "/tokens", "/sync"], Server.Paths);
        Assert.Equal("Bearer t1", Server.Last.Headers["Authorization"]);
        // The caller hears of the refusal and of the final success, but not of the failed sign-ins
        // in between.
        Assert.Equal([ErrorType.Authentication, ErrorType.Ok], outcomes);
    }

    [Fact]
    public void The_retry_of_a_refused_sign_in_still_calls_back()
    {
        Server.Answer(401);
        Server.Answer(200, Token);

        SignIn();
        Assert.Equal(0, _signedIn);
        // The retry is started by the overlay, so the callback given to the first attempt must
        // have been kept for it.
        Press(Overlays.ErrorLayout.RestartButton);

        Assert.Equal(1, _signedIn);
    }

    [Theory]
    [InlineData(500, """{"message": "Down"}""", "Down")]
    [InlineData(200, "<html>", NetworkResponse.UnreadableErrorMsg)]
    public void Any_other_failure_shows_the_error_and_does_not_call_back(int code, string body, string message)
    {
        Server.Answer(code, body);

        SignIn();

        Assert.Equal(($"{code}", message), ShownError);
        Assert.Equal(0, _signedIn);
    }

    [Fact]
    public void With_two_accounts_the_player_chooses_until_the_server_accepts()
    {
        Server.Answer(409, TwoAccounts);
        // Choosing "a" leads to a second 409, which must offer the choice again instead of ending
        // in an error.
        Server.Answer(409, TwoAccounts);
        Server.Answer(200, Token);

        SignIn();
        Press(Overlays.HaveTwoAccountsLayout.first);
        Press(Overlays.HaveTwoAccountsLayout.second);

        Assert.Equal([null, "a", "b"], Server.Requests.Select(request => (string?)request.ToJson()["user_id"]));
        Assert.Equal(1, _signedIn);
        Assert.Null(ShownError);
    }

    [Fact]
    public void The_accounts_can_be_chosen_after_a_lost_connection()
    {
        // The 409 arrives on a resent sign-in, which must offer the accounts just as a first
        // attempt does.
        Server.BreakOff();
        Server.Answer(409, TwoAccounts);
        Server.Answer(200, Token);

        SignIn();
        WaitForReconnection();
        Press(Overlays.HaveTwoAccountsLayout.first);

        Assert.Equal(1, _signedIn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Too_many_devices_ends_the_sign_in_at_its_overlay(bool afterChoice)
    {
        // Covers both ways to a 418: at once, or after an account has been chosen.
        if (afterChoice)
            Server.Answer(409, TwoAccounts);
        Server.Answer(418);

        SignIn();
        if (afterChoice)
            Press(Overlays.HaveTwoAccountsLayout.first);

        Assert.True(IsShown(Overlays.MaxAttachDevicesLayout));
        Assert.Equal(0, _signedIn);
    }

    private void SignIn()
    {
        AuthenticationService.Instance.Authentication(resend: false, () => _signedIn++);
        Settle();
    }
}
