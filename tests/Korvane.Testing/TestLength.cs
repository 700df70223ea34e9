namespace Korvane.Testing;

/// <summary>The endurance tests are short unless KORVANE_LONG_TESTS=1 is set.</summary>
public static class TestLength
{
    public static bool IsLong { get; } = Environment.GetEnvironmentVariable("KORVANE_LONG_TESTS") == "1";

    public static int Of(int usually, int whenLong) => IsLong ? whenLong : usually;
}
