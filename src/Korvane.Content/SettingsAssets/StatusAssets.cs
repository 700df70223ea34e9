/*
 * Registers the settings of status effects, each with its own priority, plus a separate mastery
 * icon. The local function Add derives the path and the icon from the name, and builds the
 * optional surface inside the factory.
 */
using Korvane.Content.Effects;
using Korvane.Content.Interface;

namespace Korvane.Content.SettingsAssets;

/// <summary>The looks of the status effects. Their icons are drawn in greys, and tinted here.</summary>
internal static class StatusAssets
{
    private const string Folder = "ScriptableObjects/Effects/";

    public static void Register(AssetLibrary library)
    {
        // Only the effect on top can change a helicopter's bullets, so fury outranks all that a helicopter can carry.
        Add("energised", 1, Hues.Cyan, Auras.Energised);
        Add("haste", 2, Hues.Yellow, Auras.Haste);
        Add("repair", 3, Hues.Green, Auras.Repair);
        // This status is placed around the Shell group instead of the default Center, and its last
        // colour is a faint coat of a tenth opacity.
        Add("fortified", 4, Hues.Steel, Auras.Fortified, Auras.Shatter, Hues.Steel.WithAlpha(0.1f), around: PointGroups.Shell);
        Add("shield", 5, Hues.Blue.Lighter(0.25f), Auras.Shield, Auras.Shatter, Hues.Blue.WithAlpha(0.22f), around: PointGroups.Shell);
        // Naming the coat skips the after-effect, which stays null.
        Add("jammed", 6, Hues.Violet, Auras.Jammed, coat: Hues.Violet.WithAlpha(0.22f));
        Add("burning", 7, Hues.Orange, Auras.Burning, Auras.Snuff, Hues.Ember.WithAlpha(0.2f));
        Add("ghost", 8, Hues.Cyan, Auras.Ghost, coat: Hues.Cyan.WithAlpha(0.5f));
        // Fury alone passes a modifier, the one that helicopters list beside their hot bullets;
        // the others keep -1.
        Add("fury", 9, Hues.Red.Lighter(0.15f), Auras.Fury, coat: Hues.Ember.WithAlpha(0.4f), modifier: Weapons.FuryModifier);
        Add("emp", 10, Hues.Blue.Lighter(0.25f), Auras.Emp, Auras.Reboot, Color.Hex(0x2A3F5C));
        library.Add(ResourcesList.UiMasteryIcon, () => Icons.Named("statuses/mastery"));

        // A status without a coat gets a null surface. With one, the surface is named after the
        // status, as in surface_burning, so names must stay distinct.
        void Add(
            string name, int priority, Color tint, FxSimple aura, FxSimple? after = null, Color? coat = null,
            int modifier = -1, string around = PointGroups.Center) =>
            library.Add(Folder + name, () => new EffectSettings
            {
                Priority = priority,
                Icon = Icons.Named($"statuses/{name}"),
                IconColor = tint,
                Fx = aura,
                AfterFx = after,
                Placeholder = around,
                FxSurface = coat is { } color ? Coats.Held($"surface_{name}", color) : null,
                Modifier = modifier,
            });
    }
}
