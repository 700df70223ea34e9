/*
 * Kinds of battle; Simple is zero, so an unset value reads as Simple.
 */
namespace Korvane.Play.Battles;

public enum BattleType
{
    Simple,
    Tutorial,
    League,
}
