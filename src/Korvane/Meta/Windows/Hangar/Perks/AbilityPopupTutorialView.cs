using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Hangar;

/// <summary>A popup that only a research closes. The tutorial's hangar switches the button for that on.</summary>
public sealed class AbilityPopupTutorialView : AbilityPopupView
{
    public AbilityPopupTutorialView(AbilityPopupLayout layout, Button backButton) : base(layout, backButton)
    {
        Layout.ResearchEnoughButton.Button.Enabled = false;
        BackButton.Interactable = false;
    }

    protected override void OnResearchClick()
    {
        if (Slot is not { } slot)
            return;

        LoaderRequest.Show();
        slot.Research(exchange: false, _ =>
        {
            LoaderRequest.Hide();
            TutorialPointing.PassStep();
            Hide();
        });
    }
}
