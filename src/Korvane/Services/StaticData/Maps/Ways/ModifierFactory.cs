/*
 * Builds the modifier record that belongs to a type, reading from the JSON only the fields which
 * that type needs. WayPointParameters calls it for each modifier entry whose type it can read. A
 * type without a case gives null, which that caller skips.
 */
namespace Korvane.Services.StaticData;

public static class ModifierFactory
{
    public static Modifier? Create(ModifierType type, JsonObject json) => type switch
    {
        ModifierType.Animation => new AnimationModifier(json.GetValue<string>("key"), json.GetValue<float>("value")),
        ModifierType.BlockActive => new BlockActivateModifier(
            json.GetValue<int>("activate") == 1, json.GetValue<int>("block_id")),
        ModifierType.VirtualCamera => new VirtualCameraModifier(
            json.GetValue<string>("state"), json.GetValue<int>("body_target_id"), json.GetValue<int>("aim_target_id")),
        ModifierType.NextStepTutorial => new NextStepTutorialModifier(),
        ModifierType.DestroyEnemyBase => new DestroyEnemyBaseModifier(),
        ModifierType.StopPointBlock => new StopPointBlockModifier(json.GetValue<int>("block_id")),
        _ => null,
    };
}
