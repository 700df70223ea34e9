/*
 * Item id, which may be null, with its value; BattleResultParameters.PrevItems holds these.
 */
namespace Korvane.Play.Battles;

public sealed record ResultItemParameters(string? Id, int Value);
