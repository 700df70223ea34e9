/*
 * Window under the UiResultsWindow key; ResultsWindow does not derive from it.
 */
namespace Korvane.Play.Windows;

public class ResultsBaseWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiResultsWindow;
}
