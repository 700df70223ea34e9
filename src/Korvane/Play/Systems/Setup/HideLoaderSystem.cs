namespace Korvane.Play.Systems;

/// <summary>Keeps the loader up until the battle's first frame has been simulated.</summary>
public sealed class HideLoaderSystem : IExecuteStep
{
    // The first waypoint, which chooses what the camera looks at, acts only in the second frame.
    private int _framesToHide = 2;

    public void Execute()
    {
        if (_framesToHide > 0 && --_framesToHide == 0)
        {
            LoaderScene.Hide();
            LoaderOpponentSearchView.HideLoading();
        }
    }
}
