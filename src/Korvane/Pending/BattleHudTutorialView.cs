/*
 * Tutorial form of the battle HUD, inheriting everything from BattleHudView unchanged.
 */
namespace Korvane.Play.Hud;

public sealed class BattleHudTutorialView : BattleHudView;
