/*
 * Scene that reports full progress from the start; Load and Unload return empty enumerators, so
 * stepping through either ends at the first MoveNext.
 */
using System.Collections;

namespace Korvane.Meta;

public sealed class MetaScene : IScene
{
    public float Percent => 1;

    public IEnumerator Load() => Array.Empty<object>().GetEnumerator();

    public IEnumerator Unload() => Array.Empty<object>().GetEnumerator();

    public void OnInit() { }

    public void OnUpdate(float dt) { }

    public void OnCleanup() { }

    public void OnDestroy() { }

    public void OnLoadingComplete() { }

    public void PlayMusic() { }

    public void StopMusic() { }
}
