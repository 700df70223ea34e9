/*
 * Shows a bar with predicted and actual health, a cast's progress and a container for effect
 * icons. Health notices set the sliders and restart the base class's timer, while cast notices set
 * a second timer here. Update runs both down, and IsVisible keeps the bar up while either runs or
 * an icon remains.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>The bar over a tower or a building. It also shows while a cast runs or a status effect has an icon on it.</summary>
public sealed class HealthBarView : HealthMarkerView, IPlayAbilityCastEffectObserver, IStopAbilityCastEffectObserver
{
    private readonly EnemyHealthBarLayout _layout;
    private readonly HealthBarNotifiers _notifiers;
    /// <summary>
    /// Null when no cast is running.
    /// </summary>
    private float? _showAbilityCastTimerLeftDuration;
    private float _showAbilityCastTimerDuration;

    public HealthBarView(int id, SceneObject parent, HealthBarNotifiers notifiers, float offsetY) : base(
        id, ResourcesList.EnemyUiHealthBarPrefab, parent, offsetY,
        notifiers.HealthChangedNotifier, notifiers.PositionChangedNotifier, notifiers.DeathNotifier)
    {
        _notifiers = notifiers;
        _layout = Visual.Get<EnemyHealthBarLayout>();

        // A cast or an icon can show the bar before the first hit.
        _layout.Structure.Value = _layout.StructurePre.Value = 1;
    }

    protected override bool IsVisible =>
        base.IsVisible || _showAbilityCastTimerLeftDuration is not null || _layout.EffectsContainer.Children.Count > 0;

    public UiObject GetEffectsPlaceHolder() => _layout.EffectsContainer;

    public override void Init()
    {
        base.Init();
        // The cast notifiers are optional; a bar without them still shows health and icons.
        _notifiers.PlayAbilityCastEffectNotifier?.Register(this);
        _notifiers.StopAbilityCastEffectNotifier?.Register(this);
    }

    public override void Cleanup()
    {
        _notifiers.PlayAbilityCastEffectNotifier?.Unregister(this);
        _notifiers.StopAbilityCastEffectNotifier?.Unregister(this);
        base.Cleanup();
    }

    public override void Update(float dt)
    {
        // Without a cast the subtraction gives null, which fails the comparison and stays null.
        var left = _showAbilityCastTimerLeftDuration - dt;
        _showAbilityCastTimerLeftDuration = left > 0 ? left : null;
        // Comes after the cast timer, because the base decides visibility through IsVisible, which
        // reads it.
        base.Update(dt);

        _layout.CastBar.Owner.Active = left > 0;
        // The fallback covers the whole subtraction: 0.5 left of 2 gives 0.75, and no cast gives
        // 0.
        _layout.CastBar.Value = 1 - _showAbilityCastTimerLeftDuration / _showAbilityCastTimerDuration ?? 0;
    }

    public override void OnHealthChanged(float predictedHealth, float health)
    {
        _layout.Structure.Value = predictedHealth;
        _layout.StructurePre.Value = health;
        base.OnHealthChanged(predictedHealth, health);
    }

    public void OnPlayAbilityCastEffect(float duration) =>
        _showAbilityCastTimerLeftDuration = _showAbilityCastTimerDuration = duration;

    public void OnStopAbilityCastEffect()
    {
        _showAbilityCastTimerDuration = 0;
        _showAbilityCastTimerLeftDuration = null;
    }
}
