namespace Korvane.Views;

/// <summary>The dialogue of a step of the tutorial, which is passed when the window goes.</summary>
public sealed class DialogueTutorialWindow : DialogueWindow
{
    private Enum? _step;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        base.OnInit(template, args);
        _step = TutorialService.Instance.CurrentStep;
    }

    protected override void OnShow()
    {
        ShowMask(false);
        base.OnShow();
    }

    protected override void OnHide()
    {
        // A time-out starts the act again under an open dialogue, which then has no step left to pass.
        if (TutorialService.Current is { } tutorial && Equals(tutorial.CurrentStep, _step))
            tutorial.NextStep();

        ShowMask(false);
        base.OnHide();
    }

    private void ShowMask(bool isVisible) => Layout.Mask?.Owner.Active = isVisible;
}
