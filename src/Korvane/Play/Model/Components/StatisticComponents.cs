/*
 * Gathers a battle's record as lists of strings, which keep repeats: the same entry added twice
 * counts twice.
 */
namespace Korvane.Play.Model;

public sealed class AbilitiesUsedComponent : IComponent
{
    public required List<string> Value;
}

[Unique]
public sealed class BattleStatisticComponent : IComponent;

public sealed class DwellingsDestroyedComponent : IComponent
{
    public required List<string> Value;
}

public sealed class TowersDestroyedComponent : IComponent
{
    public required List<string> Value;
}
