using Korvane.Platform;

namespace Korvane.Bench;

/// <summary>The game with a fully built base in a real window: with sound, every frame drawn, and no frame cap.</summary>
internal sealed class Stage : IDisposable
{
    public const int Width = 1280;
    public const int Height = 720;

    private readonly DesktopWindow _window = DesktopWindow.Open("Korvane benchmark", (Width, Height));
    private readonly AudioOutput? _audio = AudioOutput.TryOpen();

    public Stage()
    {
        _window.WaitsForDisplay = false;
        var options = Scenarios.Options with { ScreenSize = _window.PixelSize, AfterFrame = _ => _window.Draw() };
        Game = TestGame.AtBase(Scenarios.BuildEverything, options);
    }

    public TestGame Game { get; }

    public void Dispose()
    {
        _audio?.Dispose();
        Game.Dispose();
        _window.Dispose();
    }
}
