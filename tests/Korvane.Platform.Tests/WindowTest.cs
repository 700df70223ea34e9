using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Korvane.Platform.Tests;

/// <summary>A running engine in a real window; a logged error fails the test.</summary>
public abstract class WindowTest : IDisposable
{
    protected const float Tick = 1 / 60f;

    private readonly Sandbox _sandbox = new();
    private readonly string _title = $"Korvane test {Guid.NewGuid():N}";

    protected WindowTest()
    {
        Window = DesktopWindow.Open(_title, 1280, 720);
        Runtime = new(new(_sandbox.Folder) { Seed = 1, ScreenSize = Window.PixelSize });
    }

    protected DesktopWindow Window { get; }

    protected Runtime Runtime { get; }

    protected string Folder => _sandbox.Folder;

    public void Dispose()
    {
        Runtime.Dispose();
        Window.Dispose();
        _sandbox.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Color ColorAt(Texture picture, Vector2 point) =>
        Color.Unpack(picture.Pixels[(int)point.Y * picture.Width + (int)point.X]).WithAlpha(1);

    protected static bool IsNear(Color expected, Color actual, float tolerance = 0.03f) =>
        Vector4.Distance(expected.ToVector(), actual.ToVector()) <= tolerance;

    protected static void AssertColor(Color expected, Texture picture, Vector2 point, float tolerance = 0.03f) => Assert.True(
        IsNear(expected, ColorAt(picture, point), tolerance),
        $"Expected {expected.ToHex()} at {point}, found {ColorAt(picture, point).ToHex()}.");

    /// <summary>The box round every pixel of a colour.</summary>
    protected static Rect Find(Color color, Texture picture)
    {
        var found = Enumerable.Range(0, picture.Pixels.Length)
            .Select(index => new Vector2(index % picture.Width, index / picture.Width))
            .Where(point => IsNear(color, ColorAt(picture, point)))
            .ToList();
        Assert.NotEmpty(found);
        return Rect.Between(found.Aggregate(Vector2.Min), found.Aggregate(Vector2.Max) + Vector2.One);
    }

    /// <summary>Captures the window, and keeps the picture in the folder that KORVANE_PICTURES names, if any.</summary>
    protected Texture Look(string suffix = "", [CallerMemberName] string test = "")
    {
        var picture = Window.Capture();
        if (Environment.GetEnvironmentVariable("KORVANE_PICTURES") is { Length: > 0 } folder)
            Png.Save(picture, Path.Combine(folder, $"{test}{suffix}.png"));
        return picture;
    }

    /// <summary>Runs the window's loop while xdotool acts on it (as <c>%1</c>), until all its input is used up.</summary>
    protected void Drive(string commands)
    {
        using var tool = Process.Start("xdotool", ["search", "--sync", "--name", _title, .. commands.Split(' ')]);
        var (patience, quietFrames) = (Stopwatch.StartNew(), 0);
        Window.Run(Runtime, _ =>
        {
            quietFrames = tool.HasExited && !Input.IsBusy ? quietFrames + 1 : 0;
            if (quietFrames > 5 || patience.Elapsed > TimeSpan.FromMinutes(1))
                Window.Close();
        });

        tool.Kill();
        Assert.True(tool.HasExited && tool.ExitCode == 0, "xdotool failed.");
    }
}
