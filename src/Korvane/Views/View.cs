namespace Korvane.Views;

/// <param name="id">The key in <see cref="ViewService"/>; -1 for a view that a scene or a window owns.</param>
/// <param name="needCache">Whether the registry keeps the view after destroying it.</param>
public abstract class View(int id = -1, bool needCache = false) : IView
{
    public int Id { get; set; } = id;

    public bool NeedCache => needCache;

    public abstract void Init();

    public abstract void Cleanup();

    public abstract void Update(float dt);

    public virtual SceneObject? GetTransform() => null;
}
