namespace Korvane.Services.UserData;

/// <summary>A place for one consumable to take into battle.</summary>
public sealed class UserConsumablesSlot(ConsumablesSlotParameters staticData)
{
    public string SlotId => staticData.SlotId;

    public ConsumablesSlotParameters StaticData => staticData;

    public bool IsLocked { get; set; } = true;

    public string? ItemId { get; set; }

    public void UpdateData(UserConsumableSlotParameters parameters) => ItemId = parameters.ItemId;
}

/// <summary>An open slot as the player state lists it.</summary>
public sealed record UserConsumableSlotParameters(string? SlotId, string? ItemId)
{
    public static UserConsumableSlotParameters Parse(JsonObject json) =>
        new(json.GetValue<string>("slot_id"), json.GetValue<string>("item_id"));
}
