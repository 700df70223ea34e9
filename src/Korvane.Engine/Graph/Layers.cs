namespace Korvane.Engine;

/// <summary>Numbers the layers that cameras and ray casts select objects by, in the order they are first named.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Everything = ~0;

    private static readonly List<string> Names = ["Default"];

    public static int Named(string name)
    {
        if (!Names.Contains(name))
            Names.Add(Names.Count < 32 ? name : throw new InvalidOperationException($"No room for the layer {name}."));
        return Names.IndexOf(name);
    }

    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            mask |= 1 << Named(name);
        return mask;
    }

    public static bool Includes(int mask, int layer) => (mask & 1 << layer) != 0;
}
