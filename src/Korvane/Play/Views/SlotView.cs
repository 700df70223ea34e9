/*
 * Places a pooled pad at a fixed position and holds it until Cleanup returns it to the pool.
 */
namespace Korvane.Play.Views;

/// <summary>A slot's pad in battle. It outlasts whatever stands on it.</summary>
public sealed class SlotView : View, IDeathObserver
{
    private readonly SceneObject _slot;
    private readonly DeathNotifier _deathNotifier;

    public SlotView(int viewId, string prefabKey, SceneObject parent, Vector3 position, DeathNotifier deathNotifier)
        : base(viewId)
    {
        _deathNotifier = deathNotifier;
        _slot = ResourceManager.GameObjects[prefabKey].Take(parent);
        _slot.Position = position;
    }

    public override void Init() => _deathNotifier.Register(this);

    public override void Cleanup()
    {
        _deathNotifier.Unregister(this);
        ResourceManager.Release(_slot);
    }

    public override void Update(float dt) { }

    /// <summary>
    /// The death notice changes nothing here, so the pad stays in place. Destroying the view at
    /// this point would take the pad away with its occupant.
    /// </summary>
    public void OnDeath() { }
}
