using System.Collections;

namespace Korvane.Meta;

/// <summary>Takes the base's place while the overlay searches for an opponent.</summary>
public sealed class PreBattleEmptyScene : IScene
{
    public float Percent => 0;

    public IEnumerator Load()
    {
        yield return null;
    }

    public IEnumerator Unload()
    {
        yield return null;
    }

    public void OnInit() { }

    public void OnUpdate(float dt) { }

    public void OnCleanup() { }

    public void OnDestroy() { }

    public void OnLoadingComplete() { }

    public void PlayMusic() { }

    public void StopMusic() { }
}
