/*
 * Registers the badges of raid difficulties and the card backs of consumable groups. Difficulties
 * take their picture from a file chosen by id, while Back writes each card as SVG text from the
 * group's colour, a side and a corner radius.
 */
namespace Korvane.Content.SettingsAssets;

/// <summary>The looks of what a raid is prepared with: the difficulties' badges and the backs of the consumable groups.</summary>
public static class RaidAssets
{
    private static readonly string[] Difficulties = ["easy", "normal", "hard"];

    /// <summary>
    /// Only the base colour is kept for a group. Back lightens it for the middle and the border and
    /// darkens it towards the edge.
    /// </summary>
    private static readonly Dictionary<string, Color> Groups = new()
    {
        ["offence"] = Color.Hex(0xB8433A),
        ["defence"] = Color.Hex(0x3F9150),
        ["support"] = Color.Hex(0x2F7CC2),
    };

    public static void Register(AssetLibrary library)
    {
        foreach (var id in Difficulties)
        {
            // The id "easy" gives the title key difficulty_easy and the picture difficulties/easy.
            library.Add($"ScriptableObjects/Difficulties/{id}", () =>
                new DifficultyVisualSettings { TitleKey = $"difficulty_{id}", Icon = Sprite.Svg($"difficulties/{id}") });
        }

        foreach (var (id, color) in Groups)
        {
            // Both backs share one drawing whose stripes lie on a grid of 8 units, scaled by side
            // / 8: 17 for 136 and 34 for 272. That is an integer division, so a side that is not a
            // multiple of 8 would leave the stripes short of the edge.
            library.Add($"ScriptableObjects/Consumables/{id}", () =>
                new ConsumablesGroupVisualSettings { SmallBack = Back(color, 136, 16), BigBack = Back(color, 272, 24) });
        }
    }

    /// <summary>A square card, lit in the middle, with slanting stripes like those of a supply crate.</summary>
    private static Sprite Back(Color color, int side, int radius) => Sprite.FromSvgText($"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {side} {side}" width="{side}" height="{side}">
          <radialGradient id="light" cx="0.42" cy="0.38" r="0.75">
            <stop stop-color="{UiUtils.Hex(color.Lighter(0.22f))}"/>
            <stop offset="1" stop-color="{UiUtils.Hex(color.Darker(0.5f))}"/>
          </radialGradient>
          <clipPath id="card"><rect width="{side}" height="{side}" rx="{radius}"/></clipPath>
          <rect x="1" y="1" width="{side - 2}" height="{side - 2}" rx="{radius - 1}" fill="url(#light)"
                stroke="{UiUtils.Hex(color.Lighter(0.3f))}" stroke-width="2"/>
          <g clip-path="url(#card)">
            <path transform="scale({side / 8})" d="M-1 4 4-1M-1 7 7-1M1 9 9 1M4 9 9 4" stroke="#FFF" stroke-opacity="0.06"/>
          </g>
        </svg>
        """);
}
