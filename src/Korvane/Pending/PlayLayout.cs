namespace Korvane.Play.Views;

public sealed class PlayLayout : Behaviour;
