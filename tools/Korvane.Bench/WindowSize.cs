namespace Korvane.Bench;

/// <summary>The size of every window that is measured. The children find it in their environment.</summary>
internal static class WindowSize
{
    public const string Usual = "1280x720";

    private const string Variable = "KORVANE_BENCH_SIZE";

    public static (int Width, int Height) Current
    {
        get
        {
            var sides = (Environment.GetEnvironmentVariable(Variable) ?? Usual).Split('x');
            return (int.Parse(sides[0]), int.Parse(sides[1]));
        }
    }

    public static void Choose(string size) => Environment.SetEnvironmentVariable(Variable, size);
}
