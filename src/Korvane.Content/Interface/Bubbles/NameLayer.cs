namespace Korvane.Content.Interface;

/// <summary>
/// Keeps the names over the base apart while the player holds the map. Where two would meet the nearer one shows, and none
/// lies under a pin, the HUD or across the screen's edge. Whatever else floats here goes unseen with the HUD: dimmed pins would
/// stick out from behind a window and its currencies.
/// </summary>
internal sealed class NameLayer(UiObject hud, UiGroup look) : UiBehaviour
{
    private readonly List<NamePlate> _plates = [];
    private readonly List<Rect> _taken = [];

    public void Add(NamePlate plate) => _plates.Add(plate);

    public void Remove(NamePlate plate) => _plates.Remove(plate);

    protected override void OnLateUpdate(float dt)
    {
        look.Alpha = hud.Active ? 1 : 0;
        if (!_plates.Exists(static plate => plate.IsCalledFor))
            return;

        _taken.Clear();
        TakeRoomOf(hud);
        _plates.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
        foreach (var plate in _plates)
        {
            if (plate.IsCalledFor)
                plate.Update(HasRoom(plate), dt);
        }

        BringForward();
    }

    // A name hangs from its pin, in front of whatever stands nearer. So the farthest bubble goes to the very front.
    private void BringForward()
    {
        var place = Owner.Children.Count;
        for (var i = _plates.Count - 1; i >= 0; i--)
        {
            if (_plates[i].IsCalledFor && Owner.Children[--place] != _plates[i].Bubble)
                _plates[i].Bubble.SiblingIndex = place;
        }
    }

    private void TakeRoomOf(SceneObject panel)
    {
        for (var i = 0; i < panel.Children.Count; i++)
        {
            if (panel.Children[i] is not UiObject { Active: true } part)
                continue;

            if (part.Find<Graphic>() is null)
                TakeRoomOf(part);
            else
                _taken.Add(part.ScreenRect);
        }
    }

    private bool HasRoom(NamePlate plate)
    {
        var (box, screen) = (plate.Room, Screen.SafeArea);
        if (Vector2.Max(box.Min, screen.Min) != box.Min || Vector2.Min(box.Max, screen.Max) != box.Max)
            return false;

        foreach (var taken in _taken)
        {
            if (taken.Overlaps(box))
                return false;
        }

        _taken.Add(plate.Element.ScreenRect);
        return true;
    }
}
