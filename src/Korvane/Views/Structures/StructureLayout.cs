namespace Korvane.Views;

/// <summary>A model that can be shot to a ruin. The base, the battle and the previews all show the same ones.</summary>
public abstract class StructureLayout : Behaviour
{
    public SceneObject? Normal { get; init; }

    public SceneObject? Destroyed { get; init; }

    public TargetSupportLayout? TargetSupportLayout { get; init; }

    public IReadOnlyList<DestroyLayout?> DestroyLayouts { get; init; } = [];

    public virtual void SetDestroyed(bool death)
    {
        Normal?.Active = !death;
        Destroyed?.Active = death;
        if (death)
        {
            foreach (var debris in DestroyLayouts)
                debris?.Play();
        }

        TargetSupportLayout?.AimCollider.Enabled = !death;
        TargetSupportLayout?.AssistCollider.Enabled = !death;
    }
}
