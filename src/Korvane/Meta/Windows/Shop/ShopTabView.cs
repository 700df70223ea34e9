/*
 * Shows one tab of the shop and lights it by the strip's scroll position. A click changes nothing
 * here: it raises EventTabClick, and ShopTabsView then picks the lit tab and locks them all while
 * the strip moves.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>A tab's lit and unlit looks, each a button of its own.</summary>
public sealed class ShopTabLayout : Behaviour
{
    public required Button OnButton { get; init; }
    public required Button OffButton { get; init; }
    public required Label OnText { get; init; }
    public required Label OffText { get; init; }
}

/// <summary>A tab that is lit while the strip's position lies between its borders.</summary>
public sealed class ShopTabView(string name, ScrollView scrollRect, SceneObject parent) : IView<ShopTabLayout>
{
    public event Action<ShopTabView>? EventTabClick;

    /// <summary>
    /// Taken from the pool on construction and released in Cleanup, after which the view must not
    /// be used.
    /// </summary>
    public ShopTabLayout Layout { get; } = ResourceManager.PoolOf(ResourcesList.UiShopTab).Take<ShopTabLayout>(parent);

    public required float MinBorder { get; init; }

    public required float MaxBorder { get; init; }

    public bool Active
    {
        get;
        set
        {
            field = value;
            Layout.OnButton.Owner.Active = value;
            Layout.OffButton.Owner.Active = !value;
        }
    }

    /// <summary>A locked tab keeps its lighting and takes no taps.</summary>
    public bool Locked
    {
        get;
        set
        {
            field = value;
            Layout.OnButton.Enabled = !value;
            Layout.OffButton.Enabled = !value;
        }
    }

    public void Init()
    {
        Layout.OnText.Text = name;
        Layout.OffText.Text = name;
        UiLayouts.RebuildNow(Layout.Owner);
        Layout.OnButton.Clicked += OnButtonClick;
        Layout.OffButton.Clicked += OnButtonClick;
    }

    public void Update(float dt)
    {
        // A gliding strip passes over other tabs' ranges, which would otherwise light up in turn.
        if (Locked)
            return;

        var position = Thousandths(scrollRect.HorizontalPosition);
        // The upper border is left out, so neighbours that share one are never lit together: at
        // 0.5, a tab from 0.25 to 0.5 is unlit and the one starting at 0.5 is lit.
        Active = Thousandths(MinBorder) <= position && position < Thousandths(MaxBorder);
    }

    public void Cleanup()
    {
        // The layout returns to the pool, and its next user must not inherit these handlers.
        Layout.OnButton.Clicked -= OnButtonClick;
        Layout.OffButton.Clicked -= OnButtonClick;
        ResourceManager.Release(Layout.Owner);
    }

    /// <summary>
    /// Drops the finer digits, so a strip that stops a hair short of a border can still count as
    /// there: 0.2503 and 0.2508 both give 250.
    /// </summary>
    private static int Thousandths(float position) => (int)(position * 1000);

    private void OnButtonClick() => EventTabClick?.Invoke(this);
}
