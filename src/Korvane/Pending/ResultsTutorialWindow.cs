/*
 * Tutorial results window; a change to ResultsWindow applies here too.
 */
namespace Korvane.Play.Windows;

public sealed class ResultsTutorialWindow : ResultsWindow;
