/*
 * Shows a helicopter to be built as a card with four ready-made looks, of which one is active. The
 * constructor takes the layout from the pool and fills it, and Init then starts listening to the
 * cost items and the buttons. A change in a cost item refills the looks and chooses among them
 * again, while a tap is passed on through EventHelicopterClick. Cleanup ends the listening and
 * returns the layout, so the card cannot be used after it.
 */
namespace Korvane.Views;

/// <summary>The card of a helicopter that the player does not own yet, with the blueprints gathered for it.</summary>
public sealed class HelicopterConstructionItemView : IHelicopterItem, IConstructionHelicopter
{
    /// <summary>Puts these cards after those of all owned helicopters.</summary>
    private const int OrderOffset = 100;

    private readonly HelicopterConstructionItemStateLayout[] _states;
    /// <summary>
    /// Built once in the constructor and walked by both Init and Cleanup, so every subscription
    /// meets its removal. Empty for a helicopter without cost parameters.
    /// </summary>
    private readonly List<UserItem> _costItems;

    public HelicopterConstructionItemView(HelicopterStaticParameters helicopter, SceneObject parent)
    {
        Helicopter = helicopter;
        Layout = ResourceManager.PoolOf(ResourcesList.UiHelicopterConstructionItem)
            .Take<HelicopterConstructionItemLayout>(parent);
        _states = [Layout.EnoughSelected, Layout.EnoughUnselected, Layout.NotEnoughSelected, Layout.NotEnoughUnselected];
        _costItems = helicopter.CostParameters?.Items.ConvertAll(cost => UserItemsService.Instance[cost.ItemId]) ?? [];
        RefreshView();
    }

    public event Action<IHelicopterItem>? EventHelicopterClick;

    public HelicopterConstructionItemLayout Layout { get; }

    public HelicopterStaticParameters Helicopter { get; }

    public bool Selected { get; private set; }

    public string Id => Helicopter.Id;

    public string Type => Helicopter.Type;

    /// <summary>
    /// A UiOrder of 3 gives 103, and a missing one gives 100. The cards stay behind the owned ones
    /// as long as the orders of those are below 100.
    /// </summary>
    public int VisualOrder => (Helicopter.VisualParameters?.UiOrder ?? 0) + OrderOffset;

    public string? VisualKey => Helicopter.VisualParameters?.VisualKey;

    public void Init()
    {
        foreach (var item in _costItems)
            item.EventUserItemUpdated += RefreshView;
        foreach (var state in _states)
            state.ActionButton.Clicked += OnClick;
    }

    public void Cleanup()
    {
        foreach (var item in _costItems)
            item.EventUserItemUpdated -= RefreshView;
        foreach (var state in _states)
            state.ActionButton.Clicked -= OnClick;
        // Comes after the handlers are removed, or taps on the pooled object's next card would
        // still reach this one.
        ResourceManager.Release(Layout.Owner);
    }

    public void RefreshView()
    {
        foreach (var state in _states)
            state.Refresh(Helicopter);
        // Chosen anew with the same selection, since a new amount can move the card between enough
        // and not enough.
        Show(Selected);
    }

    /// <summary>
    /// A helicopter without cost parameters counts as affordable.
    /// </summary>
    public bool CanConstruct() => Helicopter.CostParameters is not { } cost || Requirements.CheckCost(cost);

    public UserItem? GetCostItem() => _costItems.FirstOrDefault();

    public void Select() => Show(selected: true);

    public void Unselect() => Show(selected: false);

    /// <summary>Does nothing: what is not built never flies.</summary>
    public void Used() { }

    public void SetSiblingIndex(int order) => Layout.Owner.SiblingIndex = order;

    public UiObject GetGameObject() => Layout.RectTransform;

    private void Show(bool selected)
    {
        // Kept so that a later RefreshView can pass the same selection back in.
        Selected = selected;
        var shown = (CanConstruct(), selected) switch
        {
            (true, true) => Layout.EnoughSelected,
            (true, false) => Layout.EnoughUnselected,
            (false, true) => Layout.NotEnoughSelected,
            (false, false) => Layout.NotEnoughUnselected,
        };
        foreach (var state in _states)
            state.Owner.Active = state == shown;
    }

    private void OnClick() => EventHelicopterClick?.Invoke(this);
}
