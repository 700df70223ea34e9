using System.Text.Json;

namespace Korvane.Bench;

/// <param name="Limit">Null where none is set for the size of the window.</param>
internal sealed record Goal(string Key, double? Limit);

/// <param name="Basis">The measurements that the value was worked out from.</param>
internal sealed record Figure(Goal Goal, double Value, string Basis);

/// <summary>One run of the game that gives some figures. It gets a process of its own, so no trial warms up another.</summary>
internal abstract class Trial(params Goal[] goals)
{
    public const string Role = "trial";

    public static Trial[] All =>
    [
        new BattleTrial(), new GarbageTrial(), new BaseTrial(), new WalkTrial(), new StartTrial(),
        new HeadlessTrial(), new ScaleTrial(), new LeakTrial(),
    ];

    public Goal[] Goals => goals;

    private string Name => GetType().Name;

    public static int RunHere(string name)
    {
        Console.WriteLine(JsonSerializer.Serialize(All.Single(trial => trial.Name == name).Measure()));
        return 0;
    }

    public Figure[] RunApart() => JsonSerializer.Deserialize<Figure[]>(Child.Run(Role, Name).Answer) ?? [];

    protected abstract Figure[] Measure();
}
