/*
 * Holds the controls of the mail window, which MailWindow fills with rows and MailsActionsView
 * uses for selection.
 */
namespace Korvane.Meta.Windows.Inbox;

public sealed class MailsLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    /// <summary>
    /// Its owner is the parent of the rows, and their sibling index sets their order.
    /// </summary>
    public required ColumnLayout MailLayoutGroup { get; init; }

    /// <summary>Selects all.</summary>
    public required HierarchyToggle SelectToggle { get; init; }

    public required MailsActionsLayout ActionPanel { get; init; }
}

public sealed class MailsActionsLayout : Behaviour
{
    public required Label Counter { get; init; }
    public required Button DeleteButton { get; init; }
    public required Button MarkAsReadButton { get; init; }

    /// <summary>Has the states "Show", "Open", "Hide" and "Hidden".</summary>
    public required Animator Animator { get; init; }
}
