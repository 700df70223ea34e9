namespace Korvane.Play.Windows;

/// <summary>The result of an ordinary raid.</summary>
public class ResultsWindow : ResultsBaseWindow;
