using System.Diagnostics;

namespace Korvane.Testing;

/// <summary>
/// An X display for this process alone. On a shared one, a window that opens takes the focus and the clicks of the test
/// beneath it.
/// </summary>
internal static class TestDisplay
{
    // The shell ends the server when its input closes, which it does however this process ends. Without -noreset the
    // server restarts whenever its last window closes, and turns the next test away meanwhile.
    private const string Script =
        "sh -c 'echo $$; exec Xvfb -displayfd 1 -screen 0 2560x1440x24 -noreset' & exec >&-; read -r _; kill $!";

    private static readonly Process? Server = !IsInstalled("Xvfb") ? null : Process.Start(
        new ProcessStartInfo("sh", ["-c", Script]) { RedirectStandardInput = true, RedirectStandardOutput = true });

    /// <summary>The X server's process. Without Xvfb there is none.</summary>
    public static string? ServerId { get; } = Server?.StandardOutput.ReadLine();

    /// <summary>The environment that leads a program there. Without Xvfb it is empty, and windows open on the desktop.</summary>
    public static Dictionary<string, string> Variables { get; } = Server is null ? [] : new()
    {
        ["DISPLAY"] = $":{Server.StandardOutput.ReadLine() ?? throw new IOException("Xvfb did not start.")}",
        ["SDL_VIDEO_DRIVER"] = "x11",
    };

    public static ProcessStartInfo OnTestDisplay(this ProcessStartInfo program)
    {
        foreach (var (name, value) in Variables)
            program.Environment[name] = value;
        return program;
    }

    public static bool IsInstalled(string program) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Any(folder => File.Exists(Path.Combine(folder, program)));
}
