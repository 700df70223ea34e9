/*
 * Builds the full-screen search for an opponent and the three clips that drive it. Build creates
 * the radar, the captions and the opponent's dossier, with the parts that belong to the find
 * inactive, then gives the Animator clips for showing, finding and hiding, named by constants of
 * LoaderOpponentSearchLayout. The clips hold direct references to the parts, so these must exist
 * before the Animator is made. The layout gets the same Animator, along with the images and labels
 * to fill.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Content.Sounds;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface.Overlays;

/// <summary>Faces flicker on a radar screen until the sweep stops on the opponent.</summary>
public static class OpponentSearch
{
    private const float RadarSize = 720;
    private const float FaceSize = 264;

    public static UiObject Build()
    {
        var sweep = Shape(Sprite.Svg("art/radar_sweep"), Palette.Tickets).Stretched().With(new Spinner(Vector3.Forward, -200));
        // Inactive until the opponent is found. At 264 + 88 = 352 units the brackets stand 44
        // clear of the face on every side, and the found clip shrinks them onto it from 1.9 times
        // that size.
        var brackets = Shape(Sprite.Svg("art/radar_lock"), Palette.Danger).Sized(FaceSize + 88, FaceSize + 88).Inactive();
        // Both faces lie at the same spot in the radar, and the clips swap which of them is
        // active. The passing one is for the flicker, the other for the opponent.
        var radar = Shape(Sprite.Svg("art/radar"), Palette.Tickets, out var grid).Sized(RadarSize, RadarSize)
            .Pinned(Align.Center, 0, 112)
            .Holding(
                sweep,
                Face(out var passing).As(out var passingFace),
                Face(out var avatar).Inactive().As(out var foundFace),
                brackets);
        var searching = Caption("search_searching", TextStyle.Title).Sized(1200, 64).Pinned(Align.Center, 0, -320);
        var dossier = Dossier(out var nickName, out var level, out var defence).Pinned(Align.Center, 0, -240).Inactive()
            .With(new UiGroup(), out var dossierLook);
        // This group fades apart from the backdrop, so the content can appear over ground that is
        // already opaque.
        var content = Layer(
                radar,
                searching,
                dossier,
                Text(TextStyle.Body.Wrapped.In(Palette.Muted), out var hint).Sized(1160, 88).Pinned(Align.Bottom, 0, 28),
                Row(16, Align.Right, Caption("search_taking_off", TextStyle.Heading.At(26)), Kit.Spinner(56))
                    .Sized(300, 56).Pinned(Align.BottomRight, -48, 44).As(out var loader))
            .With(new UiGroup(), out var contentLook);
        // The outer group fades the backdrop too. When hiding, the content is gone at 0.2, while
        // this group starts to fade at 0.15 and ends at 0.45, so the backdrop is the last to go.
        var root = Layer(Surface(Skins.Backdrop).Stretched(), content).With(new UiGroup(), out var look)
            .Holding(new SceneObject("FindSound").With(new SoundSource(SoundNames.RadarLoop)).As(out var findSound));

        // The ground is opaque from the first frame, because the base behind it is already gone.
        var animator = new Animator(
            new Clip(LoaderOpponentSearchLayout.ShowState)
                .Alpha(contentLook, (0, 0), (0.25f, 1))
                .Scale(radar, (0, 0.8f), (0.35f, 1)),
            Found(LoaderOpponentSearchLayout.FoundState)
                .Tint(grid, (0, Palette.Tickets), (0.25f, Palette.Danger))
                .Scale(foundFace, (0, 1), (0.12f, 1.14f), (0.3f, 1))
                .Scale(brackets, (0, 1.9f), (0.22f, 0.96f), (0.32f, 1))
                .Alpha(dossierLook, (0, 0), (0.25f, 1))
                .MoveY(dossier, (0, -48), (0.3f, 0)),
            Found(LoaderOpponentSearchLayout.HideState)
                .Tint(grid, (0, Palette.Danger))
                .Scale(radar, (0, 1), (0.4f, 1.4f))
                .Alpha(contentLook, (0, 1), (0.2f, 0))
                .Alpha(look, (0, 1), (0.15f, 1), (0.45f, 0)));

        // Avatar is the opponent's face and AvatarChanged the passing one; swapped, the flicker
        // would run on the face that is hidden during the search.
        return root.With(animator).With(new LoaderOpponentSearchLayout
        {
            Animator = animator,
            Avatar = avatar,
            AvatarChanged = passing,
            NickNameValue = [nickName],
            LevelValue = level,
            DefenceValue = defence,
            HintText = hint,
            Loader = loader,
            FindSound = findSound,
        });

        // Starts a clip with the switch from searching to found at time 0. The hide clip repeats
        // it, so it shows the opponent even if the found clip has not run.
        Clip Found(string name) => new Clip(name)
            .Active(sweep, (0, false))
            .Active(searching, (0, false))
            .Active(passingFace, (0, false))
            .Active(foundFace, (0, true))
            .Active(brackets, (0, true))
            .Active(dossier, (0, true));
    }

    /// <summary>
    /// Begins with the default avatar, so there is a picture before another is set.
    /// </summary>
    private static UiObject Face(out VelImage image) => Portrait(image = new() { Sprite = AvatarAssets.Default }, FaceSize);

    private static UiObject Dossier(out Label nickName, out Label level, out Label defence)
    {
        var panel = Panel(
                Caption("search_found", TextStyle.Tag.At(24).In(Palette.Lacking)),
                Text(TextStyle.Display.At(56), out nickName).Sized(0, 72),
                Row(56, Align.Center,
                    Figure(Icons.Level, "search_level", out level),
                    Figure(Icons.Defence, "search_defence", out defence)))
            .AsColumn(8, Align.Center, padding: new(40, 0)).Sized(760, 232);
        // The opponent's name is shown literally, without obeying markup.
        nickName.RichText = false;
        return panel;
    }

    private static UiObject Figure(Sprite icon, string key, out Label value) =>
        Row(12, Align.Center, Icon(icon, 56), Caption(key, TextStyle.Tag), Text(TextStyle.Number.At(40), out value));
}
