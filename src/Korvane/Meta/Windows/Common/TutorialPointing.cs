namespace Korvane.Meta.Windows.Common;

public static class TutorialPointing
{
    /// <summary>Switches on the button that the tutorial wants tapped, and puts the arrow on it.</summary>
    public static void AskForTap(this Button button)
    {
        button.Enabled = true;
        button.Owner.Get<TutorialComponent>().Show(TutorialCursorType.Arrow);
    }

    /// <summary>Takes the arrow off the button and goes on to the next step.</summary>
    public static void PassStep(this Button button)
    {
        button.Owner.Get<TutorialComponent>().Hide();
        TutorialService.Instance.NextStep();
    }
}
