/*
 * Builds four full-screen windows and files them under the paths in ResourcesList. The level-up
 * window has a tree of its own, with cards for what the new level yields. The tower, helicopter
 * and ability windows go through Reveal, which lays out backdrop, rays, headline, name and button
 * around a subject; each then adds its own layout to the result. The layouts are how the game's
 * windows reach the labels, images and buttons.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.LevelUp;

namespace Korvane.Content.Interface;

/// <summary>The screens that celebrate something new: a level, a tower, a helicopter or an ability.</summary>
public static class RevealTemplates
{
    /// <summary>
    /// The widest row of content has to fit in this: the two growth cards of 600 and their gap of
    /// 32 come to 1232.
    /// </summary>
    private const float ContentWidth = 1320;

    private static readonly Vector2 ActionSize = new(400, 96);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiPlayerLevelUpWindow, LevelUp);
        // The out variables belong to the lambda, so each window gets its own set. This layout
        // keeps the tower's name in a field called HelicopterName.
        library.AddTemplate(ResourcesList.UiUnlockedNewTowerWindow, () =>
            Reveal("reveal_tower", Model(out var image), out var name, out var ok)
                .With(new UnlockedNewTowerLayout { OkButton = ok, HelicopterName = name, TowerImage = image }));
        library.AddTemplate(ResourcesList.UiUnlockedNewHelicopterWindow, () =>
            Reveal("reveal_helicopter", Model(out var image), out var name, out var ok)
                .With(new UnlockedNewHelicopterLayout { OkButton = ok, HelicopterName = name, HelicopterImage = image }));
        library.AddTemplate(ResourcesList.UiUnlockedNewAbilityWindow, Ability);
    }

    /// <summary>
    /// Growth pairs from the cards are spread over the eight production and storage fields of the
    /// layout, so the order of the out arguments decides which number lands where.
    /// </summary>
    private static UiObject LevelUp()
    {
        // The number is a child of the badge and so pops in together with it.
        var badge = Kit.Icon(Icons.Level, 280).With(new PopIn(0.2f))
            .Holding(Kit.Text(TextStyle.Display.Outlined.At(128), out var level).Stretched(new(48, 0, 48, 8)));
        // The label before the arrow goes to the layout as Towers. The one after it goes into
        // Levels with the number on the badge, since both show the level just reached.
        var levels = Kit.Row(12, Align.Center,
            Kit.Caption("reveal_base_level", TextStyle.Body.At(32).In(Palette.Muted)),
            Kit.Text(TextStyle.Number, out var previousLevel),
            Kit.Icon(Icons.Right, 24),
            Kit.Text(TextStyle.Number.In(Palette.Gain), out var newLevel));
        var cards = Kit.Row(32, Align.Center,
            GrowthCard(Icons.Coin, "currency_soft_name", out var coinRate, out var coinStore),
            GrowthCard(Icons.Fuel, "fuel_name", out var fuelRate, out var fuelStore));
        // The sound sits on an inactive object of its own, not on the root as in Reveal, so it can
        // be started apart from the opening of the window.
        var sounds = Kit.Group().With(new SoundSource(SoundNames.LevelUp)).Inactive();

        // Both actions lie at the same spot with the same size, and the layout gets both buttons,
        // so only one of them should be visible at a time.
        return Kit.Layer(
                Kit.Layer().With(new Image { Sprite = Skins.Backdrop, Alpha = 0.94f }),
                Kit.Group(Kit.Sunburst(Palette.Coins, 720), badge).Pinned(Align.Center, 0, 290),
                Kit.Caption("reveal_level_up", TextStyle.Display.Outlined.At(80)).Pinned(Align.Center, 0, 84).Sized(1200, 100),
                levels.Pinned(Align.Center, 0, 8).Sized(800, 48),
                cards.Pinned(Align.Center, 0, -176).Sized(1400, 248),
                Action("reveal_next", out var next),
                Action("ui_text_ok", out var ok),
                sounds)
            .With(new KeptReadable(ContentWidth))
            .With(new PlayerLevelUpLayout
            {
                NextButton = next,
                OkButton = ok,
                Levels = [level, newLevel],
                MoneyProductionPrevious = coinRate.Previous,
                MoneyProductionGained = coinRate.Gained,
                MoneyMaxStoradePrevious = coinStore.Previous,
                MoneyMaxStoradeGained = coinStore.Gained,
                FuelProductionPrevious = fuelRate.Previous,
                FuelProductionGained = fuelRate.Gained,
                FuelMaxStoradePrevious = fuelStore.Previous,
                FuelMaxStoradeGained = fuelStore.Gained,
                Towers = previousLevel,
                Sounds = sounds,
            });
    }

    /// <summary>
    /// The first out value is the hourly production and the second the storage. Both rows have the
    /// same form, so swapping them would compile and show the wrong numbers.
    /// </summary>
    private static UiObject GrowthCard(Sprite icon, string nameKey, out Growth production, out Growth storage) => Kit.Card(
            Kit.Row(16, Align.Left, Kit.Icon(icon, 64), Kit.Caption(nameKey, TextStyle.Heading)),
            Kit.Divider(),
            GrowthRow(Icons.Clock, "production_per_hour", out production),
            GrowthRow(Icons.Stash, "production_storage", out storage))
        .AsColumn(12, Align.Center, new(32, 0)).Sized(600, 248);

    /// <summary>
    /// Kit.Stat supplies the old value's label, and the gain is added to the same row after it, in
    /// its own colour.
    /// </summary>
    private static UiObject GrowthRow(Sprite icon, string key, out Growth growth)
    {
        var row = Kit.Stat(icon, key, out var previous).Holding(Kit.Text(TextStyle.Number.In(Palette.Gain), out var gained));
        growth = new(previous, gained);
        return row;
    }

    private static UiObject Ability()
    {
        // The player draws its frames into this target and the TargetImage shows it, so both must
        // get the same one. The panel is 24 larger each way, 984 by 564, which leaves the margin
        // of 12 around the film.
        var film = new RenderTarget(960, 540);
        // The picture and the video lie in one group on the same spot. Both are handed over as
        // objects, so the window can show whichever the ability has.
        var picture = Kit.Icon(Icons.Energy, 360, out var icon);
        var video = Kit.Panel(
                Kit.Layer().Stretched(12).With(new TargetImage { Texture = film }),
                Kit.IconButton(Icons.Right, Tone.Select, out var play, 128))
            .Sized(film.Width + 24, film.Height + 24).With(new VideoPlayer(film), out var player);
        return Reveal("reveal_ability", Kit.Group(picture, video), out var name, out var ok).With(new UnlockedNewAbilityLayout
        {
            OkButton = ok,
            AbilityName = name,
            ImageAbility = picture,
            AbilityImage = icon,
            VideoAbility = video,
            PlayVideoButton = play,
            VideoPlayer = player,
        });
    }

    /// <summary>
    /// The caller builds the subject and adds its layout to the returned root. Only the subject
    /// pops in; the rays behind it do not. The heights fit a model of 720: centred at 8, it ends at
    /// -352, and the button's top edge is at -376, which leaves 24 between them.
    /// </summary>
    private static UiObject Reveal(string headlineKey, UiObject subject, out Label name, out Button ok) => Kit.Layer(
            Kit.Surface(Skins.Backdrop).Stretched(),
            Kit.Group(Kit.Sunburst(Palette.Select.Lighter(0.3f), 1080), subject.With(new PopIn(0.6f))).Pinned(Align.Center, 0, 8),
            Kit.Caption(headlineKey, TextStyle.Heading.Outlined.In(Palette.Coins)).Pinned(Align.Center, 0, 464).Sized(1200, 48),
            Kit.Text(TextStyle.Display.Outlined.At(80), out name).Pinned(Align.Center, 0, 392).Sized(1400, 100),
            Action("ui_text_ok", out ok))
        .With(new KeptReadable(ContentWidth))
        .With(new SoundSource(SoundNames.Unlock));

    /// <summary>
    /// The image that displays the model is part of the preview, so it is fetched from there for
    /// the layout to fill.
    /// </summary>
    private static UiObject Model(out TargetImage image)
    {
        var preview = Kit.ModelPreview().Sized(1280, 720);
        image = preview.Get<TargetImage>();
        return preview;
    }

    /// <summary>
    /// All four windows place their main button through this, so it stays in one spot from one
    /// window to the next and the tutorial can point at it.
    /// </summary>
    private static UiObject Action(string key, out Button button) =>
        Kit.Button(key, Tone.Go, out button).Sized(ActionSize.X, ActionSize.Y).Pinned(Align.Center, 0, -424).TutorialTarget();

    /// <summary>
    /// Keeps the two labels of a row together, so that each row needs a single out parameter.
    /// </summary>
    private readonly record struct Growth(Label Previous, Label Gained);
}
