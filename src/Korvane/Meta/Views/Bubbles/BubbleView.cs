namespace Korvane.Meta.Views;

/// <summary>Keeps a bubble from its pool over a point of the base, from <see cref="Init"/> to <see cref="Cleanup"/>.</summary>
public abstract class BubbleView<TLayout>(SceneObject parent, string path) : IView<TLayout?> where TLayout : BubbleLayout
{
    public TLayout? Layout { get; private set; }

    public virtual void Init()
    {
        Layout = ResourceManager.PoolOf(path).Take<TLayout>(parent);
        UpdatePosition();
    }

    public virtual void Cleanup()
    {
        ResourceManager.Release(Layout?.Owner);
        Layout = null;
    }

    public void Update(float dt) => UpdatePosition();

    public abstract void UpdatePosition();
}
