using Korvane.Platform;

namespace Korvane.Tour;

/// <summary>A stretch of the tour: it starts a game with <see cref="Options"/>, plays, and takes pictures on the way.</summary>
internal abstract class Leg
{
    // The frames between pictures are drawn now and then, which is enough to meet the renderer's errors.
    private const int FramesBetweenDrawings = 30;

    // An old screen fades only over frames that are drawn, and no picture should show it.
    private const int FramesOfFading = 5;

    private readonly List<string> _flaws = [];
    private DesktopWindow _window = null!;
    private string _folder = "";
    private int _lastChange;

    public string Name => GetType().Name[..^nameof(Leg).Length];

    protected TestOptions Options => new() { ScreenSize = _window.PixelSize, AfterFrame = DrawSometimes };

    /// <summary>False when the game logged an error, could not be played, or clipped a text.</summary>
    public bool Run(DesktopWindow window, string folder)
    {
        (_window, _folder) = (window, folder);
        Screen.Dissolving += NoteChange;
        try
        {
            Play();
        }
        catch (Exception failure)
        {
            _flaws.Add(failure.ToString());
        }
        finally
        {
            Screen.Dissolving -= NoteChange;
        }

        Console.WriteLine($"{Name}: {(_flaws.Count == 0 ? "ok" : string.Join("\n  ", _flaws.Prepend("FAILED")))}");
        return _flaws.Count == 0;
    }

    protected abstract void Play();

    /// <summary>Saves the screen once it has settled, named after the top window unless a name is given.</summary>
    protected void Shoot(TestGame game, string? name = null, float settle = 0.5f)
    {
        game.Wait(settle);
        name ??= game.Window?.GetType().Name ?? GameApplication.Instance.CurrentScene?.GetType().Name ?? Name;
        _window.Draw();
        game.Step();
        _window.SaveScreenshot(Path.Combine(_folder, $"{name}.png"));
        _flaws.AddRange(game.ClippedLabels.Select(label => $"{name}: \"{label.Text}\" does not fit {label.Owner}"));
    }

    private void NoteChange(bool isSceneKept) => _lastChange = Frame.Count;

    private void DrawSometimes(Runtime runtime)
    {
        if (Frame.Count % FramesBetweenDrawings == 0 || Frame.Count - _lastChange <= FramesOfFading)
            _window.Draw();
    }
}
