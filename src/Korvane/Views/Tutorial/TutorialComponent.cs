namespace Korvane.Views;

/// <summary>Lets the tutorial point at a widget.</summary>
public sealed class TutorialComponent : Behaviour
{
    /// <summary>An anchor whose place, turn and scale the pointer takes. Unturned, the pointer comes from above.</summary>
    public SceneObject? Arrow { get; init; }

    public void Show(TutorialCursorType type)
    {
        if (Arrow is null)
            return;

        Owner.Active = true;
        WindowsService.Instance.ShowTutorialCursor(Arrow, type);
    }

    public void Hide() => WindowsService.Instance.HideTutorialCursor();

    protected override void OnCreated()
    {
        if (Arrow is null)
            Log.Error($"Tutorial arrow is null in \"{Owner.Name}\"");
        else
            Arrow.Active = false;
    }
}
