/*
 * Describes what stands at a place in the store, either a product read from JSON or a special
 * offer built from values. The first uses a single id for both of its roles, while an offer can
 * carry two. ShopService keys its products by GetId and sorts each group by Slot.
 */
namespace Korvane.Services.StaticData;

/// <summary>A place in the store. The product that fills it is found by its purchase id.</summary>
public abstract class ShopProductParametersBase(string group, int slot)
{
    protected ShopProductParametersBase(JsonObject json)
        : this(json.Reference("group"), json.GetValue<int>("slot")) { }

    public string Group { get; } = group;

    /// <summary>The position within the group.</summary>
    public int Slot { get; } = slot;

    /// <summary>
    /// Must be unique across products and offers together, because ShopService adds both to one
    /// dictionary.
    /// </summary>
    public abstract string GetId();

    public abstract string GetPurchaseId();
}

public sealed class ShopProductParameters(JsonObject json) : ShopProductParametersBase(json)
{
    private readonly string _id = json.Identifier("id");

    public static ShopProductParameters Parse(JsonObject json) => new(json);

    public override string GetId() => _id;

    public override string GetPurchaseId() => _id;
}

public sealed class ShopOfferProductParameters(string offerId, string purchaseId, string group, int slot)
    : ShopProductParametersBase(group, slot)
{
    private readonly string _offerId = offerId;
    private readonly string _purchaseId = purchaseId;

    /// <summary>
    /// ShopService passes the offer's id for both ids.
    /// </summary>
    public static ShopOfferProductParameters Create(string offerId, string purchaseId, string group, int slot) =>
        new(offerId, purchaseId, group, slot);

    public override string GetId() => _offerId;

    public override string GetPurchaseId() => _purchaseId;
}
