/*
 * References to the battle HUD's joystick and containers, each of which must be set when the
 * layout is created.
 */
namespace Korvane.Play.Hud;

public sealed class BattleHudLayout : Behaviour
{
    public required Behaviour Joystick { get; init; }

    public required SceneObject HealthBarContainer { get; init; }

    public required SceneObject StatusEffectContainer { get; init; }
}
