/*
 * Builds the object trees for a player's profile window, the avatar picker, a lone avatar and the
 * name prompt. Register gives the library one builder per key, and a builder makes its tree from
 * Kit pieces, collects the parts through out variables and attaches a layout component that points
 * at them. The layout is what other code uses to fill texts and listen to buttons, so a part left
 * out of it cannot be reached that way. Avatar is both a template and a piece of the profile, and
 * Question frames the two prompts. Nothing is kept between calls.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Meta.Windows.Profile;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>A player's profile, and the choice of avatar and name.</summary>
public static class ProfileTemplates
{
    private const int LongestName = 16;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiPublicProfileWindow, Profile);
        library.AddTemplate(ResourcesList.UiChangeAvatarWindow, AvatarChoice);
        // Avatar takes arguments, so a lambda adapts it to the parameterless form. The out layout
        // can be dropped because Avatar has already attached it to the object.
        library.AddTemplate(ResourcesList.UiAvatar300, () => Avatar(200, pressable: true, out _));
        library.AddTemplate(ResourcesList.UiEnterNameWindow, NameEntry);
    }

    private static UiObject Avatar(float size, bool pressable, out AvatarLayout layout)
    {
        // The frame's first number grows with the portrait, 48 for a size of 200 and 60.8 for 264.
        // The 8 added to it matches the 8 by which the ring reaches past the portrait.
        var chosen = Layer(
            Shape(Skins.Frame(size * 0.2f + 8, 6), Palette.Select.Lighter(0.25f)).Stretched(-8),
            Mark(Icons.Check, 60, Palette.Select).Pinned(Align.TopRight, 14, 14));
        var badge = PlayerLevel(88, out var level).Pinned(Align.BottomLeft, -20, -20);
        var edit = IconButton(Icons.Named("edit"), Tone.Select, out var editButton, 72).Pinned(Align.BottomRight, 16, -16);

        // The chosen mark and the edit button start inactive, while the level badge shows from the
        // start. The layout keeps hold of all three so that they can be changed later.
        var avatar = Portrait(AvatarAssets.Default, size, out var image).Holding(chosen.Inactive(), badge, edit.Inactive())
            .Pressable(out var action);
        // An avatar that is not pressable still has its button, only disabled, so ActionButton is
        // set in either case.
        action.Enabled = pressable;
        return avatar.With(
            new AvatarLayout
            {
                Avatar = image,
                Level = level,
                LevelObject = badge,
                ChosenObject = chosen,
                EditButton = editButton,
                ActionButton = action,
            },
            out layout);
    }

    private static UiObject Profile()
    {
        var content = Row(56, Align.Left,
            Avatar(264, pressable: false, out var avatar),
            Column(8, Align.Center,
                Caption("leagues_commander", TextStyle.Tag.Left),
                Text(TextStyle.Number.At(52).Left, out var nick),
                Group().Sized(0, 8),
                Well(Stat(Icons.Defence, "profile_defence", out var defence)).AsColumn(padding: new(24, 20))).Flexible());
        // The name is a player's own text, so it is shown as typed, without reading any markup in
        // it.
        nick.RichText = false;

        var loading = Shape(Skins.Ring, Palette.Ink).Sized(112, 112)
            .Holding(Shape(Skins.Ring, Palette.Select, out var loader).Stretched());
        (loader.FillMode, loader.FillAmount) = (FillMode.Radial, 0.3f);

        // Content and loading ring lie in the same body, both active as built, and the layout
        // exposes both so that one can give way to the other. The body needs its own height
        // because the content stretches to it; 304 leaves 40 over the 264 portrait.
        var body = Group(content.Stretched(new(16, 0, 0, 0)), loading).Sized(0, 304);
        return Dialog("profile_title", new(1000, 0), out var parts, body)
            .With(new PublicProfileLayout
            {
                CloseButton = parts.Close,
                CloseBack = parts.Backdrop,
                LoadingState = loading,
                Loader = loader,
                Content = content,
                AvatarLayout = avatar,
                Level = avatar.Level,
                Nick = nick,
                DefencePower = defence,
            });
    }

    private static UiObject AvatarChoice()
    {
        // The list opens a little past the current avatar; the padding keeps the first one whole even so.
        var list = HorizontalList(out var scroll, gap: 32, padding: new(88, 0));
        // This relies on the list's content object carrying a RowLayout. The avatars are added to
        // that row later, as none is built here.
        return Question("profile_choose_avatar", 1520, out var ok, Well(list.Stretched(2)).Sized(0, 280))
            .With(new ChangeAvatarLayout { OkButton = ok, AvatarsLayout = scroll.Content.Get<RowLayout>(), Scroll = scroll });
    }

    private static UiObject NameEntry()
    {
        var entry = Row(32, Align.Left,
            Portrait(AvatarAssets.Default, 184, out _),
            Column(12, Align.Center,
                Caption("profile_name_question", TextStyle.Body.At(30).Left),
                TextField("profile_name_placeholder", out var input).Sized(0, 80),
                Caption("profile_name_rules", TextStyle.Note.Left)).Flexible());
        input.MaxLength = LongestName;
        return Question("profile_name_title", 1000, out var ok, entry)
            .With(new EnterNameLayout { OkButton = ok, InputName = input });
    }

    /// <summary>A dialog that only its OK button closes.</summary>
    private static UiObject Question(string titleKey, float width, out Button ok, UiObject body)
    {
        var dialog = Dialog(titleKey, new(width, 0), out var parts, body, Footer(Button("ui_text_ok", Tone.Go, out ok)));
        // Dialog makes a cross in any case, so it is switched off afterwards. The parts stay
        // local, so neither prompt's layout has a close button or backdrop to listen to.
        parts.Close.Owner.Active = false;
        return dialog;
    }
}
