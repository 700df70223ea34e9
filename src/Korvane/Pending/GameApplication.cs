namespace Korvane.Application;

public sealed class GameApplication
{
    public static GameApplication Instance { get; } = new();

    public GameSettings GameSettings { get; } = new();
}
