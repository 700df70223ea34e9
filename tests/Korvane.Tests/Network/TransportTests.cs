/*
 * Tests the layer beneath the queue: headers, timeouts, transport errors, certificate pinning and
 * the opening of links. Some tests go through the network service, while others use an exchange,
 * the certificate handler or the device directly. They share no state of their own, and the
 * inherited server and fakes stand for the outside world.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Korvane.Tests.Network;

public sealed class TransportTests : ConnectionTest
{
    [Fact]
    public void Requests_carry_the_common_headers_and_only_game_operations_carry_the_token()
    {
        // Hebrew is sent as "iw", the older code for the language, not "he".
        Device.Info = new FixedSystemInfo { Description = "Test OS", Language = SystemLanguage.Hebrew };
        Network.Sync(null);
        Settle();
        var first = Server.Last.Headers;

        Network.AccessToken = "secret";
        ConfigService.Instance.SaveConfig("c1", []);
        LocalizationService.Instance.OnUpdateLocalization(JsonOf("{'hash':'l1','data':{}}"));
        Network.Sync(null);
        Settle();
        var second = Server.Last.Headers;
        // The token is still set at this point, yet the sign-in request must go out without it.
        Network.Authentication(AuthenticationTypes.basic, "id", resend: false, null);

        Assert.Equal(
            ["application/json", ServerHttp.AppVersion, "android", "Test OS", "iw"],
            Values(first, "Content-Type", "User-AppVersion", "User-Os", "User-OsVersion", "User-Language"));
        // Without a token or saved hashes the headers are absent, not empty.
        Assert.All(Values(first, "Authorization", "User-ConfigHash", "User-LocalizationHash"), Assert.Null);
        Assert.Equal(["Bearer secret", "c1", "l1"], Values(second, "Authorization", "User-ConfigHash", "User-LocalizationHash"));
        Assert.NotEqual(Guid.Parse(first["User-RequestUUID"]), Guid.Parse(second["User-RequestUUID"]));
        Assert.DoesNotContain("Authorization", Server.Last.Headers);
    }

    [Fact]
    public void An_answer_that_takes_over_a_minute_is_given_up_and_never_seen()
    {
        var outcomes = new List<ErrorType>();
        // Holds the traffic so that the client's own limit, and not the server, ends the request.
        var hold = HttpTraffic.Hold(_ => true);
        Network.Sync(Record(outcomes, claim: true));

        Play(seconds: 59);
        Assert.Empty(outcomes);

        // Play has now covered 61 seconds, past the one-minute limit. Releasing the held answer
        // afterwards must not add a second outcome.
        Play(seconds: 2);
        hold.Dispose();
        Settle();
        Assert.Equal([ErrorType.Network], outcomes);
    }

    [Fact]
    public void An_exchange_tells_a_silent_server_or_a_bad_request_from_an_error_status()
    {
        // Listens but never accepts or answers, so a client can connect and then wait until its 50
        // milliseconds are up.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        Server.Answer(404);
        HttpExchange[] exchanges =
        [
            new(HttpMethod.Get, Server.Url),
            new(HttpMethod.Get, $"http://{silent.LocalEndpoint}") { Timeout = TimeSpan.FromMilliseconds(50) },
            new(HttpMethod.Get, "file:///etc/hostname"),
            new(HttpMethod.Get, Server.Url) { RequestHeaders = { ["Hash"] = "x\r\nSmuggled: yes" } },
        ];

        Array.ForEach(exchanges, exchange => exchange.Start());
        // Even the requests that can't be sent, with a file address or a line break in a header,
        // don't finish inside Start; their failure arrives later like the others.
        Assert.DoesNotContain(exchanges, exchange => exchange.IsDone);
        Settle();

        // A 404 is a real answer and keeps its code. The exchanges that got no answer have -1 and
        // count as transport errors.
        Assert.Equal([404, -1, -1, -1], exchanges.Select(exchange => exchange.StatusCode));
        Assert.Equal([false, true, true, true], exchanges.Select(exchange => exchange.IsTransportError));
    }

    [Fact]
    public void A_pinned_key_accepts_only_its_certificate_and_no_pin_does_not_accept_everything()
    {
        using var key = ECDsa.Create();
        // Self-signed, so no authority vouches for it and acceptance depends on the pinned key.
        using var certificate = new CertificateRequest("CN=test", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        bool Accepts(string pin) => new NetworkRequestCertificateHandler(pin).ValidateCertificate(certificate.RawData);

        Assert.Equal([true, false, false], [Accepts(certificate.GetPublicKeyString()), Accepts("00FF"), Accepts("NONE")]);
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        var browser = new MemoryUrlOpener();
        Device.UrlOpener = browser;

        Device.OpenUrl("https://example.com/terms");
        Device.OpenUrl("file:///bin/sh");
        Device.OpenUrl("/bin/sh");

        Assert.Equal([new Uri("https://example.com/terms")], browser.Opened);
        // The file address and the bare path each log an error instead of reaching the browser.
        Assert.Equal(2, TakeErrors().Length);
    }

    /// <summary>
    /// Gives null for a missing header and keeps the order of the names, so absence can be compared
    /// like any value.
    /// </summary>
    private static IEnumerable<string?> Values(IReadOnlyDictionary<string, string> headers, params string[] names) =>
        names.Select(name => headers.GetValueOrDefault(name));
}
