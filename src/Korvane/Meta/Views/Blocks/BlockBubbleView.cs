namespace Korvane.Meta.Views;

/// <summary>Marks the next block to unlock, and tells whether the player's level allows it yet.</summary>
public sealed class BlockBubbleView(SceneObject parent, BlockView blockView)
    : StateBubbleView<BlockBubbleLayout>(parent, ResourcesList.UiBlockBubblePrefab)
{
    /// <summary>Of the flag that marks a locked block, in world units.</summary>
    public const float FlagHeight = 7;

    public override void Init()
    {
        base.Init();
        Layout?.Hide();
    }

    public override void UpdatePosition() => Layout?.Follow(blockView.GetPosition() + Vector3.Up * FlagHeight);

    protected override BubbleStateLayout? ChooseState(BlockBubbleLayout layout) => blockView.UserBlock switch
    {
        { State: not UserBlockState.locked } => null,
        var block when block.IsAvailable() => layout.Empty,
        var block when block.IsRequirementBlockUnlocked() => layout.Unavailable,
        _ => null,
    };
}

public sealed class BlockBubbleLayout : BubbleLayout
{
    public required BubbleStateLayout Empty { get; init; }
    public required BubbleStateLayout Unavailable { get; init; }

    public void Hide()
    {
        Empty.SetActive(false);
        Unavailable.SetActive(false);
    }
}
