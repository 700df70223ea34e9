namespace Korvane.Play.Views;

public sealed class HelicopterLayout : Behaviour;
