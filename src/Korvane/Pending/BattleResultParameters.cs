/*
 * The win flag and stars read as false and zero; PrevItems starts empty and can be filled.
 */
namespace Korvane.Play.Battles;

public sealed class BattleResultParameters
{
    public bool IsWin { get; }
    public int Stars { get; }
    public Dictionary<string, ResultItemParameters> PrevItems { get; } = [];
}
