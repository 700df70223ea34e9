/*
 * Lists the messages that IsListed accepts, one row each. OnShow subscribes to MailService, brings
 * the rows in line with its messages and sorts them. Rows redraw themselves when their message
 * changes, so the update handler here only removes those no longer listed. MailsActionsView holds
 * the selection and learns of rows through its Add and Remove.
 */
namespace Korvane.Meta.Windows.Inbox;

/// <summary>The player's messages, newest first.</summary>
public sealed class MailWindow : BoundWindow<MailsLayout>
{
    // In the order of their creation, which decides between messages of the same second.
    private readonly OrderedDictionary<Mail, IMailItemView> _views = [];

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, OnClose)];

    private MailsActionsView Actions => field ??= new(Layout);

    protected override string GetPrefabPath() => ResourcesList.UiMailsWindow;

    protected override void OnInit(SceneObject template, object?[] args) => Actions.Init();

    protected override void OnShow()
    {
        MailService.Instance.EventMailCreated += OnMailCreated;
        MailService.Instance.EventMailUpdated += MailCreatedUpdated;

        // On every showing, since messages may have come and gone while a letter covered the list.
        foreach (var mail in MailService.Instance.Mails.Values)
        {
            if (IsListed(mail))
                CreateMailView(mail);
            else
                DeleteMailView(mail);
        }

        Sort();
        base.OnShow();
        Actions.UpdateSelection();
    }

    protected override void OnHide()
    {
        base.OnHide();
        MailService.Current?.EventMailCreated -= OnMailCreated;
        MailService.Current?.EventMailUpdated -= MailCreatedUpdated;
    }

    protected override void OnCleanup()
    {
        // Comes first, so that removing the rows below finds no selection left and does not redraw
        // the bar.
        Actions.Cleanup();
        // Loops over a copy of the keys, because DeleteMailView changes the dictionary.
        foreach (var mail in _views.Keys.ToList())
            DeleteMailView(mail);
    }

    /// <summary>
    /// Missed attacks are not among the listed payloads, so they get no row.
    /// </summary>
    private static bool IsListed(Mail mail) =>
        mail is { Deleted: false, Payload: PlainTextPayload or EnemyAttackPayload or SeasonResultsPayload };

    private void CreateMailView(Mail mail)
    {
        if (_views.ContainsKey(mail))
            return;

        var view = new MailItemView(mail, Layout.MailLayoutGroup.Owner);
        Actions.Add(view);
        _views.Add(mail, view);
    }

    private void DeleteMailView(Mail mail)
    {
        if (!_views.Remove(mail, out var view))
            return;

        Actions.Remove(view);
        view.Cleanup();
        view.Destroy();
    }

    private void Sort()
    {
        // The sort is stable, so equal times keep the order of the dictionary. Rows created with
        // the times 10:05, 10:07 and 10:05 get the ranks 1, 0 and 2.
        foreach (var (rank, view) in _views.Values.OrderByDescending(view => view.Mail.TimeCreate).Index())
            view.Transform.SiblingIndex = rank;
    }

    private void OnMailCreated(Mail mail)
    {
        if (!IsListed(mail))
            return;

        CreateMailView(mail);
        Sort();
        // A new row can turn the select-all toggle off: with 2 of 2 selected, a third selectable
        // row makes it 2 of 3.
        Actions.UpdateSelection();
    }

    private void MailCreatedUpdated(Mail mail)
    {
        if (!IsListed(mail))
            DeleteMailView(mail);
    }

    private void OnClose()
    {
        // While a selection is open, the button only drops it; the next press closes the window.
        if (Actions.IsOpened)
            Actions.Close();
        else
            Close();
    }
}
