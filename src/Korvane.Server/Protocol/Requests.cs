/*
 * Declares the shapes of request bodies, which RequestBody.As fills from JSON and the handlers in
 * Routes mostly take apart by position. A parameter with a default value may be left out of the
 * body.
 */
using System.Text.Json;

namespace Korvane.Server.Protocol;

internal sealed record SignInRequest(string Type, string DeviceId, string? UserId = null);

internal sealed record ProfileRequest(string? Name = null, string? AvatarId = null);

internal sealed record MatchRequest(string SelectedHelicopter, int SelectedDifficulty = 0, string? UseBot = null);

/// <summary>
/// The number's meaning depends on the route: for blocks and slots 1 starts unlocking and 2
/// completes it, while for buildings 1 means built.
/// </summary>
internal sealed record StateRequest(int State);

internal sealed record SpeedUpRequest(string BoosterId);

internal sealed record TowerRequest(int SlotId, string TowerId);

internal sealed record StashRequest(int Place);

internal sealed record UnstashRequest(int SlotId);

internal sealed record HelicopterRequest(string HelicopterId);

internal sealed record PerkRequest(int BranchIndex, int SlotIndex, int LevelIndex, bool BuyBlueprintsIfNotEnough = false);

internal sealed record ChestRequest(int ChestId);

internal sealed record GiftRequest(string GiftId);

internal sealed record RewardRequest(string RewardId);

/// <summary>
/// The flags accept 0, 1 or null; the handler refuses other numbers.
/// </summary>
internal sealed record MailRequest(IReadOnlyList<string> Ids, int? Read = null, int? Delete = null, int? Favourite = null);

internal sealed record EventsRequest(IReadOnlyList<JsonElement> Events);

internal sealed record BatchRequest(IReadOnlyList<BatchRequest.Step> Requests)
{
    public sealed record Step(string Method, string Uri, JsonElement Data);
}

internal sealed record CheatRequest(string Mode, int Amount, string ItemId = "")
{
    /// <summary>
    /// The sums are made in long, so they cannot wrap around before the clamp. A value of 10 with
    /// "DECREMENT" and 25 gives -15 and ends as 0; a result above Wallet.MaxAmount ends as that
    /// maximum.
    /// </summary>
    public int ApplyTo(int value)
    {
        var result = Mode switch
        {
            "SET" => Amount,
            "INCREMENT" => (long)value + Amount,
            "DECREMENT" => (long)value - Amount,
            _ => throw Refusal.Malformed($"Unknown mode: {Mode}."),
        };
        return (int)Math.Clamp(result, 0, Wallet.MaxAmount);
    }
}
