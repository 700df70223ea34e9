/*
 * Keeps the rows of the list and those selected, and drives the action bar from them. Rows report
 * a change through OnSelectedValueChanged, _selected follows it, and UpdateSelection redraws the
 * bar. The owner calls Init before use and Cleanup after it, and passes rows in and out through
 * Add and Remove.
 */
namespace Korvane.Meta.Windows.Inbox;

/// <summary>The selection of the mail list, and the bar that acts on it.</summary>
public sealed class MailsActionsView(MailsLayout mailsWindowLayout)
{
    private readonly List<IMailItemView> _views = [];
    private readonly List<IMailItemView> _selected = [];

    /// <summary>
    /// Whether anything was selected at the last UpdateSelection, which needs it to choose the next
    /// animation.
    /// </summary>
    public bool IsOpened { get; private set; }

    private MailsActionsLayout Bar => mailsWindowLayout.ActionPanel;

    public void Init()
    {
        mailsWindowLayout.SelectToggle.OnClicked += OnSelectAllClicked;
        Bar.DeleteButton.Clicked += OnDeleteClicked;
        Bar.MarkAsReadButton.Clicked += OnMarkAsReadClicked;
    }

    public void Cleanup()
    {
        mailsWindowLayout.SelectToggle.OnClicked -= OnSelectAllClicked;
        Bar.DeleteButton.Clicked -= OnDeleteClicked;
        Bar.MarkAsReadButton.Clicked -= OnMarkAsReadClicked;
        _selected.Clear();
        _views.ForEach(view => view.OnSelectedValueChanged -= OnSelectedValueChanged);
        _views.Clear();
    }

    public void Add(IMailItemView view)
    {
        _views.Add(view);
        view.OnSelectedValueChanged += OnSelectedValueChanged;
    }

    public void Remove(IMailItemView view)
    {
        _views.Remove(view);
        view.OnSelectedValueChanged -= OnSelectedValueChanged;
        if (_selected.Remove(view))
            UpdateSelection();
    }

    public void SelectAll(bool selected)
    {
        _selected.Clear();
        // Silent, so that the rows do not call back one by one; UpdateSelection runs once, after
        // the loop. Rows that cannot be selected are passed over.
        foreach (var view in _views)
            view.SilentSelect(selected && view.CanSelect);
        _selected.AddRange(_views.Where(view => view.Selected));
        UpdateSelection();
    }

    public void Close() => SelectAll(false);

    public void UpdateSelection()
    {
        var any = _selected.Count > 0;
        // IsOpened still holds the previous state here and must be set after this. Going from 0 to
        // 1 selected plays "Show", from 1 to 2 "Open", and back to 0 "Hide".
        Bar.Animator.Play((IsOpened, any) switch
        {
            (true, false) => "Hide",
            (true, true) => "Open",
            (false, false) => "Hidden",
            (false, true) => "Show",
        });

        Bar.Counter.Text = _selected.Count.ToString();
        // Measured against the selectable rows: of 3 rows with one uncollected gift, 2 selected
        // turn the toggle on. The test of any keeps it off when 0 of 0 are selected.
        mailsWindowLayout.SelectToggle.SetOn(any && _selected.Count == _views.Count(view => view.CanSelect));
        Bar.MarkAsReadButton.Interactable = _selected.Exists(view => !view.Mail.Read);
        Bar.DeleteButton.Owner.Active = _selected.Exists(view => !view.Mail.Deleted);
        IsOpened = any;
    }

    public void OnMarkAsReadClicked() => Send(mail => !mail.Read, mails => MailService.Instance.ReadMail(mails, null));

    public void OnDeleteClicked() => Send(mail => !mail.Deleted, mails => MailService.Instance.DeleteMail(mails, null));

    public void OnAddToFavoriteClicked() => SetFavourite(true);

    public void OnRemoveFromFavoriteClicked() => SetFavourite(false);

    private void SetFavourite(bool favourite) =>
        Send(mail => mail.Favourite != favourite, mails => MailService.Instance.FavouriteMail(mails, favourite, null));

    /// <summary>Makes one request for the selected messages that it would change, and drops the selection.</summary>
    private void Send(Func<Mail, bool> wouldChange, Action<List<Mail>> request)
    {
        // ToList fixes the messages now; the lazy query would read _selected again after SelectAll
        // has emptied it.
        var mails = _selected.Select(view => view.Mail).Where(wouldChange).ToList();
        if (mails.Count > 0)
            request(mails);
        SelectAll(false);
    }

    private void OnSelectAllClicked(HierarchyToggle toggle) => SelectAll(toggle.IsOn);

    private void OnSelectedValueChanged(IMailItemView view)
    {
        // The Contains check keeps a repeated event from counting a row twice.
        if (!view.Selected)
            _selected.Remove(view);
        else if (!_selected.Contains(view))
            _selected.Add(view);
        UpdateSelection();
    }
}
