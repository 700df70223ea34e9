/*
 * Shows a short list as a ring of four places: the selection in front, its neighbours at the sides
 * and a spare at the back. Init records each place's rest pose and must run first, since every
 * later step moves places to or from those poses. Taps, swipes seen by Update, and outside calls
 * of OnLeft or OnRight all meet in Swap, which animates each place into the pose of the next one.
 * When that ends, SetValue stores the new index, puts the places back in their own poses and hands
 * out the sprites anew, so a place never changes its role.
 */
namespace Korvane.Meta.Windows.Common;

/// <param name="Index">The place in the list; the indices of a carousel run from 0 without a gap.</param>
public readonly record struct CarouselElementData(string? Id, int Index, Sprite? Icon, string? TitleKey);

/// <summary>Steps through a short list of choices. The selection changes when the swap's animation has ended.</summary>
public sealed class CarouselView(CarouselLayout layout, IEnumerable<CarouselElementData> elements, int selectedIndex) : View
{
    private static readonly Color Invisible = Color.White.WithAlpha(0);

    /// <summary>
    /// Keyed by Index, so a duplicate index throws here; the range checks below use Count as the
    /// upper bound and rely on indices without gaps.
    /// </summary>
    private readonly Dictionary<int, CarouselElementData> _elements = elements.ToDictionary(element => element.Index);
    private readonly Place _front = new(layout.Front, layout.FrontIcon, layout.FrontImages);
    private readonly Place _left = new(layout.Left, layout.LeftIcon, layout.LeftImages);
    private readonly Place _right = new(layout.Right, layout.RightIcon, layout.RightImages);
    private readonly Place _back = new(layout.Back, layout.BackIcon, layout.BackImages);
    /// <summary>
    /// Set only while a swap is under way; completion and Cleanup both clear it.
    /// </summary>
    private TweenSequence? _swap;
    private float _swapDuration;
    private float _swipeThreshold;
    private PointerEvents? _trigger;
    private float _pressX;
    /// <summary>
    /// True from the press until the release, or until the press has been spent on a swipe.
    /// </summary>
    private bool _watchesSwipe;

    /// <summary>
    /// Called on every selection, even of the same index, and also by Init when it is already set.
    /// </summary>
    public Action<int>? OnChange { get; set; }

    /// <summary>-1 in an empty carousel.</summary>
    public int Index { get; private set; } = selectedIndex;

    public string? ItemId => _elements.TryGetValue(Index, out var element) ? element.Id : "";

    public override void Init()
    {
        _front.RememberRest(layout.Front.LocalScale, layout.ColorFront, layout.BlendFront);
        _left.RememberRest(layout.Left.LocalScale, layout.ColorSide, layout.BlendSide);
        _right.RememberRest(layout.Left.LocalScale, layout.ColorSide, layout.BlendSide);
        _back.RememberRest(layout.Back.LocalScale, layout.ColorBack, layout.BlendBack);
        // Brings the index given to the constructor into range before anything is drawn from it.
        UpdateSelectedIndex(Index);

        var settings = GameApplication.Instance.GameSettings.MetaVisualSettings;
        _swapDuration = settings.CarouselSwapDelay;
        // The setting is scaled with the canvas because it is compared with distances of the
        // pointer on the screen.
        _swipeThreshold = settings.CarouselSwapThreshold * GameApplication.Instance.UiLayout.CanvasScaler.ScaleFactor;
        // Kept on a second Init, which would otherwise attach the handlers twice.
        _trigger ??= WatchSwapZone();
        UpdateSprites();
    }

    public override void Update(float dt)
    {
        var travel = Input.PointerPosition.X - _pressX;
        if (!_watchesSwipe || MathF.Abs(travel) < _swipeThreshold)
            return;

        // Cleared before the step, so one press turns the ring once however far it goes on.
        // Dragging to the right brings the left neighbour forward.
        _watchesSwipe = false;
        if (travel > 0)
            OnLeft();
        else
            OnRight();
    }

    public override void Cleanup()
    {
        // The next view on this pooled template takes the places' poses for their rest.
        if (_swap is not null)
            UpdateSprites();
        _swap?.Kill();
        _elements.Clear();
        _trigger?.ClearListeners();
        _swap = null;
        _trigger = null;
        OnChange = null;
    }

    /// <summary>Concerns swipes and taps only, not the buttons of the window.</summary>
    public void SetEnabled(bool value) => _trigger?.Enabled = value;

    /// <summary>Selects without an animation.</summary>
    public void SetValue(int value)
    {
        UpdateSelectedIndex(value);
        UpdateSprites();
    }

    public void OnLeft() => Swap(-1, from: _left, to: _right);

    public void OnRight() => Swap(+1, from: _right, to: _left);

    public void UpdateSelectedIndex(int index)
    {
        // With three elements, 5 becomes 2 and -4 becomes 0; with none, 0 becomes -1.
        Index = index < 0 ? 0 : Math.Min(index, _elements.Count - 1);
        OnChange?.Invoke(Index);
    }

    /// <summary>Shows the selection at rest.</summary>
    public void UpdateSprites()
    {
        // Places without an element are switched off at the sides; the back stays active without a
        // sprite until a swap gives it one.
        _front.ShowAtRest(IconAt(Index), active: true);
        _left.ShowAtRest(IconAt(Index - 1), Has(Index - 1));
        _right.ShowAtRest(IconAt(Index + 1), Has(Index + 1));
        _back.ShowAtRest(null, active: true);

        var key = _elements.GetValueOrDefault(Index).TitleKey;
        layout.Title.SetText(string.IsNullOrEmpty(key) ? "" : LocalizationService.StringWithKey(key));
    }

    private bool Has(int index) => index >= 0 && index < _elements.Count;

    /// <summary>
    /// An index outside the list yields a default element, whose icon is null, so callers need no
    /// range check.
    /// </summary>
    private Sprite? IconAt(int index) => _elements.GetValueOrDefault(index).Icon;

    private PointerEvents WatchSwapZone()
    {
        var zone = layout.SwapZone.Owner;
        var trigger = zone.Find<PointerEvents>() ?? zone.Add<PointerEvents>();
        trigger.Enabled = true;
        trigger.Down += pointer =>
        {
            _watchesSwipe = true;
            _pressX = pointer.Position.X;
        };
        trigger.Up += _ => _watchesSwipe = false;
        trigger.Clicked += OnTap;
        return trigger;
    }

    private void OnTap(PointerEvent pointer)
    {
        // A press that travelled as far as a swipe belongs to Update; without this check one
        // gesture could turn the ring twice.
        if (MathF.Abs(pointer.Position.X - _pressX) >= _swipeThreshold)
            return;

        var zone = layout.SwapZone.Element;
        var x = zone.ScreenToLocal(pointer.Position).X;
        // Local x runs from -edge to edge. In a zone 600 wide with a click width of 150, taps from
        // -300 to below -150 go left, those above 150 up to 300 go right, and the middle does
        // nothing.
        var edge = zone.Size.X / 2;
        if (-edge <= x && x < layout.WidthClickZone - edge)
            OnLeft();
        else if (edge - layout.WidthClickZone < x && x <= edge)
            OnRight();
    }

    /// <summary>Turns the ring by one: the new selection comes from one side, and the old goes to the other.</summary>
    private void Swap(int step, Place from, Place to)
    {
        if (_swap is { Duration: > 0 })
            return;

        // Starts every place from rest, so the tweens run between known poses.
        UpdateSprites();
        if (Has(Index + step))
        {
            // The element that enters the side left free. At index 2 with step +1, the right place
            // brings 3 to the front while the back carries 4 to the right; if there is no 4, the
            // back fades to transparent instead.
            var beyond = Index + 2 * step;
            layout.BackIcon.Sprite = IconAt(beyond);

            _swap?.Kill();
            _swap = new TweenSequence().BoundTo(layout.Owner).OnComplete(() =>
            {
                _swap = null;
                SetValue(Index + step);
            });
            _front.Move(_swap, to.Rest, _swapDuration, layout.CurveRight);
            from.Move(_swap, _front.Rest, _swapDuration, layout.CurveLeft);
            to.Move(_swap, _back.Rest, _swapDuration, curve: null);
            _back.Move(_swap, Has(beyond) ? from.Rest : from.Rest with { Color = Invisible }, _swapDuration, layout.CurveRight);
        }

        // Also heard at the end of the list, where nothing moves.
        SoundsService.PlaySound(SoundsService.SoundsLayout.SwapCarousel);
    }

    private readonly record struct Pose(Vector3 Position, Vector3 Scale, Color Color, float Blend);

    private sealed class Place(UiObject element, VelImage icon, IReadOnlyList<VelImage> images)
    {
        public Pose Rest { get; private set; }

        /// <summary>
        /// Reads the position from the element as it stands, so it has to run before any tween
        /// moves it.
        /// </summary>
        public void RememberRest(Vector3 scale, Color color, float blend) =>
            Rest = new(element.LocalPosition, scale, color, blend);

        public void ShowAtRest(Sprite? sprite, bool active)
        {
            element.LocalPosition = Rest.Position;
            element.LocalScale = Rest.Scale;
            element.Active = active;
            icon.Sprite = sprite;
            foreach (var image in images)
            {
                image.Color = Rest.Color;
                image.BlendOpacity = Rest.Blend;
            }
        }

        /// <summary>
        /// Leaves Rest untouched, which is what lets ShowAtRest undo the move afterwards.
        /// </summary>
        public void Move(TweenSequence swap, Pose end, float duration, Curve? curve)
        {
            var move = element.TweenLocalPosition(end.Position, duration);
            swap.Join(curve is null ? move : move.Eased(curve)).Join(element.TweenScale(end.Scale, duration));
            foreach (var image in images)
            {
                swap.Join(image.TweenColor(end.Color, duration));
                swap.Join(Tween.To(() => image.BlendOpacity, blend => image.BlendOpacity = blend, end.Blend, duration));
            }
        }
    }
}
