/*
 * Leads the player through the tutorial on the base's HUD. OnTutorialUpdated looks at the current
 * step, once on showing and again at each tutorial update: dialogue steps hide the HUD, and click
 * steps bring back some buttons and ask for a tap on one. That tap goes through GoOn, which moves
 * the tutorial on and opens the tutorial version of the window. HideAll also disables what it
 * hides, so buttons that are later merely activated can be seen but not used.
 */
using Korvane.Meta.Windows.Common;
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Profile;
using Korvane.Meta.Windows.Tasks;

namespace Korvane.Meta.Windows.Hud;

/// <summary>The base's HUD during the tutorial, which brings its buttons out one by one.</summary>
public sealed class MetaHudTutorialView : MetaHudView
{
    private static TutorialService Tutorial => TutorialService.Instance;

    protected override void OnShow()
    {
        base.OnShow();
        Tutorial.EventTutorialUpdated += OnTutorialUpdated;
        // The event reports later changes only, so the step that is already current has to be
        // applied by hand.
        OnTutorialUpdated();
    }

    protected override void OnHide()
    {
        base.OnHide();
        // Goes through Current, which may be null, so hiding also works when the service is gone.
        TutorialService.Current?.EventTutorialUpdated -= OnTutorialUpdated;
    }

    protected override void CreateCreateTowerView() =>
        CreateTowerView = Initialised(new CreateTowerTutorialView(Layout.TowerPanel));

    protected override void OnAttackButtonClick() => GoOn<PreBattleTutorialWindow>(Layout.AttackButton);

    protected override void OnHangarClick()
    {
        // Disabled before the step moves on, so that a second tap can't move it on again.
        Layout.HangarButton.Enabled = false;
        GoOn<HangarTutorialWindow>(Layout.HangarButton);
    }

    protected override void OnTasksClick()
    {
        Layout.TasksButton.Enabled = false;
        GoOn<TaskTutorialWindow>(Layout.TasksButton);
    }

    private static void GoOn<TWindow>(Button tapped) where TWindow : WindowView, new()
    {
        // The tutorial is moved on before the window opens, so the window doesn't start on the
        // step of the tap that led to it. The tapped button's object needs a TutorialComponent,
        // whose pointer is hidden in between.
        Tutorial.NextStep();
        tapped.Owner.Get<TutorialComponent>().Hide();
        Open<TWindow>();
    }

    /// <summary>Asks for a tap on one button; those beside it are only seen.</summary>
    private static void PointAt(Button button, params ReadOnlySpan<Button> beside)
    {
        // Activating doesn't enable: after HideAll, the buttons beside the wanted one appear but
        // stay dead.
        Activate(beside);
        button.AskForTap();
    }

    private static void Activate(params ReadOnlySpan<Button> buttons)
    {
        foreach (var button in buttons)
            button.Owner.Active = true;
    }

    /// <summary>
    /// Steps not listed here leave the HUD as it is, which lets windows handle their own steps.
    /// </summary>
    private void OnTutorialUpdated()
    {
        var (attack, hangar, tasks) = (Layout.AttackButton, Layout.HangarButton, Layout.TasksButton);
        switch (Tutorial.CurrentStep)
        {
            case Acts.UnlockHelicopter.Dialogue or Acts.SecondFlight.Dialogue or Acts.UpgradeHelicopter.Dialogue
                or Acts.TaskOpen.Dialogue or Acts.ThirdFlight.Dialogue or Acts.CompleteTask.Dialogue
                or Acts.BuildTower.Dialogue or Acts.EnterName.Dialogue:
                HideAll();
                Tutorial.ShowDialogue(WindowShowType.Default);
                break;
            case Acts.UnlockHelicopter.HudHangarClick:
                // Relies on the HideAll of the dialogue step before it, so that the hangar button
                // stands alone.
                PointAt(hangar);
                break;
            case Acts.SecondFlight.HudAttackClick:
                PointAt(attack, hangar);
                break;
            case Acts.UpgradeHelicopter.HudHangarClick:
                PointAt(hangar, attack);
                break;
            case Acts.UnlockHelicopterAbility.HudHangarClick:
                // This act has no dialogue, so after a launch nothing has hidden the other buttons yet.
                HideAll();
                PointAt(hangar, attack);
                break;
            case Acts.TaskOpen.HudTaskClick or Acts.CompleteTask.HudTaskClick:
                PointAt(tasks, hangar, attack);
                break;
            case Acts.ThirdFlight.HudAttackClick:
                PointAt(attack, hangar, tasks);
                break;
            case Acts.BuildTower.ClickSlot or Acts.BuildTower.ConfirmTower:
                // The three buttons come back for the eye only, as nothing here enables them
                // again. The builder panel and the upper part return too, while the left part goes
                // away.
                Activate(hangar, tasks, attack);
                Layout.BuilderUiLayout.Owner.Active = true;
                Layout.UpObject.Active = true;
                Layout.LeftObject.Active = false;
                break;
            case Acts.BuildTower.SecondDialogue:
                HideAll();
                break;
            case Acts.EnterName.EnterName:
                Open<EnterNameTutorialWindow>();
                break;
            case Acts.EnterName.SecondDialogue:
                // No HideAll here, unlike the other dialogues shown from this switch.
                Tutorial.ShowDialogue(WindowShowType.Default);
                break;
        }
    }

    /// <summary>
    /// Sets both flags on each button, because Activate later restores visibility alone. Repeating
    /// it is harmless, which the ability act relies on.
    /// </summary>
    private void HideAll()
    {
        Layout.UpObject.Active = false;
        Button[] buttons =
        [
            Layout.AttackButton, Layout.HangarButton, Layout.TasksButton, Layout.MailButton, Layout.LeagueButton,
            Layout.ShopButton, Layout.SettingsButton,
        ];
        foreach (var button in buttons)
        {
            button.Owner.Active = false;
            button.Enabled = false;
        }

        Layout.BuilderUiLayout.Owner.Active = false;
        // These are disabled one by one, since the tower step switches the panel around them on
        // again.
        Layout.BuilderUiLayout.BuilderAvailable.Enabled = false;
        Layout.BuilderUiLayout.BuilderComplete.Enabled = false;
        ItemsPlateView.SetEnabled(false);
        UserInfoView.SetEnabled(false);
    }
}
