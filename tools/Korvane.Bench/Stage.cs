using Korvane.Platform;

namespace Korvane.Bench;

/// <summary>The game with a fully built base in a real window: with sound, every frame drawn, and no frame cap.</summary>
internal sealed class Stage : IDisposable
{
    private readonly DesktopWindow _window = DesktopWindow.Open("Korvane benchmark", WindowSize.Current);
    private readonly AudioOutput _audio = new();

    public Stage(int frameRate = Scenarios.FrameRate)
    {
        _window.WaitsForDisplay = false;
        var options = Scenarios.Options with { FrameRate = frameRate, ScreenSize = _window.PixelSize, AfterFrame = Draw };
        Game = TestGame.AtBase(Scenarios.BuildEverything, options);
    }

    public event Action? Drawn;

    public TestGame Game { get; }

    public void Dispose()
    {
        _audio.Dispose();
        Game.Dispose();
        _window.Dispose();
    }

    private void Draw(Runtime runtime)
    {
        _window.Draw();
        Drawn?.Invoke();
    }
}
