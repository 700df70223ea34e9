namespace Korvane.Services.UserData;

/// <summary>The members are spelled as the server spells them.</summary>
public enum MailPayloadType
{
    PLAIN_TEXT,
    MISSED_ATTACK,
    DIALOGUE_MESSAGE,
    LEAGUE_DEFENCE_RESULT,
    LEAGUE_RESULT,
}

/// <summary>The content of a message. Its type chooses the window that shows it.</summary>
public interface IPayload
{
    MailPayloadType Type { get; }
}

public static class PayloadFactory
{
    /// <summary>A message without a payload counts as plain text; a kind that the client cannot show gives none.</summary>
    public static IPayload? Create(JsonObject? data)
    {
        var type = data.GetEnum<MailPayloadType>("type");
        return type switch
        {
            MailPayloadType.PLAIN_TEXT => new PlainTextPayload(type, data),
            MailPayloadType.MISSED_ATTACK => new MissedAttackPayload(type, data),
            MailPayloadType.LEAGUE_DEFENCE_RESULT => new EnemyAttackPayload(type, data),
            MailPayloadType.LEAGUE_RESULT => new SeasonResultsPayload(type, data),
            _ => null,
        };
    }
}
