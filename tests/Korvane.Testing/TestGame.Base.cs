using Korvane.Meta;
using Korvane.Meta.Views;
using Korvane.Server.Rules;

namespace Korvane.Testing;

// Playing in the base. Slots and blocks are named by their ids.
public sealed partial class TestGame
{
    private const int MostDrags = 12;

    public MetaView Base => (GameApplication.Instance.CurrentScene as MetaScene)?.MetaView as MetaView
        ?? throw new PlayException($"The base is not shown. {Describe()}");

    public int Coins => UserItemsService.Instance.AmountOf(StaticItems.CurrencySoft);

    public int Gems => UserItemsService.Instance.AmountOf(StaticItems.CurrencyHard);

    public int Fuel => UserItemsService.Instance.AmountOf(StaticItems.Fuel);

    public int FreeBuilders => BuildersService.Instance.Builders.Count(builder => builder.State == BuilderState.Free);

    public int FirstEmptySlot => FirstSlot(slot => slot.State == UserSlotState.unlocked);

    /// <summary>The first slot that the player could unlock now.</summary>
    public int FirstLockedSlot => FirstSlot(slot => slot.State == UserSlotState.locked && slot.IsAvailable());

    public int FirstTowerSlot => FirstSlot(slot => TowerOn(slot.Id) is not null);

    /// <summary>The block that is next to be unlocked, whether or not the player's level allows it yet.</summary>
    public int NextBlock => Base.BlockViews.Values.Select(view => view.UserBlock)
        .First(block => block.State != UserBlockState.unlock && block.IsRequirementBlockUnlocked()).Id;

    /// <summary>The point of the ground that the base's camera looks at.</summary>
    public Vector3 CameraFocus => Base.MetaLayout.CameraLayout.TargetLerp.Position;

    /// <summary>A game that shows the base and waits for nothing.</summary>
    internal static TestGame AtBase(Action<Player>? seed = null, TestOptions? options = null) =>
        Started(seed, options).Prepared(game => game.WaitForBase());

    public void WaitForBase()
    {
        WaitUntil(() => GameApplication.Instance.CurrentScene is MetaScene { MetaView.CameraView.Layout: not null });
        WaitUntil(() => !IsLoading);
        WaitForAnswers();
    }

    public UserSlot Slot(int slotId) => Base.SlotViews[slotId].UserSlot;

    public UserBlock Block(int blockId) => Base.BlockViews[blockId].UserBlock;

    public UserTowerParameters? TowerOn(int slotId) =>
        PlayerStateService.Instance.UserTowersService.TowerParametersForSlotId(slotId);

    public BuildingView Building(BuildingAction action) =>
        Base.BuildingViews.Values.First(view => view.UserBuilding.GetStaticData().Action == action);

    /// <summary>Taps the model on a slot: its finished tower, its building, or else the slot's own.</summary>
    public void TapSlot(int slotId)
    {
        Behaviour? tower = TowerOn(slotId) is { State: UserTowerState.built } built ? Base.TowerViews[built.Id].Layout : null;
        Behaviour? building = Base.BuildingViews.Values.FirstOrDefault(view => view.UserBuilding.SlotId == slotId)?.Layout;
        TapModel(tower ?? building ?? Base.SlotViews[slotId].Layout);
    }

    public void TapBlock(int blockId) => TapModel(Base.BlockViews[blockId].Layout);

    public void TapBuilding(BuildingAction action) => TapModel(Building(action).Layout);

    /// <summary>Taps the countdown over a slot or a block, whichever of its states it is in.</summary>
    public void TapTimer(ITiming slotOrBlock)
    {
        PanTo(slotOrBlock.Position);
        var bubble = Base.GetTimingView(slotOrBlock)?.Layout ?? throw new PlayException("No timer is shown there.");
        TapBubble(bubble);
    }

    /// <summary>Taps the button that a bubble shows. It may bob for ever, so this waits only for it to have sprung up.</summary>
    public void TapBubble(BubbleLayout? bubble)
    {
        Vector2? point = null;
        Wait(0.3f);
        WaitUntil(() => (point = PointOnButton()) is not null, Patience, $"a button of {bubble?.Owner} that can be tapped");
        Tap(point.GetValueOrDefault());

        Vector2? PointOnButton() =>
            bubble?.Owner.FindInChildren<Button>(includeInactive: false) is { } button ? PointOn(button) : null;
    }

    /// <summary>Drags the map until a point of it is near the middle of the screen or the camera stops.</summary>
    public void PanTo(Vector3 point)
    {
        WaitForCamera();
        var rig = Base.MetaLayout.CameraLayout;
        for (var drags = 0; drags < MostDrags && Base.CameraView.Active && Window is null; drags++)
        {
            var pixels = rig.TargetMain.ToLocal(point).XZ * MetaCameraSettings.PixelsPerSpeed / Base.CameraView.Settings.Speed;
            if (pixels.Length() < Screen.Height / 12f)
                return;

            var from = OpenGround();
            Drag(from, from - pixels.Normalized * MathF.Min(pixels.Length(), Screen.Height / 3f), frames: 3);
            WaitForCamera();
        }
    }

    public void WaitForCamera() =>
        WaitUntil(() => Vector3.Distance(CameraFocus, Base.MetaLayout.CameraLayout.TargetMain.Position) < 0.05f);

    /// <summary>A point near the middle of the screen with neither interface nor anything to tap under it.</summary>
    public Vector2 OpenGround() => Around(Rect.Between(Screen.Size * 0.3f, Screen.Size * 0.7f))
        .First(point => UiPointer.HitTest(point) is null && ModelAt(point) is null);

    private static IEnumerable<Vector2> Around(Rect area) =>
        from row in Enumerable.Range(-4, 9)
        from column in Enumerable.Range(-4, 9)
        orderby row * row + column * column
        select area.Center + area.Size * new Vector2(column, row) / 9;

    private static SceneObject? ModelAt(Vector2 point) => Camera.Main is { } camera
        ? RayCaster.Cast(camera.ScreenPointToRay(point), ~Layers.Mask("platforms", "water"))?.Object
        : null;

    private int FirstSlot(Func<UserSlot, bool> matches) => Base.SlotViews.Values
        .First(view => view.UserBlock.State == UserBlockState.unlock && matches(view.UserSlot)).UserSlot.Id;

    private void TapModel(Behaviour? layout)
    {
        if (layout is not { Owner: { IsActiveInHierarchy: true } model })
            throw new PlayException("There is no model to tap.");

        WaitForCamera();
        if (PointOnModel(model) is null)
            PanTo(model.Position);
        Tap(PointOnModel(model) ?? throw new PlayException($"{model} is off the screen or covered. {Describe()}"));
    }

    private Vector2? PointOnModel(SceneObject model)
    {
        UiLayouts.RebuildNow();
        var middle = ScreenPointOf(model.Position + Vector3.Up);
        var reach = new Vector2(Vector2.Distance(middle, ScreenPointOf(model.Position + Vector3.Up * 7)));
        return Around(Rect.Between(middle - reach, middle + reach))
            .Where(point => Screen.SafeArea.Contains(point) && UiPointer.HitTest(point) is null)
            .Where(point => ModelAt(point)?.IsWithin(model) == true)
            .Select(point => (Vector2?)point)
            .FirstOrDefault();
    }
}
