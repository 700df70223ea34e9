namespace Korvane.Play.Hud;

/// <summary>The hint that shows how to aim.</summary>
public sealed class AimingTutorialLayuot : Behaviour
{
    /// <summary>Where the drag should start.</summary>
    public required SceneObject Aiming { get; init; }
}

public sealed class BattleTutorialLayout : Behaviour
{
    public required Button ContinueButton { get; init; }
}

/// <summary>A hint for each kind of weapon.</summary>
public sealed class BattleControlsTutorialLayout : Behaviour
{
    public required SceneObject TapAttack { get; init; }
    public required SceneObject DragAttack { get; init; }
    public required SceneObject TargetAttack { get; init; }
    public required Animator TapAttackAnimator { get; init; }
    public required Animator DragAttackAnimator { get; init; }
    public required Animator TargetAttackAnimator { get; init; }
}
