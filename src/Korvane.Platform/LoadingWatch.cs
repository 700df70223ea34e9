namespace Korvane.Platform;

/// <summary>
/// Finds the moments at which tidying memory pays and cannot be felt: a scene has just gone, or a frame has loaded so much
/// that it stalled anyway. Play allocates too little to ever make the collector give back what loading left behind.
/// </summary>
internal sealed class LoadingWatch
{
    private const long LoadingBytes = 16 << 20;

    private Scene? _scene;
    private long _allocated;

    /// <summary>To be asked once a frame.</summary>
    public bool HasJustLoaded()
    {
        var (scene, allocated) = (_scene, _allocated);
        (_scene, _allocated) = (SceneLoader.ActiveScene, GC.GetAllocatedBytesForCurrentThread());
        return scene is not null && (scene != _scene || _allocated - allocated > LoadingBytes);
    }
}
