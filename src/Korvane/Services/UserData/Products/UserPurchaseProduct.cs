/*
 * Models a shop product that is paid for with the player's items, and reports when its price
 * should be checked again. Only a virtual product is ready to pay, follows item updates and has a
 * type that UserProductService agrees to buy. After a successful purchase the service passes the
 * answer to RewardsParameters.UpdateItems before it runs the buyer's callback.
 */
namespace Korvane.Services.UserData;

public sealed class UserPurchaseProduct : UserBaseProduct
{
    public UserPurchaseProduct(JsonObject json) : base(json)
    {
        Cost = json.Record("cost", ProductItemParameters.Parse);
        Rewards = json.Record("rewards", rewards => new RewardsParameters(rewards));
        PurchaseType = json.GetEnum<PurchaseTypes>("type");
        if (PurchaseType == PurchaseTypes.Virtual)
        {
            ReadyToPay = true;
            // The items service holds this handler until Cleanup, which UserProductService calls
            // before it replaces or clears the record.
            UserItemsService.Instance.EventUserItemsUpdated += OnItemsUpdated;
        }
    }

    /// <summary>Raised whenever the player's items are updated, so that a price can be checked again.</summary>
    public event Action<UserPurchaseProduct>? OnUpdateProduct;

    public enum PurchaseTypes
    {
        Virtual = 1,
    }

    public ProductItemParameters? Cost { get; }

    public RewardsParameters? Rewards { get; }

    public PurchaseTypes PurchaseType { get; }

    /// <summary>
    /// A missing cost counts as free, and the exact amount is enough: at a cost of 50, holding 50
    /// passes and 49 does not.
    /// </summary>
    public bool AvailableToPurchase =>
        PurchaseType == PurchaseTypes.Virtual && (Cost is null || UserItemsService.Instance.AmountOf(Cost.Id) >= Cost.Value);

    public override UserProductTypes GetProductType() =>
        PurchaseType == PurchaseTypes.Virtual ? UserProductTypes.VirtualPurchase : UserProductTypes.Unknown;

    public bool CheckItemInDrop(string itemId) =>
        Rewards is { DropId.Length: > 0 }
        && ItemDropTreesService.Instance.DropForId(Rewards.DropId, out var tree)
        && tree.CanDropItem(itemId);

    public bool CheckItemInList(string itemId) => Rewards?.Items.Exists(item => item.Id == itemId) ?? false;

    public override void Cleanup()
    {
        base.Cleanup();
        // A product of another type never subscribed, and removing an absent handler does nothing.
        UserItemsService.Current?.EventUserItemsUpdated -= OnItemsUpdated;
    }

    private void OnItemsUpdated() => OnUpdateProduct?.Invoke(this);

    public sealed class RewardsParameters(JsonObject json)
    {
        public enum Types
        {
            /// <summary>A fixed list of items.</summary>
            Item,

            /// <summary>The server rolls a drop tree.</summary>
            Drop,
        }

        public Types Type { get; } = json.GetEnum<Types>("type");

        public string DropId { get; } = json.Reference("drop_id");

        /// <summary>For a drop, what the latest purchase gave.</summary>
        public List<ProductItemParameters> Items { get; } = [.. json.Records("items", ProductItemParameters.Parse)];

        public void UpdateItems(JsonObject answer)
        {
            // A fixed list stays as configured; only a drop takes its items from the answer.
            if (Type != Types.Drop)
                return;

            Items.Clear();
            Items.AddRange(ProductItemParameters.ParseCounts(answer["reward"]));
        }
    }
}
