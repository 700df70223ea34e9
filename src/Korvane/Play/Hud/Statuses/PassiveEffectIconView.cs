/*
 * Takes an icon layout from a pool when constructed, shows the sprite on it, and gives the
 * layout's owner back in Cleanup.
 */
namespace Korvane.Play.Hud;

/// <summary>The icon of a bonus that lasts for the whole battle.</summary>
public class PassiveEffectIconView : View
{
    public PassiveEffectIconView(int id, Sprite? sprite, SceneObject? parent) : base(id)
    {
        Layout = ResourceManager.PoolOf(ResourcesList.UiEffectItem).Take<EffectIconLayout>(parent);
        Layout.Icon.Sprite = sprite;
        // A pooled layout may come back from other use, so the counter's state is set here and not
        // assumed.
        Layout.Count.Active = false;
    }

    protected EffectIconLayout Layout { get; }

    public override void Init() { }

    /// <summary>
    /// The pool may hand the layout out again after this, so the view must not be used any more.
    /// </summary>
    public override void Cleanup() => ResourceManager.Release(Layout.Owner);

    public override void Update(float dt) { }

    public override SceneObject GetTransform() => Layout.Owner;
}
