/*
 * Routes taps from TouchView to the views of the objects that were hit. Each handler finds the
 * view by id, lets it act, and then calls Focus to guard against a second click and move the
 * camera. Slot taps first pass CheckSlotClick, which sends them on to the tower or building
 * standing there. The handlers are virtual, and the tutorial replaces them to restrict what can be
 * tapped.
 */
namespace Korvane.Meta.Views;

public partial class MetaView
{
    protected virtual void BlockClick(int id, bool isBubbleClick)
    {
        var block = BlockViews[id];
        block.OnClick();
        Focus(block.GetPosition(), isBubbleClick);
    }

    protected virtual void SlotClick(int id, bool isBubbleClick)
    {
        var slot = SlotViews[id];
        slot.OnClick();
        Focus(slot.UserSlot.Position, isBubbleClick);
    }

    protected virtual void TowerClick(int id, bool isBubbleClick)
    {
        var tower = TowerViews[id];
        tower.OnClick(null);
        Focus(tower.UserTower.Position, isBubbleClick);
    }

    protected virtual void BuildingClick(int id, bool isBubbleClick)
    {
        var building = BuildingViews[id];
        building.OnClick();
        Focus(building.UserBuilding.Position, isBubbleClick);
    }

    private void CheckSlotClick(int id, bool isBubbleClick)
    {
        var slot = SlotViews[id].UserSlot;
        if (slot.Locked)
            return;

        // An occupied slot stands in for what is on it, so a tap on the slot acts like one on the
        // tower or building.
        if (slot.State is UserSlotState.building or UserSlotState.built)
            SlotBuildingClick(id, isBubbleClick);
        else
            SlotClick(id, isBubbleClick);
    }

    private void SlotBuildingClick(int slotId, bool isBubbleClick)
    {
        // The tower is looked up first; if neither is found the tap does nothing.
        if (Player.UserTowersService.TowerParametersForSlotId(slotId) is { } tower)
            TowerClick(tower.Id, isBubbleClick);
        else if (Player.UserBuildingsService.BuildingParametersForSlotId(slotId) is { } building)
            BuildingClick(building.Id, isBubbleClick);
    }

    private void Focus(Vector3 position, bool isBubbleClick)
    {
        // The map may glide and the HUD offer towers, and then the pointer is over something else.
        UiPointer.IgnoreSecondClick();
        // A tap on a bubble leaves the camera where it is.
        if (!isBubbleClick)
            SetCameraPosition(position);
    }

    private void CreateTouch()
    {
        _touchView.Init();
        // The subscriptions bind to the overrides of a subclass. RemoveTouch must mirror this
        // list, or the touch view would go on calling this one.
        _touchView.EventMissClick += HideTowerMode;
        _touchView.EventBlockClick += BlockClick;
        _touchView.EventSlotClick += CheckSlotClick;
        _touchView.EventTowerClick += TowerClick;
        _touchView.EventBuildingClick += BuildingClick;
    }

    private void RemoveTouch()
    {
        _touchView.Cleanup();
        _touchView.EventMissClick -= HideTowerMode;
        _touchView.EventBlockClick -= BlockClick;
        _touchView.EventSlotClick -= CheckSlotClick;
        _touchView.EventTowerClick -= TowerClick;
        _touchView.EventBuildingClick -= BuildingClick;
    }
}
