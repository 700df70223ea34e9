/*
 * Takes a model from the pool of its prefab and keeps it in step with the entity through
 * notifiers. The constructor finds the model's layouts and writes the view's id on it, Init
 * registers for the events, and the handlers move, select or remove the view. Cleanup unregisters
 * and gives the model back, so the view must not be used afterwards. Subclasses that override Init
 * or Cleanup have to call the base methods.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>A pooled model of the enemy's base that follows the notifiers of its entity.</summary>
public class EnemyView : ActorView,
    IHitObserver, ISelectObserver, IPositionChangedObserver, IRotationChangedObserver, IDeathObserver
{
    private readonly string _prefabKey;
    private readonly RendererLayout? _rendererLayout;
    private readonly EnemyLayout _enemyLayout;
    private readonly PlaceholdersLayout? _placeholdersLayout;
    private IFxView? _fxSurfaceSelectView;
    private bool _isSelect;

    public EnemyView(int id, string prefabKey, SceneObject parent, EnemyNotifiers notifiers) : base(id)
    {
        _prefabKey = prefabKey;
        Notifiers = notifiers;
        Transform = ResourceManager.GameObjects[prefabKey].Take(parent);
        _rendererLayout = Transform.Find<RendererLayout>();
        _placeholdersLayout = Transform.Find<PlaceholdersLayout>();
        _enemyLayout = Transform.Get<EnemyLayout>();
        _enemyLayout.ViewId = id;
        SurfaceView = new(_rendererLayout);
    }

    public bool IsHighlighted { get; private set; }

    public SceneObject Transform { get; }

    public override SurfaceView SurfaceView { get; }

    protected EnemyNotifiers Notifiers { get; }

    public override void Init()
    {
        Notifiers.HitNotifier.Register(this);
        Notifiers.SelectNotifier.Register(this);
        Notifiers.PositionChangedNotifier.Register(this);
        Notifiers.RotationChangedNotifier.Register(this);
        Notifiers.DeathNotifier.Register(this);
    }

    public override void Cleanup()
    {
        // The model outlives this view in the pool, and a collider on it must not lead to the old
        // id.
        _enemyLayout.ViewId = EnemyLayout.NoView;
        Notifiers.HitNotifier.Unregister(this);
        Notifiers.SelectNotifier.Unregister(this);
        Notifiers.PositionChangedNotifier.Unregister(this);
        Notifiers.RotationChangedNotifier.Unregister(this);
        Notifiers.DeathNotifier.Unregister(this);
        // Has to come before the push, or the pooled model's renderers would stay registered for
        // highlighting.
        SetHighlight(false);
        // If the pool for this key is gone, the model is not pushed anywhere.
        ResourceManager.GameObjects.GetValueOrDefault(_prefabKey)?.Push(Transform);
    }

    public override void Update(float dt) { }

    public override SceneObject GetTransform() => Transform;

    /// <summary>
    /// Being sealed, it can be called from a subclass's constructor, as EnemyStructureView does,
    /// without reaching an override whose fields are not yet set.
    /// </summary>
    public sealed override IReadOnlyList<SceneObject>? GetPlaceholders(string? name) =>
        _placeholdersLayout?.GetPlaceholders(name);

    public override void OnEffectChanged(EffectView? effectView) { }

    public virtual void OnHit() { }

    public void OnSelect(bool select)
    {
        // A repeated call would start a second effect and lose the reference needed to kill the
        // first.
        if (select == _isSelect)
            return;

        _isSelect = select;
        if (select)
        {
            var fx = GameApplication.Instance.GameSettings.SelectFxSurface;
            _fxSurfaceSelectView = FxService.Instance.PlaySurface(fx, SurfaceView, 0, Notifiers.DeathNotifier);
        }
        else
        {
            _fxSurfaceSelectView?.Kill();
            _fxSurfaceSelectView = null;
        }
    }

    public void OnPositionChanged(Vector3 position) => SetPosition(position);

    public void OnRotationChanged(Quaternion rotation) => SetRotation(rotation);

    public virtual void OnDeath() => ViewService.Instance.DestroyView(Id);

    /// <summary>The point of the world at which the unit is aimed.</summary>
    public virtual Vector3 GetCenterAim() => Vector3.Zero;

    public bool IsVisibleForCamera() => _rendererLayout?.IsVisibleForCamera() == true;

    public void SetHighlight(bool isHighlight)
    {
        // Keeps the calls paired: renderers are added once and removed once, and Cleanup can pass
        // false whatever the state.
        if (isHighlight == IsHighlighted)
            return;

        IsHighlighted = isHighlight;
        var renderers = _rendererLayout?.Renderers ?? [];
        if (isHighlight)
            HighlightService.Instance.AddRenderers(renderers);
        else
            HighlightService.Instance.RemoveRenderers(renderers);
    }

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public void SetRotation(Quaternion rotation) => Transform.Rotation = rotation;
}
