/*
 * Opens tooltips from button clicks and takes care of them until they are gone. The Subscribe
 * methods bind a button to the matching Show method, which takes a layout from its pool, wraps it
 * in a view and passes it to Show, where it is placed and becomes the current one. Hiding has two
 * stages: HideCurrentTooltip tells the view to hide and forgets it, and the view raises
 * OnTooltipHided when it is done, which returns the layout to the pool. Update drives the views,
 * the hiding after a delay and the hiding at a touch.
 */
namespace Korvane.Services;

/// <summary>Shows one tooltip at a time beside the button that was tapped, until the next touch anywhere.</summary>
public sealed class TooltipsService(UiLayout layout) : Service<TooltipsService>
{
    /// <summary>
    /// Holds the views that are being hidden as well as the current one, since they still need
    /// updates until they report that they are hidden.
    /// </summary>
    private readonly List<TooltipView> _tooltips = [];
    /// <summary>
    /// Views that are finished wait here, because one may report it during its own update, and
    /// removing it from the list above at that moment would break the loop over it.
    /// </summary>
    private readonly List<TooltipView> _removedTooltips = [];
    /// <summary>
    /// The buttons that have a tooltip bound by this service, so that a second subscription
    /// replaces the first.
    /// </summary>
    private readonly HashSet<Button> _targets = [];
    private TooltipView? _currentTooltip;
    private float _currentTime;

    private static MetaVisualSettings Settings => GameApplication.Instance.GameSettings.MetaVisualSettings;

    public void SubscribeSimpleTooltip(Button button, string title, string description) =>
        Subscribe(button, target => ShowSimpleTooltip(target, title, description));

    public void SubscribeInfoTooltip(
        Button button, string title, string description, string enableText, string disableText, bool enable) =>
        Subscribe(button, target => ShowInfoTooltip(target, title, description, enableText, disableText, enable));

    public void SubscribeTaskTooltip(Button button, bool showProgress) =>
        Subscribe(button, target => ShowTaskTooltip(target, showProgress));

    /// <summary>Binds the button to the rewards to expect at a difficulty.</summary>
    public void SubscribeTaskTooltip(Button button, int difficulty) =>
        Subscribe(button, target => ShowPrebattleResultsTooltip(target, difficulty));

    public void SubscribeAbilityTooltip(Button button, string abilityId, PerkSlotParameters perkSlot) =>
        Subscribe(button, target => ShowAbilityTooltip(target, abilityId, perkSlot));

    /// <summary>Removes every listener of the button, not only the tooltip's.</summary>
    public void UnsubscribeTooltip(Button button)
    {
        // Clearing the listeners and forgetting the button belong together: a button left in the
        // set would lose its other listeners at the next subscription.
        button.ClearListeners();
        _targets.Remove(button);
    }

    public void ShowSimpleTooltip(UiObject target, string title, string description) =>
        Show(target, new SimpleTooltipView(Take<SimpleTooltipLayout>(ResourcesList.UiSimpleTooltip), title, description));

    public void ShowInfoTooltip(
        UiObject target, string title, string description, string enableText, string disableText, bool enable) =>
        Show(target, new InfoTooltipView(
            Take<InfoTooltipLayout>(ResourcesList.UiInfoTooltip), title, description, enableText, disableText, enable));

    public void ShowTaskTooltip(UiObject target, bool showProgress) =>
        Show(target, new TaskTooltipView(Take<TaskTooltipLayout>(ResourcesList.UiTaskTooltip), showProgress));

    public void ShowAbilityTooltip(UiObject target, string abilityId, PerkSlotParameters perkSlot) =>
        Show(target, new AbilityTooltipView(Take<AbilityTooltipLayout>(ResourcesList.UiAbilityTooltip), abilityId, perkSlot));

    public void ShowPrebattleResultsTooltip(UiObject target, int difficulty) =>
        Show(target, new PrebattleResultsTooltipView(
            Take<PrebattleResultsTooltipLayout>(ResourcesList.UiPrebattleResultsTooltip), difficulty));

    public void HideCurrentTooltip()
    {
        // Only starts the hiding; the view stays in the list until it raises OnTooltipHided.
        // Forgetting it at once means a second call does nothing.
        _currentTooltip?.Show(false);
        _currentTooltip = null;
    }

    public void Update(float dt)
    {
        if (_currentTooltip is { CanHideAfterDelay: true })
        {
            // The countdown starts at TooltipShowDelay, and the tooltip hides at the first update
            // that finds it used up, not in the one that uses it up. Views that cannot hide after
            // a delay stay until a touch or another tooltip.
            if (_currentTime > 0)
                _currentTime -= dt;
            else
                HideCurrentTooltip();
        }

        foreach (var tooltip in _tooltips)
            tooltip.Update(dt);
        foreach (var tooltip in _removedTooltips)
            _tooltips.Remove(tooltip);
        _removedTooltips.Clear();

        if (TouchService.Instance.GetBeginTouch(out _))
            HideCurrentTooltip();
    }

    protected override bool InitImpl()
    {
        // It stands where its button was.
        Screen.Resized += HideCurrentTooltip;
        return true;
    }

    /// <summary>
    /// Without this the screen would go on calling a service that has been torn down.
    /// </summary>
    protected override void TearDownImpl() => Screen.Resized -= HideCurrentTooltip;

    private void Subscribe(Button button, Action<UiObject> show)
    {
        // Add returns false for a button that is already bound. Its listeners are then cleared, or
        // one click would open the old tooltip and the new one. A first subscription leaves other
        // listeners alone.
        if (!_targets.Add(button))
            button.ClearListeners();
        button.Clicked += () => show(button.Element);
    }

    private T Take<T>(string path) where T : TooltipLayout => ResourceManager.PoolOf(path).Take<T>(layout.TooltipsContainer);

    private void Show(UiObject target, TooltipView tooltip)
    {
        UiLayouts.RebuildNow(tooltip.Layout.Owner);
        // Must come before the new view is stored as the current one, or the old one would be
        // forgotten without being told to hide.
        HideCurrentTooltip();
        tooltip.Init();
        Place(tooltip.Layout.Element, target);

        // The handler is attached before the view is shown, so that no report of hiding can be
        // missed and the layout gets back to its pool.
        tooltip.OnTooltipHided += OnTooltipHided;
        _tooltips.Add(tooltip);
        _currentTooltip = tooltip;
        _currentTime = Settings.TooltipShowDelay;
        tooltip.Show(true);
    }

    /// <summary>Centres the panel above the target, or else below it, and keeps it off the screen's edges.</summary>
    private void Place(UiObject panel, UiObject target)
    {
        // Half the panel plus the margin, scaled to screen pixels and applied in both directions.
        // A panel of 400 by 200 with an offset of 10 and a scale of 2 reaches 220 across and 120
        // up or down.
        var reach = panel.ScreenRect.Size / 2 + new Vector2(Settings.TooltipHorizontalOffset * layout.CanvasScaler.ScaleFactor);
        var (min, max) = (Screen.SafeArea.Min + reach, Screen.SafeArea.Max - reach);
        var center = target.ScreenRect.Center;
        // Heights grow upwards. With that reach and a safe area ending at 1080, the centre may be
        // at most 960 high: a target at 900 would need 1020, so the panel goes below, to 780.
        var y = center.Y + reach.Y <= max.Y ? center.Y + reach.Y : center.Y - reach.Y;
        // Moves the panel inwards where the target is near an edge: with a safe area starting at 0
        // and a reach of 220, a target at 50 gives a centre of 220.
        panel.Position = new(Maths.Clamp(center.X, min.X, max.X), Maths.Clamp(y, min.Y, max.Y), 0);
    }

    private void OnTooltipHided(TooltipView tooltip)
    {
        // Detached first, so that another report from this view cannot release its layout twice.
        // The view is cleaned up before the layout goes back to the pool, where the next tooltip
        // may take it.
        tooltip.OnTooltipHided -= OnTooltipHided;
        tooltip.Cleanup();
        ResourceManager.Release(tooltip.Layout.Owner);
        _removedTooltips.Add(tooltip);
    }
}
