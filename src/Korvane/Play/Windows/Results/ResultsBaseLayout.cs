namespace Korvane.Play.Windows;

public class ResultsBaseLayout : Behaviour
{
    /// <summary>The way on after a defeat; a victory is left through its rewards.</summary>
    public required Button ContinueButton { get; init; }

    public required RewardScreenLayout RewardScreenLayout { get; init; }
    public required IReadOnlyList<SceneObject> DefeatResult { get; init; }
    public required IReadOnlyList<SceneObject> VictoryResult { get; init; }

    /// <summary>Part of the defeat, for whoever has helicopters to level up.</summary>
    public required SceneObject LevelAdvice { get; init; }

    /// <summary>Part of the defeat, for whoever has perks to research.</summary>
    public required SceneObject PerkAdvice { get; init; }

    /// <summary>Sounds when it is activated.</summary>
    public SceneObject? SoundsVictory { get; init; }

    /// <inheritdoc cref="SoundsVictory"/>
    public SceneObject? SoundsDefeat { get; init; }
}

public sealed class ResultsLayout : ResultsBaseLayout;

public sealed class ResultsLeagueLayout : ResultsBaseLayout
{
    public required IReadOnlyList<SceneObject> Stars { get; init; }
    public required Button StarsTooltipButton { get; init; }
}
