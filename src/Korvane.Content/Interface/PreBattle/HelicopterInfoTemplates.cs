/*
 * Builds the window that lists a helicopter's weapon and armour figures, and the row that
 * describes one ability. Window makes two tables of Stat rows and collects their value parts into
 * a HelicopterInfoLayout. The column for abilities starts empty; AbilityRow is registered under
 * its own key so that rows can be created separately and added to it.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>A helicopter's specifications, and the row of one of its abilities.</summary>
internal static class HelicopterInfoTemplates
{
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiHelicopterInfoWindow, Window);
        library.AddTemplate(ResourcesList.UiHelicopterInfoAbilityPrefab, AbilityRow);
    }

    private static UiObject Window()
    {
        var weapon = Table("helicopter_info_weapon",
            Stat(Icons.Attack, "helicopter_info_attack_type", out var attackType),
            Stat(Icons.Speed, "helicopter_info_dps", out var dps),
            Stat(Icons.Damage, "helicopter_info_damage", out var damage),
            Stat(Icons.Range, "helicopter_info_crit_chance", out var critChance),
            Stat(Icons.Power, "helicopter_info_crit_mult", out var critMult));
        var armour = Table("helicopter_info_armour",
            Stat(Icons.Structure, "helicopter_info_structure", out var structure),
            Stat(Icons.Named("resist_kinetic"), "helicopter_info_kinetic", out var kinetic),
            Stat(Icons.Named("resist_thermal"), "helicopter_info_thermal", out var thermal),
            Stat(Icons.Named("resist_explosive"), "helicopter_info_explosive", out var explosive));

        // The tables take 2 * 588 + 24 = 1200 of the dialog's 1280. The abilities caption is
        // handed out along with the column, so the two can be shown or hidden together.
        return Dialog("helicopter_info_title", new(1280, 0), out var parts,
                Row(24, Align.Top, weapon, armour),
                Caption("helicopter_info_abilities", TextStyle.Tag.Left, out var abilitiesTitle),
                Column(12, Align.Top).As(out var abilities))
            .With(new HelicopterInfoLayout
            {
                CloseButton = parts.Close,
                CloseBack = parts.Backdrop,
                AttackType = attackType,
                Dps = dps,
                Attack = damage,
                CritChance = critChance,
                CritMult = critMult,
                Structure = structure,
                KineticResist = kinetic,
                ThermalResist = thermal,
                ExplosiveResist = explosive,
                AbilitiesTitle = abilitiesTitle,
                Abilities = abilities,
            });
    }

    /// <summary>
    /// Puts the caption and the rows into one collection, so that the well spaces them alike. The
    /// fixed height keeps both tables level although one has five rows and the other four: 332 less
    /// 40 of padding, 32 of caption and five gaps of 4 leaves 240, or 48 for each of five rows. A
    /// sixth row would need more.
    /// </summary>
    private static UiObject Table(string titleKey, params IEnumerable<SceneObject> rows) =>
        Well([Caption(titleKey, TextStyle.Tag.Left).Sized(0, 32), .. rows]).AsColumn(4, padding: new(28, 20)).Sized(588, 332);

    /// <summary>
    /// The text begins at 120 because the icon ends at 16 + 84 = 100, which leaves a gap of 20. Its
    /// height follows the card's 108, so a long description wraps within that.
    /// </summary>
    private static UiObject AbilityRow() => Card(
            Icon(Icons.Energy, 84, out var icon).Pinned(Align.Left, 16),
            Column(2, Align.Left,
                    Text(TextStyle.Heading.At(28).Left, out var name),
                    Text(TextStyle.Note.Wrapped.Left, out var description))
                .Stretched(new(120, 4, 24, 4)))
        .Sized(0, 108)
        .With(new HelicopterInfoAbilityLayout { AbilityImage = icon, AnilityName = name, AnilityDesciription = description });
}
