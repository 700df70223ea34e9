namespace Korvane.Services.StaticData;

/// <summary>The kinds of damage. The names are written as the game parameters and the text keys spell them.</summary>
[Flags]
public enum ResistType : byte
{
    none = 0,
    kinetic = 2,
    thermal = 4,
    explosive = 8,
    all = kinetic | thermal | explosive,
}

public static class Resist
{
    /// <summary>The name of the damage kind as the player reads it.</summary>
    public static string ToString(ResistType type) => LocalizationService.StringWithKey($"code_ui_text_{type}");
}
