/*
 * Shows a bubble with an amount and progress bars once a generator can be collected. Value changes
 * create the bubble and set the fill in _value, and Update moves the bars towards it and keeps the
 * bubble in place. Collecting only sets a flag, and the next Update takes the bubble away. The
 * building's view must already be in BuildingViews on construction, since the position is read
 * there once.
 */
namespace Korvane.Meta.Views;

/// <summary>The bubble over a building that has made enough to be worth collecting.</summary>
public sealed class GeneratorView(IGenerator generator, IMetaView metaView) : IView<GeneratorLayout?>
{
    private const float FillRate = 10;

    private readonly Vector3 _position = metaView.BuildingViews[generator.BuildingId].GetPositionForGenerator();
    private float _value = FillOf(generator);
    private bool _animationPlay;

    /// <summary>Carries the id of the building.</summary>
    public event ObjectClick? EventCollectClick;

    public IGenerator Generator => generator;

    public GeneratorLayout? Layout { get; private set; }

    public void Init()
    {
        generator.EventValueChanged += GeneratorValueChanged;
        generator.EventCollect += OnCollect;
        GeneratorValueChanged();
    }

    public void Cleanup()
    {
        RemoveLayout();
        generator.EventValueChanged -= GeneratorValueChanged;
        generator.EventCollect -= OnCollect;
    }

    public void Update(float dt)
    {
        if (Layout is null)
            return;

        Layout.FollowAndScale(_position);
        // Closes a share of the gap each frame: with dt 0.02 the share is 0.2, so a bar going from
        // 0 to 0.6 reads 0.12, then 0.216.
        foreach (var bar in Layout.Progress)
            bar.Value = Maths.Lerp(bar.Value, _value, dt * FillRate);
        if (_animationPlay)
            OnAnimationComplete();
    }

    public void OnAnimationComplete()
    {
        RemoveLayout();
        _animationPlay = false;
    }

    /// <summary>
    /// The cast keeps the fraction, so 30 of 120 gives 0.25. A capacity of zero gives an empty bar
    /// rather than a division by zero.
    /// </summary>
    private static float FillOf(IGenerator generator) =>
        generator.Capacity > 0 ? (float)generator.ItemValue / generator.Capacity : 0;

    private void GeneratorValueChanged()
    {
        if (!generator.ShowCollectProgress())
            return;

        // A new bubble starts from the old value, so that its bars are seen to fill.
        var canCollect = generator.CanCollect();
        if (canCollect)
        {
            Layout ??= CreateLayout();
            Layout.ItemCountText.Text = $"+{generator.ItemValue}";
            _value = FillOf(generator);
        }

        Layout?.ItemCountText.Owner.Active = canCollect;
    }

    private GeneratorLayout CreateLayout()
    {
        var layout = ResourceManager.PoolOf(ResourcesList.UiGeneratorPrefab)
            .Take<GeneratorLayout>(metaView.GetHudLayout().TimingContainer);
        if (StaticDataService.Instance.ItemsService.ItemForId(generator.ItemType)?.VisualParameters?.VisualSettings is { } look)
            layout.ItemIcon.Sprite = look.IconGenerator;

        layout.ItemButton.Clicked += GeneratorClick;
        layout.FollowAndScale(_position);
        foreach (var bar in layout.Progress)
            bar.Value = _value;
        return layout;
    }

    private void RemoveLayout()
    {
        if (Layout is null)
            return;

        // The next bubble will fill its bars from empty.
        _value = 0;
        // The button goes back to the pool with the layout, and a handler left on it would raise
        // this view's event for the next user.
        Layout.ItemButton.Clicked -= GeneratorClick;
        ResourceManager.Release(Layout.Owner);
        Layout = null;
    }

    /// <summary>
    /// With no bubble the flag stays false; otherwise the next bubble would vanish on its first
    /// Update. A generator that can still be collected keeps its bubble.
    /// </summary>
    private void OnCollect() => _animationPlay = Layout is not null && !generator.CanCollect();

    private void GeneratorClick() => EventCollectClick?.Invoke(generator.BuildingId, true);
}

public sealed class GeneratorLayout : BubbleLayout
{
    public required Button ItemButton { get; init; }
    public required Slider[] Progress { get; init; }
    public required Image ItemIcon { get; init; }
    public required Label ItemCountText { get; init; }
}
