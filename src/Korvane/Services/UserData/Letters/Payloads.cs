/*
 * Turns the JSON data of a letter into typed, read-only payloads, one class for each shape of
 * content. The constructors read their fields at once, so a payload is complete when it is built
 * and is not read again from the JSON. The type is passed in beside the data and is not checked
 * against it, so the caller has to pair the two correctly.
 */
namespace Korvane.Services.UserData;

public sealed class PlainTextPayload(MailPayloadType type, JsonObject? data) : IPayload
{
    public MailPayloadType Type => type;

    public string? Text { get; } = data.GetValue<string>("text");
}

public sealed class MissedAttackPayload(MailPayloadType type, JsonObject? data) : IPayload
{
    public MailPayloadType Type => type;

    public string? AttackerId { get; } = data.GetValue<string>("attacker_id");

    public string? AttackerName { get; } = data.GetValue<string>("attacker_name");

    public bool Repelled { get; } = Mail.Flag(data, "attack_repelled");
}

/// <summary>How the player's base fared against a league raid.</summary>
public sealed class EnemyAttackPayload : IPayload
{
    public EnemyAttackPayload(MailPayloadType type, JsonObject? data)
    {
        Type = type;
        Stars = data.GetValue<int>("stars_earned");
        // The stars are read before this check, so a raid without an attacker profile still
        // reports them. The name and avatar then stay null, and the powers and the level stay 0.
        if (data?["attacker_profile"] is not JsonObject attacker)
            return;

        Name = attacker.GetValue<string>("name") ?? "";
        AvatarId = attacker.GetValue<string>("avatarId");
        Attack = attacker.GetValue<int>("attackPower");
        Defence = attacker.GetValue<int>("defencePower");
        Level = attacker.GetValue<int>("level");
    }

    public MailPayloadType Type { get; }

    /// <summary>
    /// Null only when the data has no attacker profile; a profile without a name gives an empty
    /// string.
    /// </summary>
    public string? Name { get; }

    public string? AvatarId { get; }

    public int Attack { get; }

    public int Defence { get; }

    public int Level { get; }

    /// <summary>One for each helicopter shot down.</summary>
    public int Stars { get; }
}

public sealed class SeasonResultsPayload(MailPayloadType type, JsonObject? data) : IPayload
{
    public MailPayloadType Type => type;

    /// <summary>Where the season was played.</summary>
    public string? LeagueId { get; } = data.GetValue<string>("league_id");

    public string? NextLeagueId { get; } = data.GetValue<string>("next_league_id");

    public int StarsEarned { get; } = data.GetValue<int>("stars_earned");

    public int Place { get; } = data.GetValue<int>("place");

    public int TicketUsed { get; } = data.GetValue<int>("ticket_used");

    /// <summary>What the season has paid.</summary>
    public List<RewardItem> Reward { get; } = RewardItem.ParseRewards(data.Nested("reward"));
}
