/*
 * Component type that the LoaderOpponentSearchView constructor takes.
 */
namespace Korvane.Meta.Windows.OpponentSearch;

public sealed class LoaderOpponentSearchLayout : Behaviour;
