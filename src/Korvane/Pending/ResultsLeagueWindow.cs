/*
 * League results window that takes all its behaviour from ResultsWindow.
 */
namespace Korvane.Play.Windows;

public sealed class ResultsLeagueWindow : ResultsWindow;
