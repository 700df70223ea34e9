namespace Korvane.Views;

public sealed class ConfirmLayout : Behaviour
{
    public required Button CloseBack { get; init; }
    public required Button CancelButton { get; init; }
    public required Button ConfirmButton { get; init; }
    public required IReadOnlyList<Label> ConfirmTittle { get; init; }
    public required Label TitleText { get; init; }

    /// <summary>The price block.</summary>
    public required SceneObject Item { get; init; }

    public required Image ItemIcon { get; init; }
    public required Label ItemValue { get; init; }
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
}

/// <summary>Asks the player to confirm one action, which may have a price. Show it, then call <see cref="Init"/>.</summary>
public sealed class ConfirmWindow : BoundWindow<ConfirmLayout>
{
    private ItemsPlateView? _itemsPlateView;

    /// <summary>Raised once the window has closed, so a handler may open another.</summary>
    public event Action? EventConfirmed;

    protected override (Button, Action)[] Bindings =>
        [(Layout.CancelButton, Close), (Layout.CloseBack, Close), (Layout.ConfirmButton, Confirm)];

    protected override bool HidesHud => false;

    private ItemsPlateView ItemsPlate => _itemsPlateView ??= new(Layout.ItemsPlateLayout);

    /// <summary>Opens the dialog with a question and "OK". A price brings the currency plate with it.</summary>
    public static ConfirmWindow Ask(
        string titleKey, UserItem? item = null, int value = 0, WindowShowType showType = WindowShowType.Default)
    {
        var window = WindowsService.Instance.ShowWindow<ConfirmWindow>(showType);
        var title = LocalizationService.StringWithKey(titleKey);
        var ok = LocalizationService.StringWithKey("ui_text_ok");
        window.Init(title, ok, item, value, showItems: item is not null);
        return window;
    }

    /// <summary>Both texts are already localised.</summary>
    public void Init(string title, string confirm, UserItem? item, int value, bool showItems)
    {
        Layout.TitleText.Text = title;
        Layout.ConfirmTittle.SetText(confirm);

        if (item is not null)
            ShowPrice(item, value);

        Layout.ItemsPlateLayout.Owner.Active = showItems;
    }

    public void ShowPrice(UserItem item, int value)
    {
        Layout.Item.Active = true;
        Layout.ItemValue.Text = value > 0 ? $"<b>{value}</b>" : LocalizationService.StringWithKey("shop_free");
        Layout.ItemIcon.ShowRequirementIcon(item);
        Layout.ItemIcon.Owner.Active = value > 0;
    }

    public void SetCancelEnable(bool enable)
    {
        Layout.CloseBack.Interactable = enable;
        Layout.CancelButton.Owner.Active = enable;
    }

    protected override string GetPrefabPath() => ResourcesList.UiConfirmWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        Layout.Item.Active = false;
        ItemsPlate.Init();
    }

    protected override void OnShow()
    {
        base.OnShow();
        SetCancelEnable(true);
    }

    protected override void OnUpdate(float dt) => ItemsPlate.Update(dt);

    protected override void OnCleanup() => ItemsPlate.Cleanup();

    private void Confirm()
    {
        Close();
        EventConfirmed?.Invoke();
    }
}
