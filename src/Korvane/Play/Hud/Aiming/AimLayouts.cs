namespace Korvane.Play.Hud;

/// <summary>The cursor: a cross for each kind of weapon, and one for aiming an ability.</summary>
public sealed class AimCursorLayout : Behaviour
{
    public required AimCrossLayout Machinegun { get; init; }
    public required AimCrossLayout NonTarget { get; init; }
    public required AimCrossLayout Target { get; init; }
    public required AimCrossLayout Ability { get; init; }
    public required MessageHudLayout Message { get; init; }
}

/// <summary>The cross stays where the player drags it; the assist is the part that slides onto the enemy.</summary>
public sealed class AimCrossLayout : Behaviour
{
    public required SceneObject CrossNormal { get; init; }
    public required SceneObject AssistNormal { get; init; }
    public required SceneObject CrossLocked { get; init; }
    public required SceneObject AssistLocked { get; init; }
    public required SceneObject CrossUnavailable { get; init; }
    public required SceneObject AssistUnavailable { get; init; }

    /// <summary>Shows a lock being made in its state "Aim", which lasts a second.</summary>
    public Animator? Animator { get; init; }
}

/// <summary>The circle on the ground that an area ability would reach, one unit across.</summary>
public sealed class AoeAimLayout : Behaviour
{
    public required SceneObject Normal { get; init; }
    public required SceneObject Locked { get; init; }
}

public sealed class MessageHudLayout : Behaviour
{
    public required Label Message { get; init; }
    public required Animator Animator { get; init; }
}

public sealed class AimLayout : Behaviour
{
    public required SceneObject Normal { get; init; }
    public required SceneObject Active { get; init; }
    public Animator? Animator { get; init; }
}

/// <summary>One pip of a row that counts locks or ammunition.</summary>
public sealed class TargetLayout : Behaviour
{
    public required Image Empty { get; init; }
    public required Image Full { get; init; }

    public void Filled(bool fill)
    {
        Empty.Owner.Active = !fill;
        Full.Owner.Active = fill;
    }
}
