/*
 * Answers one HTTP request, given its method, path and body. The routing document needs no
 * account; a sign-in or any other operation runs inside AccountStore.Transact, which hands it the
 * current time. A sign-in turns a device id into a bearer token, and later requests present that
 * token to be mapped back to an account key. Operate then finds the route, runs it on the
 * account's player and merges in what changed since the state last told to the client. A refusal
 * leaves as an exception, which the caller turns into a status.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Korvane.Server.Protocol;
using Korvane.Server.Storage;

namespace Korvane.Server.Http;

/// <summary>Turns a request into its answer, in one transaction that is committed before the answer leaves.</summary>
internal sealed partial class Api(SaveFile file, AccountStore accounts, GameData data, string? onlyDeviceId)
{
    private const int TokenLifetime = 90 * UnixTime.Day;
    private const int LongestId = 256;
    private const int LongestRequestId = 128;
    private const string Bearer = "Bearer ";

    private static readonly string[] SignInTypes = ["basic", "game_center", "google", "google_auth"];

    public JsonNode Answer(HttpRequest request, ReadOnlyMemory<byte> body)
    {
        var path = request.Path.Value ?? "";
        return request.Method switch
        {
            "GET" when RoutingPath().IsMatch(path) => new JsonObject { ["server"] = $"{request.Scheme}://{request.Host}" },
            "POST" when path == "/tokens" =>
                accounts.Transact(now => SignIn(RequestBody.Parse(body.Span).As<SignInRequest>(), now)),
            _ => accounts.Transact(now => Operate(request, path, body, now)),
        };
    }

    /// <summary>
    /// An account belongs to its device. A platform's credential cannot be verified from here, so it opens nothing.
    /// </summary>
    private JsonNode SignIn(SignInRequest request, int now)
    {
        // The length counts characters: 1 to 256 pass, 0 and 257 are refused.
        if (!SignInTypes.Contains(request.Type) || request.DeviceId.Length is 0 or > LongestId)
            throw Refusal.Malformed("A sign-in needs a known type and a device id.");
        if (onlyDeviceId is not null && request.DeviceId != onlyDeviceId)
            throw Refusal.Forbidden("This server is for one device only.");

        // The device id alone selects the account. A user id in the request is only compared with
        // that account's id and never selects another one.
        var key = accounts.KeyOf(request.DeviceId, now);
        if (request.UserId is { } userId && userId != file.Load(key).Id)
            throw Refusal.Forbidden("That account does not belong to this device.");

        var token = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
        var expiresAt = now.Plus(TokenLifetime);
        file.AddToken(token, key, now, expiresAt);
        return new JsonObject { ["access_token"] = token, ["expires_at"] = expiresAt };
    }

    /// <summary>
    /// Authentication precedes the route lookup, so a request without a valid token is refused as
    /// unauthorized even when its path is unknown.
    /// </summary>
    private JsonNode Operate(HttpRequest request, string path, ReadOnlyMemory<byte> body, int now)
    {
        var key = Authenticate(request.Headers.Authorization.ToString(), now);
        var (route, id) = Routes.Find(request.Method, path);
        var answer = Once(key, request.Headers["User-RequestUUID"].ToString(), $"{request.Method} {path}", () =>
        {
            // Parsing happens inside the callback, so a repeated request is answered from its
            // receipt without its body being read as JSON again.
            var content = RequestBody.Parse(body.Span);
            // Handlers may return lazy sequences that still read the player, so the result becomes
            // JSON while Use is running. A handler without a result yields an empty object, which
            // gives WithState something to add its key to.
            var (player, own) = accounts.Use(key, now, player =>
                (player, Json.Node(Routes.Run(route, new(player, id, request.Query, content)) ?? new JsonObject())));
            return WithState(own, key, player, route.Envelope);
        });

        // Added last, so that these large documents stay out of the receipts.
        if (route.Envelope == Envelope.Everything)
        {
            answer["localization"] = data.Localization.PartFor(request.Headers["User-LocalizationHash"]);
            answer["config"] = data.Config.PartFor(request.Headers["User-ConfigHash"]);
        }

        return answer;
    }

    /// <summary>
    /// The conditional binds last, so the prefix, the token lookup and the device check must all
    /// hold. The prefix is compared with case: "bearer x" is refused. In single-device mode a token
    /// of another device's account is refused too.
    /// </summary>
    private long Authenticate(string authorization, int now) =>
        authorization.StartsWith(Bearer, StringComparison.Ordinal)
        && file.KeyOfToken(authorization[Bearer.Length..], now) is { } key
        && (onlyDeviceId is null || key == file.KeyOfDevice(onlyDeviceId))
            ? key
            : throw Refusal.Unauthorized();

    /// <summary>A request that comes again gets the answer that it got before.</summary>
    private JsonNode Once(long key, string requestId, string operation, Func<JsonNode> run)
    {
        // Without an id there is nothing to recognise a repeat by, so the operation runs each
        // time.
        if (requestId.Length == 0)
            return run();
        if (requestId.Length > LongestRequestId)
            throw Refusal.Malformed($"A request id has at most {LongestRequestId} characters.");
        if (file.FindReceipt(key, requestId) is { } receipt)
        {
            Refusal.Unless(receipt.Operation == operation, "This request id was used for another operation.");
            return Json.Read<JsonNode>(receipt.Answer);
        }

        // The receipt is written only after the run returns. A run that throws leaves none, and a
        // retry with the same id runs again.
        var answer = run();
        file.AddReceipt(key, requestId, new(operation, answer.ToJsonString()));
        return answer;
    }

    private JsonNode WithState(JsonNode answer, long key, Player player, Envelope envelope)
    {
        if (envelope == Envelope.None)
            return answer;

        var state = PlayerState.Of(player);
        // The told document is what the client has been sent so far. It advances together with the
        // update in the answer, and both happen within Once, so a replayed answer carries its old
        // update and does not advance the document again.
        var told = Json.Read<JsonObject>(file.LoadTold(key));
        var update = StateUpdate.Between(told, state, envelope);
        if (update.Count > 0)
        {
            answer["player_state"] = update;
            file.SaveTold(key, StateUpdate.Told(told, state, envelope).ToJsonString());
        }

        return answer;
    }

    [GeneratedRegex(@"\A/routing/v[0-9]+\.json\z")]
    private static partial Regex RoutingPath();
}
