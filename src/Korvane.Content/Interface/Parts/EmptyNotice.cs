namespace Korvane.Content.Interface;

/// <summary>Shows a notice for as long as a list has no items.</summary>
public sealed class EmptyNotice(SceneObject items, SceneObject notice) : Behaviour
{
    protected override void OnLateUpdate(float dt) => notice.Active = items.Children.Count == 0;
}
