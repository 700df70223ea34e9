namespace Korvane.Views;

public enum TutorialCursorType
{
    Arrow,
    Hand,
}

/// <summary>Points at what the tutorial wants tapped, and follows it when it moves or the window is resized.</summary>
public sealed class TutorialCursorView(UiLayout layout) : IView
{
    private static readonly Vector3 AboveWorldTarget = new(0, 150, 0);

    private SceneObject? _tutorialTarget;
    private bool _tutorialTargetWorld;

    public void Init() { }

    public void Cleanup() => HideTutorialCursor();

    public void Update(float dt)
    {
        if (_tutorialTarget.Exists())
            layout.TutorialArrow.Position = layout.TutorialHand.Position = PointOn(_tutorialTarget);
    }

    /// <param name="target">What to point at.</param>
    /// <param name="type">Which pointer to show; the other one is left as it is.</param>
    /// <param name="world">Whether the target stands in the scene rather than on the canvas.</param>
    public void ShowTutorialCursor(SceneObject target, TutorialCursorType type, bool world)
    {
        _tutorialTarget = target;
        _tutorialTargetWorld = world;
        var pointer = type == TutorialCursorType.Arrow ? layout.TutorialArrow : layout.TutorialHand;
        pointer.Active = true;
        pointer.Position = PointOn(target);
        pointer.Rotation = world ? Quaternion.Identity : target.Rotation;
        if (!world)
            pointer.LocalScale = target.LocalScale;
    }

    public void HideTutorialCursor()
    {
        layout.TutorialArrow.Active = false;
        layout.TutorialHand.Active = false;
        _tutorialTarget = null;
        _tutorialTargetWorld = false;
    }

    private Vector3 PointOn(SceneObject target) => _tutorialTargetWorld && Camera.Main is { } camera
        ? camera.WorldToScreen(target.Position) + AboveWorldTarget
        : target.Position;
}
