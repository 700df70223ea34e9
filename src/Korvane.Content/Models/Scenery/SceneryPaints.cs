namespace Korvane.Content.Models;

/// <summary>Weathered finishes for the small things on an island, among which the units' own paints stand out.</summary>
internal static class SceneryPaints
{
    public static readonly Paint DarkTimber = Color.Hex(0x7A5636);
    public static readonly Paint Stone = Color.Hex(0x9A9588);
    public static readonly Paint Soil = Color.Hex(0x9C7A4E);
    public static readonly Paint Iron = Color.Hex(0x3B4047);
    public static readonly Paint Zinc = Color.Hex(0x9AA5AD);
    public static readonly Paint Rust = Color.Hex(0xA9573A);
    public static readonly Paint Drab = Color.Hex(0x66764A);
    public static readonly Paint Khaki = Color.Hex(0xCDB985);
    public static readonly Paint Whitewash = Color.Hex(0xF4F0E4);
    public static readonly Paint Scarlet = Color.Hex(0xD9503F);
    public static readonly Paint Marine = Color.Hex(0x3C7FB0);
}
