namespace Korvane.Play.Systems;

/// <summary>Keeps the loader up until the battle's first frame has been simulated.</summary>
public sealed class HideLoaderSystem : IExecuteStep
{
    private bool _show = true;

    public void Execute()
    {
        if (_show)
        {
            _show = false;
            LoaderScene.Hide();
            LoaderOpponentSearchView.HideLoading();
        }
    }
}
