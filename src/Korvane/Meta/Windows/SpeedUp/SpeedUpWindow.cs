/*
 * Shows how far a timer has come and lets the player shorten it with a booster, or finish it for
 * gems or for free. Each frame OnUpdate redraws the progress and price, and closes the window once
 * the timer is ready. A booster that covers the remaining time takes the same completing path as a
 * purchase, which ends at the HUD, while a smaller one sends a request and leaves the window open.
 */
namespace Korvane.Meta.Windows.SpeedUp;

/// <summary>Shortens a timer with boosters, or ends it for gems. Its argument is the <see cref="ITiming"/>.</summary>
public sealed class SpeedUpWindow : BoundWindow<SpeedUpLayout>
{
    private const float ProgressEasing = 0.5f;

    private readonly List<BoosterItemView> _boosters = [];
    private readonly UserItem _currencyHard = UserItemsService.Instance[StaticItems.CurrencyHard];
    private ITiming? _timing;
    private ItemsPlateView? _itemsPlateView;
    /// <summary>
    /// The price and gem balance last drawn; null makes the first draw happen.
    /// </summary>
    private (int Price, int Held)? _shownPrice;

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.CloseButton, Close),
        (Layout.CloseBack, Close),
        (Layout.PaidButton, OnFinishNow),
        (Layout.FreeButton, OnFinishForFree),
    ];

    private ITiming Timing => _timing ?? throw new InvalidOperationException("The window was given no timer.");

    private Readout TimeLeft => field ??= Readout.TimeLeft(Layout.TimeValue);

    private ItemsPlateView ItemsPlate => _itemsPlateView ??= new(Layout.ItemsPlateLayout);

    protected override string GetPrefabPath() => ResourcesList.UiSpeedUpWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // An argument of another type becomes null here and throws only when Timing is first read.
        _timing = args[0] as ITiming;
        ItemsPlate.Init();
        ShowBoostsView();
    }

    protected override void OnShow()
    {
        // Without easing, so the bar opens at its true place and does not slide there from an old
        // value.
        UpdateProgress(withLerp: false);
        base.OnShow();
    }

    protected override void OnUpdate(float dt)
    {
        var isReady = Timing.IsTimingReady();
        UpdateProgress(withLerp: true);
        ItemsPlate.Update(dt);
        // Closing comes last, so that the rest of the update never works on a closed window.
        if (isReady)
            Close();
    }

    protected override void OnCleanup()
    {
        foreach (var booster in _boosters)
            booster.Cleanup();
        ItemsPlate.Cleanup();
    }

    private static void OnCloseToHud() => WindowsService.Instance.CloseToHud();

    private void ShowBoostsView()
    {
        foreach (var booster in StaticDataService.Instance.BoostersService.Boosters.Values.OrderBy(booster => booster.Value))
        {
            // A booster for which the player has no item entry gets no card.
            if (UserItemsService.Instance.ItemForType(booster.ItemId) is not { } item)
                continue;

            var card = new BoosterItemView(item, Layout.BoostContainer);
            card.Init();
            card.Layout.Button.Clicked += () => ApplyBooster(item);
            _boosters.Add(card);
        }
    }

    private void UpdateProgress(bool withLerp)
    {
        // These values stand for a finished timer: a full bar and a price of 0, which shows the
        // free container.
        var progress = 1f;
        var price = 0;
        var isRunning = !Timing.IsTimingReady();
        if (isRunning)
        {
            var left = Timing.GetTimeLeft();
            // With 30 left of 120 the target is 1 - 0.25 = 0.75. The cast keeps the division from
            // dropping the fraction.
            var target = 1 - (float)left / Timing.GetTimingDuration();
            // The bar moves part of the way each frame, by a share that depends on the frame time;
            // a step of 1 jumps to the target.
            var step = withLerp ? Maths.ShareOfWay(ProgressEasing, Frame.DeltaTime) : 1;
            progress = Maths.Lerp(Layout.PaidProgress.Value, target, step);
            price = Utils.GetFinishNowCost(left);
            TimeLeft.Show(left);
            ShowPrice(price);
        }

        Layout.PaidProgress.Value = Layout.FreeProgress.Value = progress;
        Layout.FreeContainer.Active = price <= 0;
        Layout.PaidContainer.Active = price > 0;
        Layout.Time.Active = isRunning;
    }

    private void ShowPrice(int price)
    {
        // This runs every frame, so the button is rebuilt only when the price or the gems held
        // have changed.
        if (_shownPrice == (price, _currencyHard.Value))
            return;

        _shownPrice = (price, _currencyHard.Value);
        Layout.ButtonBuyLayout.ShowRequirements(_currencyHard, price);
    }

    private void IsEnabled(bool enabled)
    {
        EnableButtons(enabled);
        foreach (var booster in _boosters)
            booster.Layout.Button.Enabled = enabled;
    }

    private void ApplyBooster(UserItem booster)
    {
        if (!booster.CheckPrice(1))
            return;

        // A booster worth 300 finishes a timer with 200 or exactly 300 left; with 400 left it only
        // shortens it, through the request below.
        if (StaticDataService.Instance.BoostersService.Boosters[booster.Type].Value >= Timing.GetTimeLeft())
        {
            SpeedUpAndComplete(booster.Type, 1);
            return;
        }

        LoaderRequest.Show();
        // The buttons stay off until the answer comes, so that a second tap cannot send another
        // request meanwhile.
        IsEnabled(false);
        Timing.SpeedUp(booster.Type, () =>
        {
            // The timer may have run out, and closed the window, while the request was on its way.
            LoaderRequest.Hide();
            if (IsOpen)
                IsEnabled(true);
        });
    }

    private void OnFinishNow()
    {
        // The price is worked out again at the tap, since the time left has gone on falling since
        // the last draw.
        var price = Utils.GetFinishNowCost(Timing.GetTimeLeft());
        if (_currencyHard.CheckPrice(price))
            SpeedUpAndComplete(StaticItems.CurrencyHard, price);
    }

    private void OnFinishForFree() => SpeedUpAndComplete(StaticItems.CurrencyHard, 0);

    private void SpeedUpAndComplete(string itemId, int cost)
    {
        // The effect is for towers only, and is skipped when there is no main camera.
        if (Timing is UserTowerParameters tower && Camera.Main is not null)
            UiEffectsService.Instance.TowerUpgradeComplete(tower.Id, tower.Position);
        Timing.SpeedUpAndComplete(itemId, cost);
        OnCloseToHud();
    }
}
