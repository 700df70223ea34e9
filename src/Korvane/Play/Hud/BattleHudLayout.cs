namespace Korvane.Play.Hud;

public sealed class BattleHudLayout : Behaviour
{
    public required UiGroup Look { get; init; }
    public required AimCursorLayout Aim { get; init; }
    public required JoystickLayout Joystick { get; init; }
    public required Slider Structure { get; init; }

    /// <summary>Behind <see cref="Structure"/>, and catching up with it a moment later.</summary>
    public required Slider StructureVision { get; init; }

    public required Label StructureValue { get; init; }

    /// <summary>Shown while little of the hull is left.</summary>
    public required SceneObject StructureWarning { get; init; }

    /// <summary>Shown from the moment at which the hull fails until the helicopter has left.</summary>
    public required SceneObject LossNotice { get; init; }

    public Animator? StructureAnimator { get; init; }
    public Slider? Armor { get; init; }
    public required SceneObject EnergyContainer { get; init; }
    public required IReadOnlyList<EnergySlotLayout> Energy { get; init; }
    public required Label ProgressValue { get; init; }

    /// <summary>Holds the markers over the enemies and the hit numbers.</summary>
    public required SceneObject HealthBarContainer { get; init; }

    public required SceneObject AbilitiesContainer { get; init; }
    public required IReadOnlyList<AbilityLayout> Abilities { get; init; }

    /// <summary>Holds the icons of the helicopter's status effects, and nothing else.</summary>
    public required SceneObject StatusEffectContainer { get; init; }

    public required SceneObject TopContainer { get; init; }

    /// <summary>The tutorial's count of locked targets.</summary>
    public required SceneObject AimsCount { get; init; }

    public required Label AimsCurrentCountText { get; init; }
    public required Label AimsMaxCountText { get; init; }
    public required SceneObject VignetteBlood { get; init; }
    public required Button CheatButton { get; init; }
}

/// <summary>Marks where the drag that moves the cursor began.</summary>
public sealed class JoystickLayout : Behaviour;
