namespace Korvane.Tests.Windows;

/// <summary>A base with the means to build, and one sentry, one empty slot and two builders.</summary>
public abstract class BuilderTest(int level) : IDisposable
{
    protected TestGame Game { get; } = TestGame.AtBase(player => player.MakeBuilder(level));

    protected static UserItemsService Items => UserItemsService.Instance;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Puts a moment of the league some seconds from now. The client adds a second to what it is sent.</summary>
    protected static void SetLeagueTime(string key, int seconds) => PlayerStateService.Instance.Load(
        new JsonObject { ["league_info"] = new JsonObject { [key] = NetworkService.Instance.ServerTime + seconds - 1 } });
}
