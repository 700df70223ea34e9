/*
 * Holds one notice taken from a pool, from Load to Cleanup. It does not remove itself: running out
 * of time or being tapped only sets NeedRemove, which the owner reads after Update before it calls
 * Cleanup. Layout can be used only between Load and Cleanup and throws outside them.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class NotificationLayout : Behaviour
{
    public required Button MainButton { get; init; }
    public required Label MessageText { get; init; }
    public required Image MessageIcon { get; init; }
    public required Image BorderImage { get; init; }

    public string NotificationId { get; set; } = "";

    public void SetIcon(string path)
    {
        // An icon that cannot be loaded leaves the present sprite in place.
        if (Assets.Load<Sprite>(path) is { } icon)
            MessageIcon.Sprite = icon;
    }
}

/// <summary>One notice, which asks to be removed when its time is up or, if it is interactable, when it is tapped.</summary>
public sealed class NotificationView(bool interactable, float duration) : IView<NotificationLayout>
{
    private NotificationLayout? _layout;
    private float _lifeTime = duration;

    public NotificationLayout Layout => _layout ?? throw new InvalidOperationException("The notice is not loaded.");

    public bool NeedRemove { get; private set; }

    public void Load(SceneObject parent)
    {
        _layout = ResourceManager.PoolOf(ResourcesList.UiNotificationItem).Take<NotificationLayout>(parent);
        _layout.Owner.MakeFirstSibling();
        if (interactable)
            _layout.MainButton.Clicked += OnNotificationClick;
    }

    public void Init() { }

    public void Update(float dt)
    {
        if (NeedRemove)
            return;

        // A notice of 30 seconds updated in steps of 0.5 is due for removal at the 60th update; a
        // duration of zero or less is due at the first.
        _lifeTime -= dt;
        NeedRemove = _lifeTime <= 0;
    }

    public void Cleanup()
    {
        // Unbound before the object goes back to the pool, or the next notice to use this button
        // would still call this one. It has no effect if the notice was not interactable.
        _layout?.MainButton.Clicked -= OnNotificationClick;
        ResourceManager.Release(_layout?.Owner);
        _layout = null;
    }

    private void OnNotificationClick() => NeedRemove = true;
}
