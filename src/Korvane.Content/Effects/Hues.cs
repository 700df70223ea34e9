/*
 * Holds the palette that coats, auras and emitters share, so changing one value recolours each
 * effect that names it. Callers derive tints and transparency with Lighter and WithAlpha instead
 * of adding near duplicates.
 */
namespace Korvane.Content.Effects;

/// <summary>The colours of the effects. They are strong, since they must stand out against sunlit sand and sea.</summary>
internal static class Hues
{
    /// <summary>
    /// From here to Ember the colours run in the order in which the Burning ramp cools, before it
    /// ends in Soot.
    /// </summary>
    public static readonly Color WhiteHot = Color.Hex(0xFFF8DC);
    public static readonly Color Yellow = Color.Hex(0xFFD23C);
    public static readonly Color Orange = Color.Hex(0xFF8A1A);
    public static readonly Color Ember = Color.Hex(0xD93A12);
    public static readonly Color Red = Color.Hex(0xFF3B2E);
    public static readonly Color Green = Color.Hex(0x4CF06A);
    public static readonly Color Cyan = Color.Hex(0x7DF0FF);
    public static readonly Color Blue = Color.Hex(0x2E9BFF);
    public static readonly Color Violet = Color.Hex(0xB45CFF);
    public static readonly Color Steel = Color.Hex(0xB4C2D0);
    public static readonly Color Soot = Color.Hex(0x2E2B2C);
    public static readonly Color Ash = Color.Hex(0x6B6664);
    public static readonly Color Vapour = Color.Hex(0xEEF0F0);
    public static readonly Color Dust = Color.Hex(0xD9C7A0);
}
