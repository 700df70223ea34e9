namespace Korvane.Play.Systems;

/// <summary>Keeps the loader up until the battle has been simulated and looks where it should.</summary>
public sealed class HideLoaderSystem : IExecuteStep
{
    private bool _show = true;
    private bool _hasRun;

    public void Execute()
    {
        // The first waypoint, which chooses what the camera looks at, acts only in the second frame.
        if (_show && _hasRun)
        {
            _show = false;
            LoaderScene.Hide();
            LoaderOpponentSearchView.HideLoading();
        }

        _hasRun = true;
    }
}
