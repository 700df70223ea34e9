using System.Diagnostics;

namespace Korvane.Bench;

/// <summary>This program run again in one of its roles.</summary>
/// <param name="Answer">The first line that it wrote.</param>
/// <param name="Seconds">From the start of its process to that line.</param>
internal sealed record Child(string Answer, double Seconds)
{
    public static Child Run(params string[] arguments)
    {
        var program = Path.Combine(AppContext.BaseDirectory, typeof(Child).Assembly.GetName().Name ?? "");
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true };

        // Sound is synthesised and mixed as it is for a player, whether or not this machine has a sound card.
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";

        var clock = Stopwatch.StartNew();
        using var process = Process.Start(start) ?? throw new InvalidOperationException($"{program} did not start.");
        var answer = process.StandardOutput.ReadLine();
        var seconds = clock.Elapsed.TotalSeconds;
        process.WaitForExit();
        return answer is not null && process.ExitCode == 0
            ? new(answer, seconds)
            : throw new InvalidOperationException($"\"{string.Join(' ', arguments)}\" ended with code {process.ExitCode}.");
    }
}
