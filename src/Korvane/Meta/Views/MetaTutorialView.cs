using Korvane.Meta.Windows.Hud;
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Meta.Views;

/// <summary>The base during the tutorial: it answers only the taps that building the first tower asks for.</summary>
public sealed class MetaTutorialView : MetaView
{
    private const int SelectSlotStep = 1;
    private const int TapSlotStep = 2;
    private const int FinishTowerStep = 5;

    private static TutorialService Tutorial => TutorialService.Instance;

    private static int TargetSlotId => Tutorial.GetCurrentParameters()?.Meta?.SlotId ?? -1;

    public override void Init()
    {
        base.Init();
        Tutorial.EventTutorialUpdated += OnTutorialUpdated;
        OnTutorialUpdated();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        Tutorial.EventTutorialUpdated -= OnTutorialUpdated;
    }

    public override void CheckToConstruct() { }

    public override void HideTowerMode() { }

    public SlotView GetTargetSlot() => SlotViews[TargetSlotId];

    public TowerView? GetTargetTower() =>
        Player.UserTowersService.TowerParametersForSlotId(TargetSlotId) is { } tower ? TowerViews[tower.Id] : null;

    protected override void CreateMetaHudView() => MetaHud = WindowsService.Instance.SetHud<MetaHudTutorialView>();

    protected override void CreateCamera()
    {
        base.CreateCamera();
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
        if (!IsAt(TapSlotStep) || id != TargetSlotId)
            return;

        SetTowerModel(SlotViews[id]);
        Tutorial.NextStep();
    }

    protected override void TowerClick(int id, bool isBubbleClick)
    {
        var view = TowerViews[id];
        if (!IsAt(FinishTowerStep) || view.UserTower.SlotId != TargetSlotId || !view.UserTower.IsTimingFree())
            return;

        view.OnClick(static () =>
        {
            WindowsService.Instance.HideTutorialCursor();
            Tutorial.NextStep();
        });
    }

    private static bool IsAt(int step) => Tutorial.Act == TutorialAct.BuildTower && Tutorial.Step == step;

    private static void PointAt(Behaviour? bubble) => bubble?.Owner.Get<TutorialComponent>().Show(TutorialCursorType.Arrow);

    private void OnTutorialUpdated()
    {
        if (IsAt(SelectSlotStep))
            SelectSlot();
        else if (IsAt(TapSlotStep))
            PointAt(GetTargetSlot().SlotBubbleView?.Layout);
        else if (IsAt(FinishTowerStep))
            PointAt(GetTimingView(GetTargetSlot().UserSlot)?.Layout);
    }

    private void SelectSlot()
    {
        SetCameraPosition(GetTargetSlot().UserSlot.Position);
        if (GetTargetTower() is { UserTower.State: UserTowerState.building })
            Tutorial.SetStep(FinishTowerStep);
        else
            Tutorial.NextStep();
    }
}
