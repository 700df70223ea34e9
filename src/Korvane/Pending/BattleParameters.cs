/*
 * Both properties are get-only and nothing assigns them, so they read as null.
 */
namespace Korvane.Play.Battles;

public sealed class BattleParameters
{
    public string? BattleId { get; }
    public PlayerParameters? PlayerParameters { get; }
}
