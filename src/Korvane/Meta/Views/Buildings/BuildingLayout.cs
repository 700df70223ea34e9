namespace Korvane.Meta.Views;

public sealed class BuildingLayout : StructureLayout
{
    public const int NoBuilding = -1;

    /// <summary>The player's building that the model stands for in the base.</summary>
    public int BuildingId { get; set; } = NoBuilding;

    /// <summary>The scaffold.</summary>
    public SceneObject? Construct { get; init; }

    /// <summary>Raises the scaffold in its state "Show".</summary>
    public Animator? ConstructAnimator { get; init; }

    public override void SetDestroyed(bool death)
    {
        Construct?.Active = false;
        base.SetDestroyed(death);
    }

    public void SetConstruct(bool construct)
    {
        Normal?.Active = !construct;
        Destroyed?.Active = false;
        Construct?.Active = construct;
        ConstructAnimator?.Enabled = construct;
        if (construct)
            ConstructAnimator?.Play("Show", 0);
    }
}
