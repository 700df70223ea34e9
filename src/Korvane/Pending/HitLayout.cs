/*
 * Nests the hit kinds taken by BattleHudView.AddHit; an unset value reads as Normal.
 */
namespace Korvane.Play.Views;

public sealed class HitLayout : Behaviour
{
    public enum HitState
    {
        Normal,
        Ability,
        Critical,
    }
}
