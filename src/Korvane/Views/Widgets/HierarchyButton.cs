namespace Korvane.Views;

/// <summary>A button that shows one of its children for each state.</summary>
public sealed class HierarchyButton : Button
{
    public SceneObject? Normal { get; init; }
    public SceneObject? Pressed { get; init; }
    public SceneObject? Disabled { get; init; }

    protected override void OnStateChanged(ControlState state)
    {
        Normal?.Active = state is not (ControlState.Pressed or ControlState.Disabled);
        Pressed?.Active = state == ControlState.Pressed;
        Disabled?.Active = state == ControlState.Disabled;
        base.OnStateChanged(state);
    }
}
