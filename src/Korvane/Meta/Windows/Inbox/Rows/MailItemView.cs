/*
 * Shows a message as a list row with four looks, of which _current is the one in use. The
 * constructor takes the template from its pool and calls Init itself, so a further call would
 * subscribe twice. Updates of the message then pick the look, while selection calls and events
 * pass through it. Cleanup must come before Destroy, which gives the template back.
 */
namespace Korvane.Meta.Windows.Inbox;

/// <summary>A row of the mail list. It follows its message from its creation to its cleanup.</summary>
public sealed class MailItemView : IMailItemView
{
    private readonly MailItemLayout _layout;
    private readonly MailItemStateView _normal;
    private readonly MailItemStateView _opened;
    private readonly MailItemStateView _giftNormal;
    private readonly MailItemStateView _giftOpened;
    private MailItemStateView? _current;

    public MailItemView(Mail mail, SceneObject parent)
    {
        Mail = mail;
        _layout = ResourceManager.PoolOf(ResourcesList.UiMailItem).Take<MailItemLayout>(parent);
        _layout.Owner.MakeFirstSibling();
        _normal = HiddenState(_layout.NormalLayout);
        _opened = HiddenState(_layout.OpenedLayout);
        _giftNormal = HiddenState(_layout.GiftNormalLayout);
        _giftOpened = HiddenState(_layout.GiftOpenedLayout);
        Init();
    }

    public event Action<IMailItemView>? OnSelectedValueChanged;

    public Mail Mail { get; }

    /// <summary>
    /// False while no look is current, as is CanSelect.
    /// </summary>
    public bool Selected => _current is { Selected: true };

    public bool CanSelect => _current is { CanSelect: true };

    public SceneObject Transform => _layout.Owner;

    public void Init()
    {
        Mail.EventMailUpdated += OnMailUpdated;
        OnMailUpdated();
    }

    public void Cleanup()
    {
        Mail.EventMailUpdated -= OnMailUpdated;
        LeaveState();
    }

    public void Destroy() => ResourceManager.Release(Transform);

    public void Select(bool selected) => _current?.Select(selected);

    public void SilentSelect(bool selected) => _current?.SilentSelect(selected);

    private MailItemStateView HiddenState(MailItemStateLayout layout)
    {
        var state = new MailItemStateView(Mail, layout);
        state.Show(false);
        return state;
    }

    private void OnMailUpdated()
    {
        // The null cases come first, so the last two stand for messages with a reward. An unread
        // gift gets _giftNormal, and reading it moves the row to _giftOpened.
        var state = (Mail.Reward, Mail.Read) switch
        {
            (null, false) => _normal,
            (null, true) => _opened,
            (_, false) => _giftNormal,
            (_, true) => _giftOpened,
        };

        // A gift must be collected before its message can be deleted.
        if (Mail.Reward is { Consumed: var consumed })
        {
            // Consumed false shows the gift mark and takes the toggle away; Consumed true does the
            // reverse.
            state.VisibleIcon(!consumed);
            state.CanSelect = consumed;
        }

        // Staying in the same look only redraws the texts, so the row keeps its selection.
        if (state == _current)
            state.Update();
        else
            EnterState(state);
    }

    private void EnterState(MailItemStateView state)
    {
        // Read before LeaveState, which empties _current and so makes Selected false.
        var wasSelected = Selected;
        LeaveState();
        _current = state;
        state.Init();
        state.Show(true);
        state.OnSelectedValueChanged += OnStateSelected;

        // The new look starts unselected, and the action bar must not go on counting the row.
        if (wasSelected)
            OnSelectedValueChanged?.Invoke(this);
    }

    private void LeaveState()
    {
        _current?.OnSelectedValueChanged -= OnStateSelected;
        _current?.Show(false);
        _current?.Cleanup();
        _current = null;
    }

    /// <summary>
    /// Puts the row in place of its look as the sender, since listeners keep rows in their lists.
    /// </summary>
    private void OnStateSelected(IMailItemView state) => OnSelectedValueChanged?.Invoke(this);
}
