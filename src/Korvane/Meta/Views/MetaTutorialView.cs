/*
 * Narrows the base to the tutorial's path by overriding the hooks of MetaView: block and building
 * taps do nothing, and slot and tower taps count only on the target slot and at the matching step.
 * OnTutorialUpdated reacts to each step, either moving the camera to the slot or pointing an arrow
 * at the bubble to tap. The taps in turn move the tutorial on, which leads to the next step.
 */
using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Meta.Views;

/// <summary>The base during the tutorial: it answers only the taps that building the first tower asks for.</summary>
public sealed class MetaTutorialView : MetaView
{
    private static TutorialService Tutorial => TutorialService.Instance;

    /// <summary>
    /// Falls back to NoSlot when the current step names none. GetTargetSlot indexes with this id,
    /// so it should be called only in steps that have a slot.
    /// </summary>
    private static int TargetSlotId => Tutorial.GetCurrentParameters()?.Meta?.SlotId ?? UserSlot.NoSlot;

    public override void Init()
    {
        base.Init();
        Tutorial.EventTutorialUpdated += OnTutorialUpdated;
        // Handles the step that is already current, for which no event will come.
        OnTutorialUpdated();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        Tutorial.EventTutorialUpdated -= OnTutorialUpdated;
    }

    public override void CheckToConstruct() { }

    /// <summary>
    /// Taps that miss a slot arrive here, so they leave the choice of towers open.
    /// </summary>
    public override void HideTowerMode() { }

    public SlotView GetTargetSlot() => SlotViews[TargetSlotId];

    public TowerView? GetTargetTower() =>
        Player.UserTowersService.TowerParametersForSlotId(TargetSlotId) is { } tower ? TowerViews[tower.Id] : null;

    protected override void CreateMetaHudView() => MetaHud = WindowsService.Instance.SetHud<MetaHudTutorialView>();

    protected override void CreateCamera()
    {
        base.CreateCamera();
        // Touches cannot drag the view away from the target slot, while SetCameraPosition still
        // works.
        CameraView.Active = false;
    }

    protected override void CreateGenerations() { }

    protected override void PlayerLevelUp()
    {
        WindowsService.Instance.ShowWindow<PlayerLevelUpTutorialWindow>(WindowShowType.Default);
        UserTasksService.Instance.UpdateTasks(null);
    }

    protected override void BlockClick(int id, bool isBubbleClick) { }

    protected override void BuildingClick(int id, bool isBubbleClick) { }

    protected override void SlotClick(int id, bool isBubbleClick)
    {
        if (!Tutorial.IsAt(Acts.BuildTower.ClickSlot) || id != TargetSlotId)
            return;

        SetTowerModel(SlotViews[id]);
        Tutorial.NextStep();
    }

    protected override void TowerClick(int id, bool isBubbleClick)
    {
        var view = TowerViews[id];
        var tower = view.UserTower;
        // IsTimingFree has to hold as well, so a tap before that does not confirm the tower.
        if (!Tutorial.IsAt(Acts.BuildTower.ConfirmTower) || tower.SlotId != TargetSlotId || !tower.IsTimingFree())
            return;

        // The step advances in the callback given to the tower's OnClick, not directly on the tap.
        view.OnClick(static () =>
        {
            WindowsService.Instance.HideTutorialCursor();
            Tutorial.NextStep();
        });
    }

    private static void PointAt(Behaviour? bubble) => bubble?.Owner.Get<TutorialComponent>().Show(TutorialCursorType.Arrow);

    private void OnTutorialUpdated()
    {
        if (Tutorial.IsAt(Acts.BuildTower.SelectSlot))
            SelectSlot();
        else if (Tutorial.IsAt(Acts.BuildTower.ClickSlot))
            PointAt(GetTargetSlot().SlotBubbleView?.Layout);
        else if (Tutorial.IsAt(Acts.BuildTower.ConfirmTower))
            PointAt(GetTimingView(GetTargetSlot().UserSlot)?.Layout);
    }

    private void SelectSlot()
    {
        SetCameraPosition(GetTargetSlot().UserSlot.Position);
        // A tower may already be going up on the slot when this step starts. Choosing one again
        // would make no sense then, so the tutorial jumps to the confirmation.
        if (GetTargetTower() is { UserTower.State: UserTowerState.building })
            Tutorial.SetStep((int)Acts.BuildTower.ConfirmTower);
        else
            Tutorial.NextStep();
    }
}
