namespace Korvane.Play.Model;

[Unique]
public sealed class BattleControlsTutorialComponent : IComponent;

/// <summary>On the player: the tutorial has reached the step that ends its battle.</summary>
public sealed class FinishTutorialComponent : IComponent;

public sealed class TargetTutorialViewIdComponent : IComponent
{
    public int ViewId;
}

[Unique]
public sealed class TutorialComponent : IComponent;
