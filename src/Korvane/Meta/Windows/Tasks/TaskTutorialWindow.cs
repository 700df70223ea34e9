/*
 * Runs the task window under the tutorial: showing it switches the slots and buttons off, after
 * which OnTutorialUpdated asks for a tap on the button that the current step wants, if there is
 * one. The base window's hooks for closing, collecting a task and opening the chest are overridden
 * to pass the tutorial step as well.
 */
using Korvane.Meta.Windows.Common;
using Korvane.Meta.Windows.Rewards;

namespace Korvane.Meta.Windows.Tasks;

/// <summary>Shows the first task, and later has the player collect it and its chest.</summary>
public sealed class TaskTutorialWindow : TasksWindow
{
    private static TutorialService Tutorial => TutorialService.Instance;

    private TaskSlotView? FirstSlot => Slots.Values.FirstOrDefault();

    protected override void OnShow()
    {
        base.OnShow();
        UiLayouts.RebuildNow();
        foreach (var slot in Slots.Values)
            slot.SetEnabled(false);

        if (Tutorial.TutorialAct == TutorialAct.TaskOpen)
            FirstSlot?.InitInProgress(0);

        // Has to follow base.OnShow, which switches the buttons on; the tutorial callback then
        // picks out the one to tap.
        EnableButtons(false);
        FollowTutorial(OnTutorialUpdated);
    }

    protected override void OnClose()
    {
        Layout.BackButton.Enabled = false;
        Close();
        TutorialPointing.PassStep();
    }

    protected override void OnTaskCollected() => TutorialPointing.PassStep();

    protected override void OnOpenChest(TaskCompleteResponseParameters data)
    {
        TutorialPointing.PassStep();
        var window = WindowsService.Instance.ShowWindow<BonusCaseTutorialWindow>(WindowShowType.Default);
        Reveal(data, window, ResourcesList.SmallChestPrefab);
    }

    protected override void OnEffectComplete()
    {
        // The base call switches the buttons on, so the back button must be set after it, or it
        // could be pressed before its step.
        base.OnEffectComplete();

        // A quick player is through the chest before the reputation has landed.
        Layout.BackButton.Enabled = Tutorial.IsAt(Acts.CompleteTask.CloseTaskWindow);
    }

    private void OnTutorialUpdated()
    {
        var wanted = Tutorial.CurrentStep switch
        {
            Acts.TaskOpen.CloseTaskWindow or Acts.CompleteTask.CloseTaskWindow => Layout.BackButton,
            Acts.CompleteTask.CollectTask => FirstSlot?.Layout.CollectButton,
            Acts.CompleteTask.CollectChest => Layout.CollectButton,
            _ => null,
        };
        wanted?.AskForTap();
    }
}
