/*
 * Builds one group of the shop's strip from pooled columns and product slots. Place finds the
 * product behind each entry and packs the slots by size, Update passes the frame time on to them,
 * and Cleanup gives everything up again. GetFirstProduct throws on an empty group, so Active has
 * to be checked first.
 */
namespace Korvane.Meta.Windows.Shop;

/// <summary>A run of columns in the shop's strip. A column holds one big slot or up to two small ones.</summary>
public sealed class ProductGroupView(string group, RowLayout horizontalLayout)
{
    /// <summary>
    /// How many slots of a size fill one column; Place throws for a size that is missing here.
    /// </summary>
    private static readonly Dictionary<ProductSizeType, int> _countBySizeType = new()
    {
        [ProductSizeType.Big] = 1,
        [ProductSizeType.Small] = 2,
    };

    private readonly List<ProductView> _products = [];
    private readonly List<UiObject> _columns = [];

    public string Group => group;

    public string Name => LocalizationService.StringWithKey($"ui_text_group_{group.ToLowerInvariant()}");

    public bool Active => _products.Count > 0;

    public ProductView GetFirstProduct() => _products[0];

    public IReadOnlyList<ProductView> GetProducts() => _products;

    /// <summary>Adds a slot for each entry whose product the player can see.</summary>
    public void Place(IEnumerable<ShopProductParametersBase> entries)
    {
        // The filled share of the last column. Small, small, big, small gives 0.5, 1, then 2,
        // which opens a column at 1, then 1.5, which opens another at 0.5: three columns.
        var fill = 0f;
        foreach (var entry in entries)
        {
            var product = UserProductService.Instance.Products.Find(entry.GetPurchaseId());
            // Skipped before the fill is counted, so a hidden product leaves no gap.
            if (product is not { Disabled: false, Visual.Visual: { } looks })
                continue;

            var share = 1f / _countBySizeType[looks.SizeType];
            fill += share;
            if (_columns.Count == 0 || fill > 1)
            {
                var column = ResourceManager.PoolOf(ResourcesList.SlotsVerticalContainerPrefab).Take(horizontalLayout.Owner);
                _columns.Add((UiObject)column);
                fill = share;
            }

            var slot = ProductView.Create(product, _columns[^1], showPrice: true, enable: true);
            slot.Init();
            _products.Add(slot);
        }
    }

    public void Update(float dt)
    {
        foreach (var slot in _products)
            slot.Update(dt);
    }

    public void Cleanup()
    {
        // Slots go first, because they sit inside the columns that are released next.
        foreach (var slot in _products)
            slot.Cleanup();
        foreach (var column in _columns)
            ResourceManager.Release(column);
        _products.Clear();
        _columns.Clear();
    }
}
