/*
 * Turns one JSON object from the server's list into a record, with the id read from the outer
 * object and the attack's details from the nested "notification" object.
 */
namespace Korvane.Services.Network;

/// <summary>The news of one attack on the player's base.</summary>
public sealed record ServerNotification(string? Id, string? AttackerName, bool AttackRepelled, int StolenResources)
{
    public static ServerNotification Parse(JsonObject data)
    {
        var content = data.GetValue<JsonObject>("notification");
        return new ServerNotification(
            data.GetValue<string>("id"),
            content.GetValue<string>("attacker_name"),
            content.GetValue<bool>("attack_repelled"),
            content.GetValue<int>("stolen_resources"));
    }
}
