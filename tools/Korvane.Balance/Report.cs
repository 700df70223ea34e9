using System.CommandLine;
using System.Diagnostics;

namespace Korvane.Balance;

/// <summary>The command: it prints each row as soon as it is known, and fails if one is outside its range.</summary>
internal static class Report
{
    public static Task<int> Run(string[] args)
    {
        var raids = Count("--raids", 200, "The least number of raids for each pilot and difficulty; 0 leaves these rows out.");
        var careers = Count("--careers", 10, "How many careers of each kind are played; 0 leaves these rows out.");
        var processes = Count("--processes", Environment.ProcessorCount, "How many raids are flown at once.", least: 1);
        var seed = Count("--seed", 1, "Another seed gives other careers and raids, which the game was not tuned on.");

        var command = new RootCommand("Measures how hard the game is, with two pilots of human skill and careers of 60 days.")
        {
            raids, careers, processes, seed,
        };
        command.SetAction((given, _) =>
            Print(given.GetValue(raids), given.GetValue(careers), given.GetValue(processes), (ulong)given.GetValue(seed)));
        return command.Parse(args).InvokeAsync(new() { ProcessTerminationTimeout = null });
    }

    private static Option<int> Count(string name, int usual, string description, int least = 0)
    {
        Option<int> option = new(name) { Description = description, DefaultValueFactory = _ => usual };
        option.Validators.Add(given =>
        {
            if (given.Tokens is [var token] && int.TryParse(token.Value, out var count) && count < least)
                given.AddError($"{name} must be at least {least}.");
        });
        return option;
    }

    private static async Task<int> Print(int raids, int careers, int processes, ulong seed)
    {
        var clock = Stopwatch.StartNew();
        var data = new GameData(Path.Combine(AppContext.BaseDirectory, "content"));
        using var squadron = new Squadron(processes);
        var rows = AsyncEnumerable.Empty<Row>();
        if (raids > 0)
            rows = rows.Concat(new RaidRows(data, squadron, raids, seed).Measure());
        if (careers > 0)
            rows = rows.Concat(new CareerRows(data, squadron, careers, seed).Measure());

        var missed = 0;
        await foreach (var row in rows)
        {
            Console.WriteLine(row);
            missed += row.Holds ? 0 : 1;
        }

        Console.WriteLine($"{missed} missed; {squadron.Flown} raids flown in {clock.Elapsed.TotalMinutes:0.0} minutes.");
        return missed == 0 ? 0 : 1;
    }
}
