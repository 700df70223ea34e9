namespace Korvane.Meta.Windows.Hangar;

public sealed class AbilityLevelItemLayout : Behaviour
{
    public SceneObject? Full { get; init; }
}

/// <summary>A row of pips, one for each level of a perk.</summary>
public sealed class AbilityLevelsLayout : Behaviour
{
    public required IReadOnlyList<AbilityLevelItemLayout> Levels { get; init; }

    /// <summary>Uses the last <paramref name="max"/> pips, and fills the first <paramref name="current"/> of those.</summary>
    public void Show(int max, int current)
    {
        var first = Levels.Count - max;
        foreach (var (index, pip) in Levels.Index())
        {
            pip.Owner.Active = index >= first;
            pip.Full?.Active = index < first + current;
        }
    }
}
