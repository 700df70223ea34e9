/*
 * Holds the palette that models name without a prefix through a static using, so a change here
 * recolours the models that use the entry. A bare colour converts to a plain Paint, while Glossy,
 * Glowing and the constructor add gloss, glow or both. The fields depend on nothing else in the
 * class, so their order is free.
 */
namespace Korvane.Content.Models;

/// <summary>The finishes that all machines and structures share.</summary>
internal static class Paints
{
    public static readonly Paint Soot = Color.Hex(0x17191D);
    public static readonly Paint Rubber = Color.Hex(0x26282C);
    /// <summary>
    /// Rotor compares blade paint with this entry to choose the colour of the blur, so blades
    /// painted otherwise blur in their own colour.
    /// </summary>
    public static readonly Paint Gunmetal = Paint.Glossy(Color.Hex(0x3A3F47), 0.3f);
    public static readonly Paint Steel = Paint.Glossy(Color.Hex(0x7D8791), 0.35f);
    public static readonly Paint Alloy = Paint.Glossy(Color.Hex(0xC3CBD1), 0.4f);
    public static readonly Paint Copper = Paint.Glossy(Color.Hex(0xC9773C), 0.5f);
    /// <summary>
    /// Glow and gloss together need the constructor, as in Glass.
    /// </summary>
    public static readonly Paint Gold = new(Color.Hex(0xFFC933), Glow: 0.25f, Gloss: 0.5f);
    public static readonly Paint Glass = new(Color.Hex(0x2F86C4), Glow: 0.3f, Gloss: 0.6f);
    public static readonly Paint Concrete = Color.Hex(0xB9BCB8);
    public static readonly Paint Plaster = Color.Hex(0xE4E0D2);
    public static readonly Paint Asphalt = Color.Hex(0x5A6068);
    public static readonly Paint Burlap = Color.Hex(0xCDB47E);
    public static readonly Paint Timber = Color.Hex(0xA87B48);
    public static readonly Paint White = Color.Hex(0xF2F4F2);
    public static readonly Paint Yellow = Color.Hex(0xFFC224);
    public static readonly Paint Orange = Paint.Glossy(Color.Hex(0xF57A2E), 0.2f);
    public static readonly Paint Red = Color.Hex(0xE5483C);
    public static readonly Paint Blue = Color.Hex(0x2E9BE6);

    public static readonly Paint WarmLight = Paint.Glowing(Color.Hex(0xFFDF8A));
    public static readonly Paint RedLight = Paint.Glowing(Color.Hex(0xFF4A3A));
    public static readonly Paint GreenLight = Paint.Glowing(Color.Hex(0x5CFF8F));
    public static readonly Paint BlueLight = Paint.Glowing(Color.Hex(0x7FDCFF));
    public static readonly Paint VioletLight = Paint.Glowing(Color.Hex(0xC98BFF));
    public static readonly Paint Ember = Paint.Glowing(Color.Hex(0xFF8A24));
}
