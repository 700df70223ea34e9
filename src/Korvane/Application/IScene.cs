using System.Collections;

namespace Korvane.Application;

/// <summary>What the game is showing: the base, a battle. There is one at a time.</summary>
public interface IScene
{
    float Percent { get; }

    IEnumerator Load();

    IEnumerator Unload();

    void OnInit();

    /// <summary>Keeps coming after <see cref="OnDestroy"/>, until the next scene has loaded.</summary>
    void OnUpdate(float dt);

    void OnCleanup();

    void OnDestroy();

    /// <summary>The loader has closed over the first base scene after a start.</summary>
    void OnLoadingComplete();

    void PlayMusic();

    void StopMusic();
}
