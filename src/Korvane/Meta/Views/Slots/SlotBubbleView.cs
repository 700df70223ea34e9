/*
 * Chooses the bubble over a slot. SlotView calls RefreshView when a slot, the player's level or
 * the fog changes, and ChooseState answers from the current state, with null for no bubble.
 */
namespace Korvane.Meta.Views;

/// <summary>Invites the player to unlock a slot, or to build on it.</summary>
public sealed class SlotBubbleView(SceneObject parent, SlotView slotView)
    : StateBubbleView<SlotBubbleLayout>(parent, ResourcesList.UiSlotBubblePrefab)
{
    private const float Height = 0.4f;

    public override void Init()
    {
        base.Init();
        Layout?.Hide();
    }

    public override void UpdatePosition() => Layout?.FollowAndScale(slotView.UserSlot.Position + Vector3.Up * Height);

    /// <summary>
    /// The arms are tried from the top, so fog wins over the slot's state. A locked slot in a block
    /// that is not yet unlocked gives null.
    /// </summary>
    protected override BubbleStateLayout? ChooseState(SlotBubbleLayout layout) => slotView.UserSlot.State switch
    {
        _ when slotView.IsInFog => null,
        UserSlotState.unlocked => layout.Empty,
        UserSlotState.locked when slotView.UserBlock.State == UserBlockState.unlock && slotView.UserSlot.IsAvailable() =>
            layout.Locked,
        _ => null,
    };
}

public sealed class SlotBubbleLayout : BubbleLayout
{
    public required BubbleStateLayout Locked { get; init; }
    public required BubbleStateLayout Empty { get; init; }
    public required BubbleStateLayout Unavailable { get; init; }

    public void Hide()
    {
        Locked.SetActive(false);
        Empty.SetActive(false);
        Unavailable.SetActive(false);
    }
}
