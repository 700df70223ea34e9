/*
 * Registers the three kinds of tower card as templates and builds the tray that lists them, with
 * its two tabs. A card is drawn twice, in a plain and a lighter colour, and a HierarchyButton
 * switches between the two objects, so a card's layout carries a Normal and a Pressed state with
 * the same members. The tray starts with an empty list, and cards get into it through the scroll
 * in CreateTowerLayout. The tabs need no call to change their look, as a small behaviour derives
 * it from the button in each late update.
 */
using Korvane.Meta.Windows.Hud;

namespace Korvane.Content.Interface;

/// <summary>The tray of towers at the foot of the base's HUD, and its cards.</summary>
internal static class TowerPanel
{
    /// <summary>
    /// The tray's height, the tab column and the card's foot are derived from this, so changing it
    /// moves them too.
    /// </summary>
    private static readonly Vector2 CardSize = new(196, 224);

    public static void Register(AssetLibrary library)
    {
        // The state type is inferred from the look function, which lets the compiler reject a
        // layout paired with the wrong states. Each run of the lambda builds a new card.
        library.AddTemplate(ResourcesList.UiTowerNormalItem, () => Card(NormalLook, (button, normal, pressed) =>
            new TowerNormalItemLayout { Button = button, Normal = normal, Pressed = pressed }));
        library.AddTemplate(ResourcesList.UiTowerLockedItem, () => Card(LockedLook, (button, normal, pressed) =>
            new TowerLockedItemLayout { Button = button, Normal = normal, Pressed = pressed }));
        library.AddTemplate(ResourcesList.UiTowerStashItem, () => Card(StashLook, (button, normal, pressed) =>
            new TowerStashItemLayout { Button = button, Normal = normal, Pressed = pressed }));
    }

    /// <summary>
    /// The height is 224 + 52 = 276; insets of 12 leave 252 for the well and 248 for the list, so a
    /// card has 12 to spare above and below. The tabs end at 24 + 224 = 248, which is 20 short of
    /// the well's left edge at 268. The message lies over the list, so whoever fills the list has
    /// to hide it.
    /// </summary>
    public static UiObject Build(out CreateTowerLayout layout) => Kit.Panel(
            Kit.Column(16, Align.Center,
                    Tab(Icons.Build, "ui_text_build", out var build),
                    Tab(Icons.Stash, "ui_text_stash", out var stash))
                .Pinned(Align.Left, 24).Sized(224, CardSize.Y),
            Kit.Well(
                    Kit.HorizontalList(out var scroll, 12, new(12, 0)).Stretched(2),
                    Kit.Caption("hud_stash_empty", TextStyle.Body.Wrapped.In(Palette.Muted), out var message).Stretched(32))
                .Stretched(new(268, 12, 12, 12)))
        .Pinned(Align.Bottom, 0, 24).Sized(1544, CardSize.Y + 52).With(new PopIn(0.96f))
        .With(layout = new() { TowerScroll = scroll, BuildButton = build, StashButton = stash, StashMessage = message });

    // The open tab is the one that is not interactable. The tutorial switches both off, and the look must still tell.
    private static UiObject Tab(Sprite icon, string key, out Button button)
    {
        // Two tabs of 104 and the spacing of 16 add up to 224, the height of a card.
        var tab = Kit.Card(Kit.Icon(icon, 56), Kit.Caption(key, TextStyle.Button.At(28)))
            .AsRow(12).Sized(224, 104).Pressable(out button);
        return tab.With(new OpenTabLook(button, tab.Get<Image>()));
    }

    private static UiObject Card<TState>(Func<Color, TState> look, Func<Button, TState, TState, Behaviour> layout)
        where TState : TowerItemStateLayout
    {
        // The two calls give independent objects, so an icon or a number has to be written to both
        // states, or it would change while the card is pressed.
        var (normal, pressed) = (look(Palette.Card), look(Palette.Card.Lighter(0.12f)));
        // The pressed face starts inactive, as both faces fill the same area and the button is at
        // rest.
        var button = new HierarchyButton { Normal = normal.Owner, Pressed = pressed.Owner.Inactive() };
        return Kit.Group(normal.Owner, pressed.Owner).Sized(CardSize.X, CardSize.Y)
            .With(button).With(new PressFeedback()).With(layout(button, normal, pressed)).TutorialTarget();
    }

    private static TowerNormalItemStateLayout NormalLook(Color color) => Face(color, Palette.Select,
            Picture(Color.White, out var icon),
            Picture(Palette.Ink, out var silhouette).Inactive(),
            Foot(
                Kit.Text(TextStyle.Number, out var owned),
                Kit.Caption("hud_count_divider", TextStyle.Strong.In(Palette.Muted)),
                Kit.Text(TextStyle.Strong.In(Palette.Muted), out var limit),
                Kit.Caption("hud_tower_max", TextStyle.Tag, out var max)),
            Kit.Amount(Icons.Stash, out _, out var stashed, 36).Pinned(Align.TopRight, -12, -8).Fitted().As(out var stashMark))
        .Add(new TowerNormalItemStateLayout
        {
            Icon = icon,
            IconLocked = silhouette,
            MaxText = max,
            BuildCurrentValue = owned,
            BuildLimitValue = limit,
            InStashValue = stashed,
            InStashOblect = stashMark,
        });

    /// <summary>
    /// Exposes only the icon, because the rest of a locked card is fixed: a padlock and a caption.
    /// </summary>
    private static TowerLockedItemStateLayout LockedLook(Color color) => Face(color, Palette.Muted,
            Picture(Palette.Line.Lighter(0.15f), out var icon),
            Foot(Kit.Icon(Icons.Lock, 32), Kit.Caption("hud_tower_locked", TextStyle.Tag)))
        .Add(new TowerLockedItemStateLayout { Icon = icon });

    private static TowerStashItemStateLayout StashLook(Color color) => Face(color, Palette.Attack,
            Picture(Color.White, out var icon),
            Foot(Kit.Caption("hud_tower_level", TextStyle.Tag), Kit.Text(TextStyle.Number, out var level)))
        .Add(new TowerStashItemStateLayout { Icon = icon, LevelValue = level });

    /// <summary>
    /// The content is added after the glow, so it lies over it.
    /// </summary>
    private static UiObject Face(Color color, Color glow, params IEnumerable<SceneObject> content) =>
        Kit.Surface(Skins.CardIn(color), Kit.Shape(Skins.Glow, glow.WithAlpha(0.7f)).Pinned(Align.Top).Sized(188, 188))
            .Stretched().Holding(content);

    // The game gives the image its sprite's own size, which the row then limits.
    private static UiObject Picture(Color tint, out Image image)
    {
        // The limits repeat the size of the row below, 176 by 164, so the two have to be changed
        // together.
        var icon = Kit.Icon(Icons.Tower, 128, out image).With(new LayoutItem { MaxWidth = 176, MaxHeight = 164 });
        image.Color = tint;
        return Kit.Row(icon).Pinned(Align.Top, 0, -6).Sized(176, 164);
    }

    /// <summary>
    /// Taking 16 off the card's width of 196 leaves 180, a margin of 8 at each side to match the 8
    /// below.
    /// </summary>
    private static UiObject Foot(params IEnumerable<SceneObject> content) =>
        Kit.Shape(Skins.Rounded(11), Palette.Ink.WithAlpha(0.6f))
            .Pinned(Align.Bottom, 0, 8).Sized(CardSize.X - 16, 44).AsRow(6).Holding(content);

    private sealed class OpenTabLook(Button button, Image face) : Behaviour
    {
        /// <summary>
        /// Runs after the frame's ordinary updates, so a change they make to Interactable shows in
        /// the same frame. Whoever switches tabs only has to set that flag.
        /// </summary>
        protected override void OnLateUpdate(float dt) =>
            face.Sprite = button.Interactable ? Skins.Card : Skins.CardIn(Palette.Select.Darker(0.1f));
    }
}
