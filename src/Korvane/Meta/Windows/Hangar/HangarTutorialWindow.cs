/*
 * Runs the hangar one tutorial step at a time. OnShow locks the controls and passes
 * OnTutorialUpdated to FollowTutorial; that method looks at the current step and opens the one
 * control it needs. The overridden click handlers do the hangar's work, take their control away
 * again and call PassStep, which leads to the next step. A new step therefore needs both a case in
 * the switch and a handler that passes it.
 */
using Korvane.Meta.Windows.Common;
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Meta.Windows.Hangar;

/// <summary>The hangar with everything locked but the control that the tutorial points at.</summary>
public sealed class HangarTutorialWindow : HangarWindow
{
    /// <summary>
    /// Matched against BranchIndex and SlotIndex, not used as positions in the lists.
    /// </summary>
    private const int FirstAbilityBranch = 1;
    private const int FirstAbilitySlot = 1;

    private static TutorialService Tutorial => TutorialService.Instance;

    protected override void OnShow()
    {
        // The base call goes first so that the locking below has the last word over whatever it
        // switches on.
        base.OnShow();
        UiLayouts.RebuildNow();
        EnableButtons(false);
        ItemsPlateView.SetEnabled(false);
        foreach (var card in Helicopters.Values)
            card.EventHelicopterClick -= SelectHelicopterClick;

        UnsubscribePerks();
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void InitAbilityPopupView()
    {
        AbilityPopupView = new AbilityPopupTutorialView(Layout.AbilityPopupLayout, Layout.AbilityBackButton);
        AbilityPopupView.Init();
    }

    protected override IHelicopterItem UserHelicopterCreated(UserHelicopter helicopter)
    {
        var card = base.UserHelicopterCreated(helicopter);
        // A card created later misses the loop in OnShow, so its click is taken off here; the
        // tutorial adds it back when it asks for that card.
        card.EventHelicopterClick -= SelectHelicopterClick;
        return card;
    }

    protected override void SelectHelicopterClick(IHelicopterItem card)
    {
        base.SelectHelicopterClick(card);
        // Detached after one tap, since a second would pass another step.
        card.EventHelicopterClick -= SelectHelicopterClick;
        TutorialPointing.PassStep();
    }

    protected override void UserPerkSlotClick(PerkSlotView slot, UserHelicopterPerkSlot userSlot)
    {
        // Detached and switched off before the step passes, so that one tap counts once.
        slot.EventUserPerkSlot -= UserPerkSlotClick;
        slot.SetEnabled(false);
        TutorialPointing.PassStep();
        base.UserPerkSlotClick(slot, userSlot);
    }

    protected override void OnLevelUpClick()
    {
        var levelUp = Layout.LevelUpHelicopterButton;
        // The step passes in the callback handed to the request, not at the tap, so the tutorial
        // stays where it is until that callback runs.
        NetworkService.Instance.UpgradeHelicopter(Helicopter?.Id, BlockUntilSuccess(levelUp.Button, () =>
        {
            // Switched off too, because a change of the player's items shows it again while experience is left.
            levelUp.Button.Enabled = false;
            levelUp.SetActive(false);
            TutorialPointing.PassStep();
        }));
    }

    protected override void OnUnlockClick() =>
        NetworkService.Instance.CreateHelicopter(Helicopter?.Id, BlockUntilSuccess(Layout.UnlockHelicopterButton, () =>
        {
            // The arrow is taken away before the next window opens.
            TutorialPointing.PassStep();
            OpenForSelected<UnlockedNewHelicopterTutorialWindow>();
        }));

    protected override void OnBackClick()
    {
        // Switched off first, so another tap while the window closes cannot skip a step.
        Layout.BackButton.Enabled = false;
        Close();
        TutorialPointing.PassStep();
    }

    private void OnTutorialUpdated()
    {
        // A step that is not listed opens nothing, and the window stays locked.
        switch (Tutorial.CurrentStep)
        {
            case Acts.UnlockHelicopterAbility.HudHangarClick:
                // The window is already open here, so the tap that this step asks for is behind
                // the player.
                Tutorial.NextStep();
                break;
            case Acts.UnlockHelicopter.SelectHelicopter:
            case Acts.UpgradeHelicopter.SelectHelicopter:
            case Acts.UnlockHelicopterAbility.SelectHelicopter:
                // Without parameters the id is null; when no card has the id, AskForHelicopter
                // points at nothing.
                var helicopterId = Tutorial.GetCurrentParameters()?.Meta?.HelicopterId;
                TutorialPointing.AskForHelicopter(helicopterId, Helicopters.Values, SelectHelicopterClick);
                break;
            case Acts.UnlockHelicopter.UnlockClick:
                Layout.UnlockHelicopterButton.AskForTap();
                break;
            case Acts.UpgradeHelicopter.LevelUpClick:
                Layout.LevelUpHelicopterButton.Button.AskForTap();
                break;
            case Acts.UnlockHelicopterAbility.SelectAbility:
                PointAtAbility(FirstAbilityBranch, FirstAbilitySlot);
                break;
            case Acts.UnlockHelicopterAbility.UnlockAbility:
                Layout.AbilityPopupLayout.ResearchEnoughButton.Button.AskForTap();
                break;
            case Acts.UnlockHelicopter.CloseHangarWindow:
            case Acts.UnlockHelicopterAbility.CloseHangarWindow:
                Layout.BackButton.AskForTap();
                break;
        }
    }

    private void PointAtAbility(int branchIndex, int slotIndex)
    {
        // Perk clicks are dropped first, so that a step announced twice does not leave the handler
        // on the slot twice.
        UnsubscribePerks();
        var branch = PerkTreeView.GetBranches().Find(view => view.HelicopterPerkBranch?.BranchIndex == branchIndex);
        if (branch?.Slots.Find(view => view.HelicopterPerkSlot?.SlotIndex == slotIndex) is not { } slot)
            return;

        slot.GetPerkSlotLayout().Owner.PointAt();
        slot.EventUserPerkSlot += UserPerkSlotClick;
        slot.SetEnabled(true);
    }
}
