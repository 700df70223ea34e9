/*
 * Common base of the league and tutorial results windows, which can also be created itself.
 */
namespace Korvane.Play.Windows;

public class ResultsWindow : WindowView
{
    protected override string GetPrefabPath() => "";
}
