/*
 * Keeps the shown attack notices in step with the set of notifications sent by the server.
 * OnServerNotificationUpdate drops the notices that are no longer in the set and then fills the
 * free places. Update ages the notices and removes those that ask for it. The dictionary is keyed
 * by notification id, and the same id is kept on each notice's layout so that a view can be
 * removed without a search.
 */
namespace Korvane.Meta.Windows.Hud;

/// <summary>Notices of attacks on the base, the newest on top. The base's HUD only keeps a place for them.</summary>
public sealed class NotificationsView(ColumnLayout layout) : IView
{
    public const string AttackedIcon = "Textures/UI/MetaHUD/notifications/icon_notificator_attacked";

    private const float UpdateTime = 120;
    private const int NotificationFrameToShow = 4;
    private const float NoticeSeconds = 30;
    private const float NoticeFontSize = 26;

    private readonly Dictionary<string, NotificationView> _notifications = [];
    private float _secondsToNextUpdate;

    public void Init() => _secondsToNextUpdate = UpdateTime;

    public void Update(float dt)
    {
        _secondsToNextUpdate -= dt;
        if (_secondsToNextUpdate <= 0)
            _secondsToNextUpdate = UpdateTime;

        // Entries are removed inside the loop. A Dictionary allows this during enumeration, but
        // adding one here would make the next step throw.
        foreach (var view in _notifications.Values)
        {
            view.Update(dt);
            if (view.NeedRemove)
                RemoveNotificationView(view);
        }
    }

    public void Cleanup()
    {
        foreach (var view in _notifications.Values)
            view.Cleanup();
        _notifications.Clear();
    }

    /// <summary>A handler for <see cref="ServerNotificationService.EventOnNotificationChange"/>.</summary>
    public void OnServerNotificationUpdate(IReadOnlyDictionary<string, ServerNotification> notifications)
    {
        // Goes first to free places for the loop below. With four notices shown, one of them gone
        // and two new ids, one is removed, the first new one takes its place and the second is
        // left out.
        foreach (var (id, view) in _notifications)
        {
            if (!notifications.ContainsKey(id))
                RemoveNotification(view);
        }

        foreach (var (id, notification) in notifications)
        {
            // Tests the key of the set, while the notice is stored under the notification's own
            // Id, so the two have to be the same.
            if (_notifications.Count < NotificationFrameToShow && !_notifications.ContainsKey(id))
                AddAttackedNotification(notification);
        }
    }

    /// <summary>
    /// Does not check the limit or the id itself. The caller has to know that the id is not shown
    /// yet, since adding it twice throws.
    /// </summary>
    public void AddAttackedNotification(ServerNotification? notification)
    {
        if (notification is null)
            throw new NullReferenceException("AddAttackedNotification -> notificationEvent can't bee null!!!");

        var outcome = notification.AttackRepelled
            ? LocalizationService.StringWithKey("ui_you_win")
            : LocalizationService.FormattedStringWithKey("ui_you_lose", notification.AttackerName, notification.StolenResources);

        var view = new NotificationView(interactable: true, NoticeSeconds);
        view.Load(layout.Owner);
        // Null is replaced because a dictionary does not accept it as a key.
        view.Layout.NotificationId = notification.Id ?? "";
        view.Layout.BorderImage.Color = UiUtils.NotificationRedColor;
        view.Layout.MessageText.Text = $"{LocalizationService.StringWithKey("ui_base_attacked")}\n{outcome}";
        view.Layout.MessageText.FontSize = NoticeFontSize;
        view.Layout.SetIcon(AttackedIcon);
        _notifications.Add(view.Layout.NotificationId, view);
    }

    /// <summary>Only attacks have a notice.</summary>
    public void AddActivityNotification() { }

    public void RemoveNotification(NotificationView view) => RemoveNotificationView(view);

    public void RemoveNotificationView(NotificationView view)
    {
        // Has to come before Cleanup, which lets go of the layout that holds the id.
        _notifications.Remove(view.Layout.NotificationId);
        view.Cleanup();
    }
}
