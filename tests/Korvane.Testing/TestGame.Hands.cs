namespace Korvane.Testing;

// What a person can do. Everything goes through the input queue and hit testing.
public sealed partial class TestGame
{
    private const float Patience = 5;

    /// <summary>The seconds between two taps in one place that are both meant.</summary>
    private const float Deliberation = UiPointer.DoubleClickTime + 0.1f;

    private (Vector2 Point, double Time) _lastTap;

    /// <summary>The names of the sounds that are played from now on.</summary>
    public List<string> Listen()
    {
        List<string> sounds = [];
        SoundPlayer.Played += sounds.Add;
        return sounds;
    }

    /// <summary>The frontmost active layout of a kind that matches, waited for if need be.</summary>
    public T Find<T>(Func<T, bool>? matches = null) where T : Behaviour
    {
        T? found = null;
        WaitUntil(() => (found = All<T>().LastOrDefault(matches ?? (_ => true))) is not null, Patience, $"a {typeof(T).Name}");
        return found!;
    }

    public void Tap<T>(Func<T, PointerTarget> widget) where T : Behaviour => Tap(widget(Find<T>()));

    /// <summary>Scrolls to the widget and waits a moment for it; a covered, hidden or disabled one fails.</summary>
    public void Tap(PointerTarget widget)
    {
        var deadline = Frame.Time + Patience;
        Vector2? last = null;
        while (true)
        {
            Reveal(widget.Element);
            var point = PointOn(widget);
            if (point is { } steady && last is { } before && Vector2.Distance(steady, before) < 1 && !IsTooSoonFor(steady))
                break;
            if (Frame.Time > deadline)
                throw new PlayException($"{widget.Owner} cannot be tapped: {Obstacle(widget)}. {Describe()}");

            last = point;
            Step();
        }

        Tap(last.Value);
    }

    public bool CanTap(PointerTarget widget) => PointOn(widget) is not null;

    /// <summary>Taps like a person who means it: in the same place again only once it is no double click.</summary>
    public void Tap(Vector2 point)
    {
        while (IsTooSoonFor(point))
            Step();
        TapNow(point);
    }

    /// <summary>Makes the last tap a double click, as fast as a hand does that.</summary>
    public void TapAgainAtOnce()
    {
        while (Frame.Time - _lastTap.Time < 0.15f)
            Step();
        TapNow(_lastTap.Point);
    }

    /// <summary>Taps where the main camera shows a point of the world, which the interface must not cover.</summary>
    public void TapWorld(Vector3 point)
    {
        var onScreen = ScreenPointOf(point);
        if (!Screen.SafeArea.Contains(onScreen) || UiPointer.HitTest(onScreen) is not null)
            throw new PlayException($"{point} is at {onScreen}, off the screen or under {UiPointer.HitTest(onScreen)}.");
        Tap(onScreen);
    }

    public Vector2 ScreenPointOf(Vector3 point) =>
        (Camera.Main ?? throw new PlayException("There is no camera.")).WorldToScreen(point).XY;

    public void Press(Vector2 point)
    {
        Input.PressMouse(point);
        Step();
    }

    public void MoveTo(Vector2 point)
    {
        Input.MoveMouse(point);
        Step();
    }

    public void Release()
    {
        Input.ReleaseMouse(Input.PointerPosition);
        Step(2);
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        for (var frame = 1; frame <= frames; frame++)
            MoveTo(Vector2.Lerp(from, to, (float)frame / frames));
        Release();
    }

    public void TurnWheel(Vector2 point, float notches)
    {
        Input.MoveMouse(point);
        Input.TurnWheel(notches);
        WaitUntil(() => !Input.IsBusy);
    }

    public void PressKey(Key key)
    {
        Input.PressKey(key);
        Input.ReleaseKey(key);
        Step(2);
    }

    public void Type(string text)
    {
        Input.Type(text);
        Step();
    }

    private bool IsTooSoonFor(Vector2 point) => Frame.Time - _lastTap.Time < Deliberation
        && Vector2.Distance(point, _lastTap.Point) < UiPointer.DragThreshold;

    private void TapNow(Vector2 point)
    {
        _lastTap = (point, Frame.Time);
        Press(point);
        Release();
    }

    private static void Reveal(UiObject element)
    {
        if (element.IsActiveInHierarchy && element.Parent?.FindInParents<ScrollView>() is { IsRunning: true } list
            && element.IsWithin(list.Content))
        {
            list.Reveal(element);
        }
    }

    // A backdrop's centre lies under its dialog, and a card's under its own buttons.
    internal static Vector2? PointOn(PointerTarget widget)
    {
        if (!widget.IsRunning || widget is Control { IsUsable: false })
            return null;

        UiLayouts.RebuildNow();
        var box = widget.Element.ScreenRect.Intersect(Screen.SafeArea);
        return Enum.GetValues<Align>()
            .OrderBy(place => place != Align.Center)
            .Select(place => (Vector2?)(box.Center + (place.Point - Align.Center.Point) * box.Size * 0.9f))
            .FirstOrDefault(point => !box.IsEmpty && UiPointer.PressTargetAt(point!.Value) == widget.Owner);
    }

    private static string Obstacle(PointerTarget widget) => widget switch
    {
        { Owner.IsActiveInHierarchy: false } => "it is hidden",
        { Enabled: false } => "it is switched off",
        Control { IsUsable: false } => "it is disabled",
        _ => $"it is moving, off the screen or under {UiPointer.HitTest(widget.Element.ScreenRect.Center)}",
    };
}
