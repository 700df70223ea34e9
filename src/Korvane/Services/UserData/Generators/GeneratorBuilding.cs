/*
 * Implements the generator whose output waits in a store until the player takes it. PeriodComplete
 * adds finished periods up to the pool, UpdateData takes over the server's amount, and both go
 * through ItemValue, so listeners hear of each real change. Collect acts ahead of the server and
 * holds Locked until a request succeeds.
 */
namespace Korvane.Services.UserData;

/// <summary>Fills a store of its own, which the player collects.</summary>
public sealed class GeneratorBuilding(int generatorId, GeneratorParameters parameters, JsonObject entry)
    : PeriodicGenerator(generatorId, parameters, entry)
{
    /// <summary>
    /// Field initialisers run before the base constructor, so the amount is in place should that
    /// constructor read ItemValue.
    /// </summary>
    private int _value = entry.GetValue<int>("item_value");

    public override int ItemValue
    {
        get => _value;
        set
        {
            if (_value == value)
                return;

            _value = value;
            RaiseValueChanged();
        }
    }

    public override int Capacity => Rates.Pool;

    public override bool CanCollect() => ItemValue >= Rates.Border;

    public override bool ShowCollectProgress() => true;

    public override int GetCollectedValue()
    {
        // The player's stock limits what can be taken: with 50 in the store and a stock of 480 out
        // of 500, 20 are collected and 30 stay. Without such an item only the store's amount
        // counts.
        var room = UserItemsService.Instance.ItemForType(ItemType) is { } item ? item.MaxValue - item.Value : ItemValue;
        return ItemValue < 0 ? 0 : Math.Min(ItemValue, room);
    }

    /// <summary>Empties the store at once, and puts the amount back should the request fail.</summary>
    public override void Collect(Action<INetworkResponse>? callback = null)
    {
        // A second call while a request is open does nothing, and its callback is not called.
        if (Locked)
            return;

        Locked = true;
        // Fixed now, because the store and the stock may both change before the answer comes.
        var predicted = GetCollectedValue();
        ItemValue -= predicted;
        RaiseCollect();
        NetworkService.Instance.CollectGenerator(GeneratorId, response =>
        {
            if (response.Error == ErrorType.Ok)
            {
                Locked = false;
                callback?.Invoke(response);
            }
            else
            {
                // A resend can fail again, and must not put it back a second time.
                ItemValue += predicted;
                predicted = 0;
            }

            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
    }

    public override void UpdateData(JsonObject nodeObject)
    {
        ItemValue = nodeObject.Optional<int>("item_value") ?? ItemValue;
        base.UpdateData(nodeObject);
    }

    protected override void OnUserLevelUp()
    {
        base.OnUserLevelUp();
        // The amount has not changed, so the setter would stay silent; listeners still need to
        // read the generator again.
        RaiseValueChanged();
    }

    protected override void PeriodComplete(int count) => ItemValue = Math.Min(Capacity, AmountAfter(count));
}
