/*
 * Opponent search loader that keeps no reference to its layout; HideLoading is static and needs no
 * instance.
 */
namespace Korvane.Meta.Windows.OpponentSearch;

public sealed class LoaderOpponentSearchView
{
    public LoaderOpponentSearchView(LoaderOpponentSearchLayout layout) { }

    public void Init() { }

    public void Update(float dt) { }

    public void Cleanup() { }

    public static void HideLoading() { }
}
