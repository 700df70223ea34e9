/*
 * Follows one touch and remembers how it began; if it ends close to that point, casts a ray from
 * there and raises an event for each kind of object found. Update ignores touches while a modal
 * window is open or when they are over the UI. MetaView subscribes to the events and decides what
 * a click does.
 */
namespace Korvane.Meta.Views;

/// <summary>Turns a tap on the base into a click on what lies under it.</summary>
public sealed class TouchView : IView
{
    private const float TapPixels = 20;

    private readonly int _checkMask = ~Layers.Mask("platforms", "water");
    private TouchData? _touchData;
    private int _touchId;

    /// <summary>The tap hit no slot. It may still have hit something else.</summary>
    public event Action? EventMissClick;

    public event ObjectClick? EventBlockClick;

    public event ObjectClick? EventSlotClick;

    public event ObjectClick? EventTowerClick;

    public event ObjectClick? EventBuildingClick;

    public void Init() { }

    public void Cleanup() { }

    public void Update(float dt)
    {
        var touches = TouchService.Instance;

        // Ids are reused, and a touch whose beginning is ignored must not inherit that of an earlier one.
        if (_touchData is { } earlier && (!touches.GetTouchById(earlier.Id, out var now) || now.State == TouchState.begin))
            _touchData = null;

        var isCovered = WindowsService.Instance.TopModal is not null;
        if (isCovered || !touches.Follow(ref _touchId, out var touch) || touches.IsOverUI(_touchId))
            return;

        if (touch.State == TouchState.begin)
        {
            _touchData = UiPointer.IsIgnored(touch.Id) ? null : touch;
        }
        else if (touch.State == TouchState.end)
        {
            _touchId = TouchService.NoTouch;
            // The limit is strict: from (100, 100) to (112, 116) is exactly 20 pixels and no
            // longer a tap. The ray uses the starting point, so a small slip does not change what
            // is picked.
            if (_touchData is { } began && began.Id == touch.Id && Vector2.Distance(began.Position, touch.Position) < TapPixels)
                Pick(began.Position);
        }
    }

    private void Pick(Vector2 point)
    {
        if (Camera.Main is not { } camera)
            return;

        // The mask lets the ray pass through platforms and water to what lies behind them.
        var hit = RayCaster.Cast(camera.ScreenPointToRay(point), _checkMask)?.Object;
        if (hit?.FindInParents<BlockLayout>() is { } block)
            EventBlockClick?.Invoke(block.BlockId, false);

        // A tower or building outside a slot's hierarchy raises the miss first and its own click
        // after it, so a miss handler runs before the click.
        if (hit?.FindInParents<SlotLayout>() is { } slot)
            EventSlotClick?.Invoke(slot.SlotId, false);
        else
            EventMissClick?.Invoke();

        if (hit?.FindInParents<TowerLayout>() is { } tower)
            EventTowerClick?.Invoke(tower.TowerId, false);
        if (hit?.FindInParents<BuildingLayout>() is { BuildingId: not BuildingLayout.NoBuilding } building)
            EventBuildingClick?.Invoke(building.BuildingId, false);
    }
}
