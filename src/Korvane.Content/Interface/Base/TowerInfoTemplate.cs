/*
 * Builds the tower window as one tree of UI objects and registers that builder in the asset
 * library under a single resource key. Window puts together the showcase, the value column and the
 * action row, then attaches a TowerInfoLayout through which code outside the tree reaches the
 * labels, images and buttons. Each helper builds its own subtree and hands back the matching
 * layout, so it has to run before the initializer that quotes its parts. The alternatives in the
 * action row share one area, and nothing here chooses between them: that is left to whoever holds
 * the layouts.
 */
using Korvane.Meta.Windows.Towers;

namespace Korvane.Content.Interface;

/// <summary>The tower window: the model at the left, its values at the right, and what can be done with it below.</summary>
public static class TowerInfoTemplate
{
    /// <summary>
    /// Shared by the place button and the timer's buttons, so that they are equally wide at the
    /// right end of the row.
    /// </summary>
    private const float ActionWidth = 400;

    /// <summary>
    /// Passes the method rather than a built object, so the window is built when the library
    /// invokes it.
    /// </summary>
    public static void Register(AssetLibrary library) => library.AddTemplate(ResourcesList.UiTowerInfoWindow, Window);

    /// <summary>
    /// Parts are created inside the argument lists and caught with `out var`, so the statement
    /// order matters: the layout at the end can only quote what the earlier calls have already
    /// produced.
    /// </summary>
    private static UiObject Window()
    {
        var stage = Kit.Surface(Skins.Showcase,
            Kit.Shape(Skins.Glow, Palette.Select.Lighter(0.3f)).Stretched(2),
            Kit.ModelPreview().Stretched(new(2, 8, 2, 28)).As(out var preview),
            Kit.Icon(Icons.Lock, 128, out var padlock));
        // Goes into the dialog empty. Specification fills it later, because it also needs the
        // window's header and title, which exist only once Kit.Dialog has returned.
        var values = Kit.Column(8, Align.Top).Flexible();
        // Stash keeps to the left of this area while Build, Timer and the place button keep to the
        // right, so the stash controls can stand beside any one of the others.
        var actions = Kit.Group(
            Stash(out var stash),
            Build(out var build),
            Timer(out var timer),
            Kit.Button("tower_place", Tone.Go, out var unstash).Sized(ActionWidth, Kit.ButtonHeight).Pinned(Align.Right));

        // The title key is null because the tower's name is written at run time, through
        // TowerName, which is bound to window.Title.
        var dialog = Kit.Dialog(null, new(1520, 832), out var window,
            Kit.Row(32, Align.Top, stage.Sized(680, 0).Flexible(), values).Flexible(),
            actions.Sized(0, Kit.ButtonHeight));
        return dialog.Holding(Kit.CornerCurrencyPlate(out var plate)).With(new TowerInfoLayout
        {
            ItemsPlateLayout = plate,
            CloseButton = window.Close,
            CloseBack = window.Backdrop,
            UnavailableColor = Palette.Card,
            TowerImage = preview.Get<TargetImage>(),
            LockTowerImage = padlock,
            TowerStashLayout = stash,
            TowerSpecificationLayout = Specification(window, values),
            TowerBuildLayout = build,
            TowerUpgradingLayout = timer,
            UnstashButton = unstash,
        });
    }

    /// <summary>
    /// Adds to a header and a column that are already in the dialog instead of returning a new
    /// object. The result is the layout itself, since Add returns the component while With returns
    /// the object.
    /// </summary>
    private static TowerSpecificationLayout Specification(WindowParts window, UiObject column)
    {
        // The arrow is a child of the next level's label, so it moves and hides together with it.
        // Its 28 units, offset by -42, run from -42 to -14, which centres it in the gap of 56 with
        // 14 on either side.
        window.Header.Holding(Kit.Row(56, Align.Right,
            Kit.Text(TextStyle.Heading, out var level),
            Kit.Text(TextStyle.Heading.In(Palette.Gain), out var nextLevel)
                .Holding(Kit.Icon(Icons.Right, 28).Pinned(Align.Left, -42))));
        // The empty group of height 8 sets the ability text apart from the rows: with the column's
        // spacing of 8 on both sides of it, the gap is 8 + 8 + 8 = 24 instead of 8.
        column.Holding(
            ValueRow(Icons.Attack, "tower_attack_type", out var attackType),
            ValueRow(Icons.Structure, "tower_structure", out var structure),
            ValueRow(Icons.Speed, "tower_dps", out var dps),
            ValueRow(Icons.Damage, "tower_damage", out var damage),
            ValueRow(Icons.Power, "tower_power", out var power),
            Kit.Group().Sized(0, 8),
            Kit.Well(Kit.Caption("tower_ability", TextStyle.Tag), Kit.Text(TextStyle.Body.Wrapped, out var ability))
                .AsColumn(8, Align.Center, new(32, 12)).Flexible());
        // The damage row is exposed as Attack, whereas AttackType belongs to the first row; mixing
        // the two up would put the values under the wrong captions.
        return column.Add(new TowerSpecificationLayout
        {
            TowerName = window.Title,
            TowerCurrentLevel = level,
            TowerNextLevel = nextLevel,
            AttackType = attackType,
            Structure = structure,
            Dps = dps,
            Attack = damage,
            Power = power,
            AbilityDescription = ability,
        });
    }

    /// <summary>
    /// The gain keeps a fixed width of 88 even without text, so the current values end at the same
    /// place in each row. The name is flexible and takes what width is left.
    /// </summary>
    private static UiObject ValueRow(Sprite icon, string key, out SpecificationItemLayout layout) =>
        Kit.Shape(Skins.Rounded(12), Palette.Card)
            .AsRow(16, padding: new(16, 0, 24, 0)).Sized(0, 64)
            .Holding(
                Kit.Icon(icon, 44),
                Kit.Caption(key, TextStyle.Body.Left.In(Palette.Muted), out var name).Flexible(),
                Kit.Text(TextStyle.Number.Right, out var value),
                Kit.Text(TextStyle.Strong.Right.In(Palette.Gain), out var gain).Sized(88, 0))
            .With(new SpecificationItemLayout { Name = name, CurrentValue = value, NextValue = gain }, out layout);

    private static UiObject Stash(out TowerStashLayout layout)
    {
        // Created by hand because this form of Kit.Button takes a ready component along with its
        // own content, here an icon and a caption, rather than giving the button back.
        var move = new Button();
        var count = Fact.Of(Icons.Stash, "tower_in_stash");
        var stashed = Kit.Row(12, Align.Left, Kit.Icon(Icons.Stash, 56), Kit.Caption("tower_stashed", TextStyle.Strong));
        layout = new() { ToStashButton = move, InStashPlate = count.Root, InStashValue = count.Value, StashedPlate = stashed };
        return Kit.Row(0, Align.Left,
                Kit.Button(move, Tone.Quiet, Kit.Icon(Icons.Stash, 48), Kit.Caption("tower_to_stash", TextStyle.Button)),
                count.Root,
                stashed)
            .Stretched().With(layout);
    }

    /// <summary>
    /// Each fact is used twice: its Root is placed in the row and exposed as the object to show or
    /// hide, and its Value is the label to write to. A new fact needs both in the layout, or it
    /// can't be controlled from outside.
    /// </summary>
    private static UiObject Build(out TowerBuildLayout layout)
    {
        var time = Fact.WorkTime();
        var builders = Fact.BusyBuilders();
        var owned = Fact.Of(Icons.Tower, "tower_owned");
        var limit = Fact.Of(Icons.Tower, "tower_limit_reached", Palette.Lacking);
        var levelRequired = Verdict(Icons.Lock,
            Kit.Caption("tower_level_required", TextStyle.Strong),
            Kit.PlayerLevel(68, out var level));
        var topLevel = Verdict(Icons.Check, Kit.Caption("tower_top_level", TextStyle.Heading.In(Palette.Coins)));
        // Facts, verdicts and buttons are all children of one right-aligned row, and the layout
        // exposes them separately so that a verdict can be shown where a button is hidden.
        return Kit.Row(32, Align.Right,
                time.Root, owned.Root, limit.Root, builders.Root, levelRequired, topLevel,
                Kit.BuyButton("ui_text_build", Tone.Go, out var build).TutorialTarget(),
                Kit.BuyButton("tower_upgrade", Tone.Go, out var upgrade).TutorialTarget())
            .Stretched()
            .With(
                new TowerBuildLayout
                {
                    BuildButton = build,
                    UpgradeButtom = upgrade,
                    TimeObject = time.Root,
                    TimeValue = time.Value,
                    BuildTowersLimitProgressObject = owned.Root,
                    BuildTowersLimitProgressValue = owned.Value,
                    BuildTowersLimitMaxObject = limit.Root,
                    BuildTowersLimitMaxValue = limit.Value,
                    BuildersLimitObject = builders.Root,
                    BuildersLimitValue = builders.Value,
                    LevelRequiredObject = levelRequired,
                    LevelRequiredLevel = level,
                    MaxLevelObject = topLevel,
                },
                out layout);
    }

    /// <summary>What stands where a button would be.</summary>
    private static UiObject Verdict(Sprite icon, params IEnumerable<SceneObject> words) =>
        Kit.Well(Kit.Icon(icon, 48)).Holding(words).AsRow(12, padding: new(32, 0, 40, 0)).Sized(0, Kit.ButtonHeight);

    private static UiObject Timer(out TowerUpgradingLayout layout)
    {
        // Only the finished state passes a time key, so its label has a fixed caption. The other
        // two pass null and get their text through Time.
        layout = new()
        {
            SpeedUpState = TimerState("work_speed_up", Tone.Premium, Palette.Select),
            SpeedUpFreeState = TimerState("work_finish_free", Tone.Go, Palette.Select),
            CompleteState = TimerState("tower_complete", Tone.Go, Palette.Go, "tower_work_done"),
        };
        // A finished job has a full bar. TimerState takes no starting value, so it is set here
        // once.
        layout.CompleteState.Progress.Value = 1;
        return Kit.Layer(layout.SpeedUpState.Owner, layout.SpeedUpFreeState.Owner, layout.CompleteState.Owner).With(layout);
    }

    /// <summary>
    /// Returns the layout and not the object, which callers reach through Owner. The button, bar
    /// and label are assigned while the tree's arguments are evaluated, before Add reads them.
    /// </summary>
    private static TowerSpeedUpLayout TimerState(string buttonKey, Tone tone, Color barColor, string? timeKey = null) =>
        Kit.Row(24, Align.Right,
                Kit.Column(6, Align.Center,
                        Kit.Row(8, Align.Left, Kit.Icon(Icons.Clock, 40), Kit.Caption(timeKey, TextStyle.Number, out var time)),
                        Kit.Gauge(barColor, out var progress))
                    .Sized(304, 0),
                Kit.Button(buttonKey, tone, out var button).Sized(ActionWidth, Kit.ButtonHeight))
            .Stretched()
            .Add(new TowerSpeedUpLayout { Button = button, Progress = progress, Time = time });
}
