/*
 * Reads a public profile out of its JSON once, at construction, so an instance is a fixed snapshot
 * and newer data needs a new instance, for example through Parse.
 */
namespace Korvane.Services.UserData;

/// <summary>What anyone may see of a player.</summary>
public sealed class PlayerProfileParameters(JsonObject? data)
{
    public string? Nick { get; } = data.GetValue<string>("nick");

    public string? Avatar { get; } = data.GetValue<string>("avatar_id");

    public int Experience { get; } = data.GetValue<int>("experience");

    public int AttackPower { get; } = data.GetValue<int>("attack_power");

    public int DefencePower { get; } = data.GetValue<int>("defence_power");

    public int Level { get; } = data.GetValue<int>("level");

    public static PlayerProfileParameters Parse(JsonObject? data) => new(data);
}
