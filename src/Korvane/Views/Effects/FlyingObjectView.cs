/*
 * Carries one pooled icon from its source to its target and reports the arrival. Init takes the
 * layout, draws the distance and the times from the settings, and builds a single tween sequence
 * that drives the whole motion, which is why Update is empty. At the end of the sequence
 * OnCompleteFly passes the view and its event type to OnComplete. Cleanup may come before or after
 * that moment.
 */
namespace Korvane.Views;

public sealed class FlyingObjectLayout : Behaviour
{
    public required Image Icon { get; init; }
}

/// <summary>One reward icon: it drops to a random spot beside its source, waits, and flies to its counter.</summary>
public sealed class FlyingObjectView(SceneObject parent, Sprite? icon, Vector3 from, Vector3 to, float value, UiEvents eventType)
    : UiEffectView
{
    private readonly MetaVisualSettings _settings = GameApplication.Instance.GameSettings.MetaVisualSettings;
    private TweenSequence? _sequence;

    public FlyingObjectLayout? Layout { get; private set; }

    /// <summary>This icon's share of the reward.</summary>
    public float Value => value;

    public string? Sound { get; set; }

    /// <summary>The share of the usual time that it takes.</summary>
    public float Pace { get; init; } = 1;

    public Action<FlyingObjectView, UiEvents>? OnComplete { get; set; }

    public override void Init()
    {
        Layout = TakeLayout<FlyingObjectLayout>(parent);
        Layout.Icon.Sprite = icon;

        // The settings give ranges from X to Y, and every icon draws its own values, so icons with
        // a common source spread out in place and time. Pace scales the three times but not the
        // distance: at 0.5, a drawn wait of 0.4 becomes 0.2.
        var radius = Draw(_settings.CollectEffectDropDistance);
        var dropTime = Pace * Draw(_settings.CollectEffectDropDelay);
        var wait = Pace * Draw(_settings.CollectEffectWaitDelay);
        var flightTime = Pace * Draw(_settings.CollectEffectFlyDelay);
        var dropPoint = from + (radius * Rng.InsideUnitCircle).WithZ();

        var instance = Layout.Owner;
        instance.Position = from;
        _sequence = new TweenSequence()
            .Append(instance.TweenPosition(dropPoint, dropTime))
            .AppendInterval(wait)
            .Append(instance.TweenPosition(to, flightTime))
            .OnComplete(OnCompleteFly);
    }

    public override void Update(float dt) { }

    public override void Cleanup()
    {
        // Killed before the base gives the object back to the pool, or the tween would go on
        // moving it. Layout is cleared after the base call, which finds the object through
        // GetTransform.
        _sequence?.Kill();
        base.Cleanup();
        _sequence = null;
        OnComplete = null;
        Layout = null;
    }

    public override SceneObject? GetTransform() => Layout?.Owner;

    protected override string GetPrefabPath() => ResourcesList.UiFlyingObjectPrefab;

    private static float Draw(Vector2 range) => Rng.Range(range.X, range.Y);

    private void OnCompleteFly()
    {
        // Forgotten before the handler runs, so a Cleanup called from it has no finished sequence
        // to kill.
        _sequence = null;
        OnComplete?.Invoke(this, eventType);
    }
}
