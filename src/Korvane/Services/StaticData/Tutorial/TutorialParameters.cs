/*
 * Describes a tutorial act as immutable records, with one optional part for its battle and one for
 * its steps in the base. Parse reads the act's number and hands the nested objects to the Parse
 * methods of the two parts. TutorialStaticService files the result under TutorialId.
 */
namespace Korvane.Services.StaticData;

/// <summary>What one act of the tutorial is played with.</summary>
public sealed record TutorialParameters(int TutorialId, TutorialBattleParameters? Battle, TutorialMetaParameters? Meta)
{
    public static TutorialParameters Parse(JsonObject json) => new(
        json.GetValue<int>("tutorial_act_id"),
        json.Record("battle", TutorialBattleParameters.Parse),
        json.Record("meta", TutorialMetaParameters.Parse));
}

/// <summary>
/// The ids are kept as text and not resolved here, so whoever uses them must look them up and
/// handle null.
/// </summary>
public sealed record TutorialBattleParameters(string? BotId, string? HelicopterId)
{
    public static TutorialBattleParameters Parse(JsonObject json) =>
        new(json.GetValue<string>("bot_id"), json.GetValue<string>("helicopter_id"));
}

/// <summary>What the act's steps in the base point at.</summary>
public sealed record TutorialMetaParameters(string? HelicopterId, string? AbilityId, int SlotId, string? TowerId)
{
    public static TutorialMetaParameters Parse(JsonObject json) => new(
        json.GetValue<string>("helicopter_id"),
        json.GetValue<string>("ability_id"),
        json.GetValue<int>("slot_id"),
        json.GetValue<string>("tower_id"));
}
