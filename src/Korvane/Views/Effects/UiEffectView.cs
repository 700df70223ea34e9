namespace Korvane.Views;

/// <summary>A short effect on the canvas, drawn with a pooled template.</summary>
public abstract class UiEffectView : View
{
    public override void Cleanup() => ResourceManager.Release(GetTransform());

    protected abstract string GetPrefabPath();

    protected T TakeLayout<T>(SceneObject parent) where T : Behaviour => ResourceManager.PoolOf(GetPrefabPath()).Take<T>(parent);
}
