using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Korvane.Platform.Tests;

/// <summary>A running engine in a real window; a logged error fails the test.</summary>
public abstract class WindowTest : IDisposable
{
    protected const float Tick = 1 / 60f;

    private const string Title = "Korvane test";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly Sandbox _sandbox = new();

    protected WindowTest(bool fullQuality = false)
    {
        UseTestDisplay();
        Window = DesktopWindow.Open(Title, (1280, 720), fullQuality);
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

    internal static void UseTestDisplay()
    {
        foreach (var (name, value) in TestDisplay.Variables)
            NativeEnvironment.Set(name, value);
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

    protected string[] TakeErrors() => _sandbox.TakeErrors();

    /// <summary>Captures the window, and keeps the picture in the folder that KORVANE_PICTURES names, if any.</summary>
    protected Texture Look(string suffix = "", [CallerMemberName] string test = "")
    {
        var picture = Window.Capture();
        if (Environment.GetEnvironmentVariable("KORVANE_PICTURES") is { Length: > 0 } folder)
            Png.Save(picture, Path.Combine(folder, $"{test}{suffix}.png"));
        return picture;
    }

    /// <summary>Lets xdotool act on the window, as <c>%1</c>.</summary>
    protected static void Command(string commands)
    {
        var xdotool = new ProcessStartInfo("xdotool", ["search", "--sync", "--name", Title, .. commands.Split(' ')]);
        using var tool = Process.Start(xdotool.OnTestDisplay())!;
        if (!tool.WaitForExit(Patience))
            tool.Kill();
        Assert.True(tool.HasExited && tool.ExitCode == 0, "xdotool failed.");
    }

    /// <summary>
    /// Carries out a <see cref="Command"/>, and then runs the window's loop until what is expected has arrived.
    /// So it all happens between two frames, which is the hardest case and the same in every run.
    /// </summary>
    protected void Drive(string commands, Func<bool> until)
    {
        Command(commands);

        var clock = Stopwatch.StartNew();
        Window.Run(Runtime, _ =>
        {
            if (until() && !Input.IsBusy || clock.Elapsed > Patience)
                Window.Close();
        });
    }
}
