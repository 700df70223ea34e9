/*
 * Draws one look of a row, reports its toggle and opens the letter on a click. MailItemView calls
 * Init when it enters the look and Cleanup when it leaves, so handlers are attached only while the
 * look is current.
 */
namespace Korvane.Meta.Windows.Inbox;

/// <summary>One look of a row. The row's selection lives in its toggle.</summary>
public sealed class MailItemStateView(Mail mail, MailItemStateLayout layout) : IMailItemView
{
    public event Action<IMailItemView>? OnSelectedValueChanged;

    public Mail Mail => mail;

    public bool Selected => layout.SelectToggle.IsOn;

    /// <summary>
    /// Stored as the activity of the toggle's object. While it is false, SilentSelect does nothing,
    /// so the toggle keeps its value.
    /// </summary>
    public bool CanSelect
    {
        get => layout.SelectToggle.Owner.Active;
        set => layout.SelectToggle.Owner.Active = value;
    }

    public SceneObject Transform => layout.Owner;

    /// <summary>
    /// The repelled case must stand before the general one, which would match it too.
    /// </summary>
    private string? Title => mail.Payload switch
    {
        PlainTextPayload => mail.Caption,
        MissedAttackPayload { Repelled: true } => LocalizationService.StringWithKey("ui_successful_defence_title"),
        MissedAttackPayload => LocalizationService.StringWithKey("ui_failed_defence_title"),
        EnemyAttackPayload => LocalizationService.StringWithKey("ui_text_base_was_attacked"),
        SeasonResultsPayload => LocalizationService.StringWithKey("ui_text_season_results"),
        _ => "",
    };

    public void Init()
    {
        layout.Button.Clicked += OnClick;
        layout.SelectToggle.OnClicked += OnToggleClick;
        // A look can be entered again, and its template comes from a pool, so the toggle may still
        // be on from earlier use.
        layout.SelectToggle.SetOn(false);
        Update();
    }

    public void Cleanup()
    {
        layout.Button.Clicked -= OnClick;
        layout.SelectToggle.OnClicked -= OnToggleClick;
    }

    /// <summary>Does nothing: the object belongs to the row.</summary>
    public void Destroy() { }

    public void Show(bool isVisible) => Transform.Active = isVisible;

    public void VisibleIcon(bool visible) => layout.Icon?.Active = visible;

    public void Update()
    {
        layout.Time.Text = mail.TimeCreate.GetShortTimeString();
        layout.Title.Text = Title;
    }

    /// <summary>
    /// Raises the event even if the value stays the same, so listeners must bear repeats.
    /// </summary>
    public void Select(bool selected)
    {
        SilentSelect(selected);
        if (CanSelect)
            OnSelectedValueChanged?.Invoke(this);
    }

    public void SilentSelect(bool selected)
    {
        if (CanSelect)
            layout.SelectToggle.SetOn(selected);
    }

    private void OnToggleClick(HierarchyToggle toggle) => OnSelectedValueChanged?.Invoke(this);

    private void OnClick()
    {
        if (mail.Locked)
            return;

        // The payload decides the window; one that is not named here opens nothing.
        switch (mail.Payload)
        {
            case PlainTextPayload or MissedAttackPayload:
                Open<MailDetailsWindow>();
                break;
            case EnemyAttackPayload:
                Open<EnemyAttackWindow>();
                break;
            case SeasonResultsPayload:
                Open<SeasonResultsWindow>();
                break;
        }
    }

    /// <summary>
    /// The message goes in as the first argument, where LetterWindow.OnInit looks for it.
    /// </summary>
    private void Open<T>() where T : WindowView, new() => WindowsService.Instance.ShowWindow<T>(WindowShowType.HidePreview, mail);
}
