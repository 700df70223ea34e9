using System.CommandLine;
using System.Text.Json;

namespace Korvane.Bench;

/// <summary>The command: it runs the chosen trials one after another and reports their figures.</summary>
internal static class Benchmark
{
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    public static int Run(string[] args)
    {
        Option<FileInfo?> json = new("--json") { Description = "Write the figures to this file too." };
        Option<string[]> only = new("--only")
        {
            Description = "Run only the trials that give these figures.",
            AllowMultipleArgumentsPerToken = true,
        };
        only.AcceptOnlyFromAmong([.. Trial.All.SelectMany(trial => trial.Goals).Select(goal => goal.Key)]);

        Option<string> size = new("--size")
        {
            Description = "The size of the window.",
            DefaultValueFactory = _ => WindowSize.Usual,
        };

        var command = new RootCommand("Measures the real game. All but the headless figures need a display.")
        {
            json, only, size,
        };
        command.SetAction(arguments =>
        {
            WindowSize.Choose(arguments.GetRequiredValue(size));
            Report(arguments.GetValue(only) ?? [], arguments.GetValue(json));
        });
        return command.Parse(args).Invoke();
    }

    private static void Report(string[] keys, FileInfo? file)
    {
        Dictionary<string, double> values = [];
        Console.WriteLine($"{"figure",-24}{"value",9}{"at most",9}");
        foreach (var trial in Trial.All.Where(trial => keys.Length == 0 || trial.Goals.Any(goal => keys.Contains(goal.Key))))
        {
            foreach (var ((key, limit), value, basis) in trial.RunApart())
            {
                values[key] = value;
                var verdict = value > limit ? "MISSED" : limit is null ? "" : "ok";
                Console.WriteLine($"{key,-24}{value,9:0.###}{limit,9}  {verdict,-8}{basis}");
            }
        }

        if (file is not null)
            File.WriteAllText(file.FullName, JsonSerializer.Serialize(values, Indented));
    }
}
