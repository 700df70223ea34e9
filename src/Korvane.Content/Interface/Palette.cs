namespace Korvane.Content.Interface;

/// <summary>The colours of the interface.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Hex(0x0D151E);
    public static readonly Color Panel = Color.Hex(0x16212E);
    public static readonly Color Card = Color.Hex(0x223246);
    public static readonly Color Line = Color.Hex(0x3A5068);
    public static readonly Color Text = Color.Hex(0xF2F6FA);
    public static readonly Color Muted = Color.Hex(0x9DB0C3);
    public static readonly Color Go = Color.Hex(0x58C24A);
    public static readonly Color Attack = Color.Hex(0xFF9A1F);
    public static readonly Color Select = Color.Hex(0x2E9BE6);
    public static readonly Color Danger = Color.Hex(0xE5483C);
    public static readonly Color Coins = Color.Hex(0xFFC933);
    public static readonly Color Gems = Color.Hex(0xC06BFF);
    public static readonly Color Fuel = Color.Hex(0xFF6B4A);
    public static readonly Color Tickets = Color.Hex(0x3FD6C4);

    /// <summary>A price that the player cannot pay; light enough to read on a button.</summary>
    public static readonly Color Lacking = Color.Hex(0xFF8F85);

    /// <summary>What has been or will be gained.</summary>
    public static readonly Color Gain = Go.Lighter(0.25f);

    public static Color Of(Tone tone) => tone switch
    {
        Tone.Go => Go,
        Tone.Attack => Attack,
        Tone.Select => Select,
        Tone.Danger => Danger,
        Tone.Premium => Gems.Darker(0.12f),
        _ => Line,
    };
}

/// <summary>What a button means. A price is on <see cref="Go"/> only where a click pays it at once.</summary>
public enum Tone
{
    Quiet,
    Go,
    Attack,
    Select,
    Danger,
    Premium,
}
