namespace Korvane.Engine.Ui;

/// <summary>Fades, locks or lets the pointer through an object and everything under it.</summary>
public sealed class UiGroup : Behaviour
{
    public float Alpha
    {
        get;
        set => field = Maths.Clamp01(value);
    } = 1;

    /// <summary>While false, every control under the group is in its disabled state.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (IsRunning)
                RefreshControls(Owner);
        }
    } = true;

    public bool BlocksPointer { get; set; } = true;

    internal static bool Locks(SceneObject? node) =>
        node is not null && (node.Find<UiGroup>() is { Enabled: true, Interactable: false } || Locks(node.Parent));

    protected override void OnEnabled() => RefreshLockedControls();

    protected override void OnDisabled() => RefreshLockedControls();

    private static void RefreshControls(SceneObject node)
    {
        node.Find<Control>()?.RefreshState();
        for (var i = 0; i < node.Children.Count; i++)
            RefreshControls(node.Children[i]);
    }

    private void RefreshLockedControls()
    {
        if (!Interactable)
            RefreshControls(Owner);
    }
}
