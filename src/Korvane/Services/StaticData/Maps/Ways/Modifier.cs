namespace Korvane.Services.StaticData;

public enum ModifierType
{
    Animation,
    BlockActive,
    VirtualCamera,
    NextStepTutorial,
    DestroyEnemyBase,
    StopPointBlock,
}

/// <summary>A scripted action that the battle fires when the helicopter passes a point of its way.</summary>
public abstract record Modifier
{
    public abstract ModifierType GetModifierType();
}

public sealed record AnimationModifier(string? AnimationKey, float AnimationValue) : Modifier
{
    public override ModifierType GetModifierType() => ModifierType.Animation;
}

/// <summary>Switches the defences of a block on or off.</summary>
public sealed record BlockActivateModifier(bool Activate, int BlockId) : Modifier
{
    public override ModifierType GetModifierType() => ModifierType.BlockActive;
}

/// <summary>Switches the camera rig to a state. A negative target id stands for the helicopter.</summary>
public sealed record VirtualCameraModifier(string? VirtualCameraState, int BodyTargetId, int AimTargetId) : Modifier
{
    public override ModifierType GetModifierType() => ModifierType.VirtualCamera;
}

public sealed record NextStepTutorialModifier : Modifier
{
    public override ModifierType GetModifierType() => ModifierType.NextStepTutorial;
}

/// <summary>Destroys one of the enemy's buildings, chosen at random.</summary>
public sealed record DestroyEnemyBaseModifier : Modifier
{
    public override ModifierType GetModifierType() => ModifierType.DestroyEnemyBase;
}

/// <summary>Holds the helicopter at the point for as long as the block stands.</summary>
public sealed record StopPointBlockModifier(int BlockId) : Modifier
{
    public override ModifierType GetModifierType() => ModifierType.StopPointBlock;
}
