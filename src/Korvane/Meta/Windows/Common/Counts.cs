namespace Korvane.Meta.Windows.Common;

public static class Counts
{
    /// <summary>The builders line of a window, which is shown only while every builder is busy.</summary>
    public static string BusyBuilders => OutOf(BuildersService.Instance.Max, BuildersService.Instance.Max);

    public static string OutOf<T>(T count, T limit) => $"<b>{count}</b>/{limit}";
}
