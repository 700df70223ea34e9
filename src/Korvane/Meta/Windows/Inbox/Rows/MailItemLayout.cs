namespace Korvane.Meta.Windows.Inbox;

/// <summary>The four looks of a row, of which one shows at a time.</summary>
public sealed class MailItemLayout : Behaviour
{
    public required MailItemStateLayout NormalLayout { get; init; }
    public required MailItemStateLayout OpenedLayout { get; init; }
    public required MailItemStateLayout GiftNormalLayout { get; init; }
    public required MailItemStateLayout GiftOpenedLayout { get; init; }
}

public sealed class MailItemStateLayout : Behaviour
{
    public required Button Button { get; init; }
    public required Label Time { get; init; }
    public required Label Title { get; init; }
    public required HierarchyToggle SelectToggle { get; init; }

    /// <summary>The gift mark.</summary>
    public SceneObject? Icon { get; init; }
}
