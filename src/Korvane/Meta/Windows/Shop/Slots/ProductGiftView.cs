/*
 * Shows a free gift in its slot and hands it over on a tap. No event announces that the gift is
 * ready, so Update polls it each frame and redraws the whole slot only when its readiness changes.
 * In between, only the countdown is written.
 */
namespace Korvane.Meta.Windows.Shop;

public sealed class ProductGiftLayout : ProductBaseLayout
{
    public required IReadOnlyList<Label> Title { get; init; }
    public required IReadOnlyList<Label> Count { get; init; }
    public required Label Timer { get; init; }
}

/// <summary>A free gift: what it holds while it is ready, and otherwise the time until it is.</summary>
public sealed class ProductGiftView(ProductGiftLayout layout, UserGiftProduct gift) : ProductBaseView
{
    private readonly Readout _timer = Readout.TimeLeft(layout.Timer);
    private bool _isCooldown;

    public override void Init() => UpdateView();

    public override void Update(float dt)
    {
        // The field holds the opposite of HasComplete as last drawn, so equal values mean a
        // change: true and true is a gift that has just become ready.
        if (_isCooldown == gift.HasComplete)
            UpdateView();
        else if (_isCooldown)
            _timer.Show(gift.TimeToComplete);
    }

    public override void BuyProduct()
    {
        if (gift.HasComplete)
            gift.Buy(OnBuyProductComplete);
    }

    private static void OnBuyProductComplete(bool result)
    {
        LoaderRequest.Hide();
        WarningWindow.Tell(result ? "code_ui_text_gift_successful" : "code_ui_text_gift_not_successful");
    }

    private void UpdateView()
    {
        _isCooldown = !gift.HasComplete;
        layout.Button.Interactable = !_isCooldown;
        if (_isCooldown)
            _timer.Show(gift.TimeToComplete);
        else
            FillData();
    }

    private void FillData()
    {
        layout.Title.SetText(gift.Visual.Name);
        // Only the first item is shown; with none, the count and pictures stay as they were.
        if (gift.Items is not [var first, ..])
            return;

        layout.Count.SetText(first.Value.ToString());
        if (ProductLooks.FindItem(first.Id)?.Icons is { } icons)
            layout.Icon.SetSprite(icons.IconGiftReward);
    }
}
