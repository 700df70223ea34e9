namespace Korvane.Meta.Windows.Common;

public static class TutorialPointing
{
    public static void PointAt(this SceneObject target) => target.Get<TutorialComponent>().Show(TutorialCursorType.Arrow);

    /// <summary>Switches on the button that the tutorial wants tapped, and puts the arrow on it.</summary>
    public static void AskForTap(this Button button)
    {
        button.Enabled = true;
        button.Owner.PointAt();
    }

    /// <summary>Lets the helicopter's card be tapped, or goes straight on when it is the selected one already.</summary>
    public static void AskForHelicopter(string? id, IEnumerable<IHelicopterItem> cards, Action<IHelicopterItem> onTap)
    {
        if (cards.FirstOrDefault(card => card.Id == id) is not { } wanted)
            return;

        if (wanted.Selected)
        {
            TutorialService.Instance.NextStep();
            return;
        }

        wanted.GetGameObject().PointAt();

        // A step can be announced twice.
        wanted.EventHelicopterClick -= onTap;
        wanted.EventHelicopterClick += onTap;
    }

    /// <summary>Takes the arrow away and goes on to the next step.</summary>
    public static void PassStep()
    {
        WindowsService.Instance.HideTutorialCursor();
        TutorialService.Instance.NextStep();
    }
}
