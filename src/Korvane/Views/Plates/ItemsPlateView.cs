/*
 * Keeps the plate in step with the player's items, whose update events each take their own path.
 * Coins go through the predictor, which reports to OnUpdateSoft, and from there to a counter; gems
 * go straight to their counter; fuel redraws its gauge. Init fetches the items and subscribes,
 * Update moves the prediction and the counting on, and Cleanup removes the handlers again.
 */
using Korvane.Meta.Windows.Shop;

namespace Korvane.Views;

/// <summary>The player's fuel, coins and gems, each a way into the shop.</summary>
public sealed class ItemsPlateView(ItemsPlateLayout layout) : IView<ItemsPlateLayout>
{
    private readonly PredictValueUpdater _predictSoftUpdater = new(UiEvents.PredictSoft, UiEvents.PredictSoftProgress);
    private UserItem? _currencySoftItem;
    private UserItem? _currencyHardItem;
    private ItemCounter? _coins;
    private ItemCounter? _gems;
    private UserItem? _fuel;

    public ItemsPlateLayout Layout => layout;

    public void Init()
    {
        _predictSoftUpdater.Init();
        // Set before the first amount is handed over below, so that whatever the predictor reports
        // has a receiver.
        _predictSoftUpdater.OnUpdateValue = OnUpdateSoft;

        _currencySoftItem = UserItemsService.Instance[StaticItems.CurrencySoft];
        _currencySoftItem.EventUserItemUpdated += CurrencySoftItemUpdated;
        // The counter must exist before the update that follows, because OnUpdateSoft skips a null
        // counter and the amount would be lost.
        _coins = new(_currencySoftItem, layout.Owner, layout.CoinsValueText, layout.CoinsSlider);
        CurrencySoftItemUpdated();

        _currencyHardItem = UserItemsService.Instance[StaticItems.CurrencyHard];
        _currencyHardItem.EventUserItemUpdated += CurrencyHardItemUpdated;
        _gems = new(_currencyHardItem, layout.Owner, layout.GoldValueText);
        CurrencyHardItemUpdated();

        // The player may have no fuel item; then nothing is subscribed, and RefreshFuel returns
        // without drawing.
        _fuel = UserItemsService.Instance.ItemForType(StaticItems.Fuel);
        _fuel?.EventUserItemUpdated += FuelItemUpdated;
        FuelItemUpdated();

        layout.FuelButton?.Clicked += OnFuelButtonClick;
        layout.CoinsButton.Clicked += OnCoinsButtonClick;
        layout.GoldButton.Clicked += OnGoldButtonClick;
        // Comes after the three items are fetched, because it passes those fields to the tooltips.
        SubscribeTooltip();
    }

    public void Update(float dt)
    {
        _predictSoftUpdater.Update(dt);
        _coins?.Update(dt);
        _gems?.Update(dt);
    }

    public void Cleanup()
    {
        _currencySoftItem?.EventUserItemUpdated -= CurrencySoftItemUpdated;
        _currencyHardItem?.EventUserItemUpdated -= CurrencyHardItemUpdated;
        _fuel?.EventUserItemUpdated -= FuelItemUpdated;
        layout.FuelButton?.Clicked -= OnFuelButtonClick;
        layout.CoinsButton.Clicked -= OnCoinsButtonClick;
        layout.GoldButton.Clicked -= OnGoldButtonClick;
        _predictSoftUpdater.Cleanup();
        UnsubscribeTooltip();
    }

    /// <summary>The icons go on showing their tooltips.</summary>
    public void SetEnabled(bool value)
    {
        layout.FuelButton?.Enabled = value;
        layout.CoinsButton.Enabled = value;
        layout.GoldButton.Enabled = value;
    }

    public void ActiveButtons(bool active)
    {
        layout.FuelButton?.Interactable = active;
        layout.CoinsButton.Interactable = active;
        layout.GoldButton.Interactable = active;
    }

    /// <summary>Despite the name, true shows the fuel.</summary>
    public void HideFuel(bool show) => layout.FuelLayout?.Owner.Active = show;

    public void SubscribeTooltip()
    {
        var tooltips = TooltipsService.Instance;
        tooltips.SubscribeItemTooltip(layout.FuelIconButton, _fuel);
        tooltips.SubscribeItemTooltip(layout.CoinsIconButton, _currencySoftItem);
        tooltips.SubscribeItemTooltip(layout.GoldIconButton, _currencyHardItem);
    }

    /// <summary>
    /// Goes through Current and not Instance, so that a cleanup without a tooltip service does
    /// nothing.
    /// </summary>
    public void UnsubscribeTooltip() =>
        TooltipsService.Current?.UnsubscribeTooltips(layout.FuelIconButton, layout.CoinsIconButton, layout.GoldIconButton);

    private static void OpenShopOn(string itemType)
    {
        var windows = WindowsService.Instance;
        // A shop that ReturnTo finds is used again; a new one is shown only when there is none.
        var shop = windows.ReturnTo<ShopWindow>() ?? windows.ShowWindow<ShopWindow>(WindowShowType.HidePreview);
        shop.SelectProductForItem(itemType, false);
    }

    private static void OnFuelButtonClick() => OpenShopOn(StaticItems.Fuel);

    private static void OnCoinsButtonClick() => OpenShopOn(StaticItems.CurrencySoft);

    private static void OnGoldButtonClick() => OpenShopOn(StaticItems.CurrencyHard);

    private void CurrencySoftItemUpdated() => _predictSoftUpdater.UpdateRealValue(_currencySoftItem?.Value ?? 0);

    private void CurrencyHardItemUpdated() => _gems?.CountTo(_currencyHardItem?.Value ?? 0);

    private void FuelItemUpdated() => layout.FuelLayout?.RefreshFuel();

    private void OnUpdateSoft(float value)
    {
        // A predicted amount appears at once and counts as seen, while a real one climbs from what
        // the player last saw. With 100 seen, a predicted 150 shows directly, a real 150 is
        // counted up to, and a real 80 shows at once.
        if (_predictSoftUpdater.IsPredicting)
            _coins?.Show(value);
        else
            _coins?.CountTo(value);
    }
}
