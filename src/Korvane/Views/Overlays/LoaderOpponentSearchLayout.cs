namespace Korvane.Views;

public sealed class LoaderOpponentSearchLayout : Behaviour
{
    public const string ShowState = "Show";
    public const string FoundState = "FoundOpponent";
    public const string HideState = "Hide";

    public required Animator Animator { get; init; }

    /// <summary>The face of the opponent found.</summary>
    public required VelImage Avatar { get; init; }

    /// <summary>The faces that pass while the search runs.</summary>
    public required VelImage AvatarChanged { get; init; }

    public required IReadOnlyList<Label> NickNameValue { get; init; }
    public required Label LevelValue { get; init; }
    public required Label DefenceValue { get; init; }
    public required Label HintText { get; init; }

    /// <summary>Shown while the battle starts.</summary>
    public required SceneObject Loader { get; init; }

    /// <summary>Active while searching.</summary>
    public required SceneObject FindSound { get; init; }
}
