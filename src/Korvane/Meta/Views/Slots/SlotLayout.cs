namespace Korvane.Meta.Views;

/// <summary>What a slot's model was taken from its pool for.</summary>
public sealed class SlotLayout : Behaviour
{
    public UserSlotState State { get; set; } = UserSlotState.none;

    /// <summary>The key of that pool.</summary>
    public string SlotPath { get; set; } = "";

    public int SlotId { get; set; }
}
