/*
 * Builds the tutorial's dialogue and video windows and registers them, with two portraits and two
 * films, under the keys by which they are loaded. Each window is put together from small builders
 * that hand their parts back through out parameters, and the parts then go into a layout
 * component, through which other code reaches them. The films are templates of their own and are
 * not placed in the video window here; its layout offers an empty animation layer beside the video
 * screen.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The tutorial's storytelling: its two windows, its two characters and its two films.</summary>
public static class TutorialTemplates
{
    private const float PortraitWidth = 440;
    private const float PortraitHeight = 550;
    /// <summary>
    /// The speech keeps clear of a portrait by 24 on either side. 440 + 24 makes 464, so the panel
    /// is 928 narrower than the stage, and a wider portrait narrows it further.
    /// </summary>
    private const float SpeechMargin = PortraitWidth + 24;
    private const float SpeechHeight = 208;
    private const float SpeechBottom = 24;

    /// <summary>
    /// Passes the builders themselves, not their results, so registering builds no window and loads
    /// no picture at this point.
    /// </summary>
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiDialogueWindow, Dialogue);
        library.AddTemplate(ResourcesList.UiVideoWindow, Video);
        library.Add(ResourcesList.DialogueCharacterAvatar1, () => Sprite.Svg("characters/harrow"));
        library.Add(ResourcesList.DialogueCharacterAvatar2, () => Sprite.Svg("characters/juno"));
        library.AddTemplate("UIPrefabs/Tutorial/AbilityFilm", Films.Ability);
        library.AddTemplate("UIPrefabs/Tutorial/RocketFilm", Films.Rockets);
    }

    /// <summary>
    /// The characters stand in the corners and the speech lies between them, which leaves the scene in view. Juno has the
    /// left corner, because the abilities and the energy that she explains are in the right one.
    /// </summary>
    private static UiObject Dialogue() =>
        Layer(
                Dim(out var background, opacity: 0),
                Shape(Skins.Fade, Palette.Ink.WithAlpha(0.3f)).Spanning(Vector2.Zero, new(1, 0.6f)),
                Group(
                        Speech(out var phrase, out var next),
                        Character(Align.BottomLeft, Palette.Tickets.Darker(0.2f), out var left),
                        Character(Align.BottomRight, Palette.Danger, out var right))
                    .Pinned(Align.Bottom).Sized(Stage.X, PortraitHeight),
                Group().With(new SoundSource(SoundNames.TypingLoop)).Inactive().As(out var typing))
            .With(new DialogueLayout
            {
                LeftCharacter = left,
                RightCharacter = right,
                Phrase = phrase,
                NextButton = next,
                BackgroundButton = background,
                Sound = typing,
            });

    private static UiObject Speech(out Label phrase, out UiObject next)
    {
        // The chevron swells to 1.3 and is back at 1 after 0.8 seconds. The first and last keys
        // are equal, so the loop has no visible jump.
        next = Row(8, Align.Right, Caption("tutorial_continue", TextStyle.Tag), Icon(Icons.Right, 32).As(out var chevron))
            .Pinned(Align.BottomRight, -24, 12).Sized(400, 32)
            .With(new ClipPlayer(new Clip { Loops = true }.Scale(chevron, (0, 1), (0.4f, 1.3f), (0.8f, 1))));

        return Shape(Skins.Panel, Color.White)
            .Holding(Text(TextStyle.Body.Wrapped.TopLeft.At(34), out phrase).Stretched(new(40, 44, 40, 32)), next)
            .Pinned(Align.Bottom, 0, SpeechBottom).Sized(Stage.X - 2 * SpeechMargin, SpeechHeight)
            .With(new PopIn());
    }

    /// <summary>
    /// Builds one speaker: a portrait at the corner and a name plate that overlaps the speech. The
    /// layout receives the root, the portrait and the name separately, so that each can be changed
    /// or hidden without rebuilding the window.
    /// </summary>
    private static UiObject Character(Align corner, Color color, out DialogueCharacterLayout layout)
    {
        // Offsets count to the right, so the right corner needs negative ones to move towards the
        // middle. Any corner but the bottom left is treated as a right one.
        var inwards = corner == Align.BottomLeft ? 1 : -1;
        var portrait = new VelImage { ColorBlend = VelImage.ColorBlendMode.Normal, TakesPointer = false };

        // Mirrored, so that what each of them holds is on the side of the speech.
        var picture = new UiObject("Picture").Stretched().With(portrait);
        // Only the picture inside is flipped. The avatar group round it keeps its normal scale, so
        // its corner and its entrance are not mirrored.
        picture.LocalScale = new(-1, 1, 1);
        var avatar = Group(picture).Named("Avatar").Pinned(corner, 0, -4).Sized(PortraitWidth, PortraitHeight);
        // The plate straddles the top edge of the speech: the panel ends at 24 + 208 = 232, and
        // the plate, 64 high, starts 32 below that. It also begins 40 inside the panel's side. The
        // dialogue therefore lists the characters after the speech, or the panel would cover half
        // of the name.
        var plate = Shape(Skins.CardIn(color.Darker(0.15f)), Color.White)
            .Holding(Text(TextStyle.Heading.Outlined, out var name).Stretched(new(16, 0)))
            .Pinned(corner, inwards * (SpeechMargin + 40), SpeechBottom + SpeechHeight - 32).Sized(320, 64)
            .With(new PopIn(0.8f));

        // Only the avatar rises, from 160 below its place in a quarter of a second; the plate has
        // its own pop-in.
        var entrance = new Clip().MoveY(avatar, (0, -160), (0.25f, 0));
        return Layer(avatar, plate).With(new ClipPlayer(entrance)).As(out var root).With(
            new DialogueCharacterLayout
            {
                Root = root,
                Avatar = avatar,
                AvatarImage = portrait,
                NameRoot = plate,
                Name = name.Owner,
                NameText = name,
            },
            out layout);
    }

    private static UiObject Video()
    {
        // The order is the order of drawing: the animation layer lies over the video, and both
        // buttons lie over the two of them.
        var screen = Group(
            FilmStudio.Screen(out var player).Stretched().As(out var video),
            Layer().As(out var animation),
            Button("tutorial_film_play", Tone.Select, out var play),
            Button("tutorial_film_done", Tone.Go, out var done).Pinned(Align.BottomRight, -20, 20).With(new PopIn(0.7f)));
        var root = Dialog(null, new(FilmStudio.Size.X + 80, 0), out var parts,
            screen.Sized(FilmStudio.Size.X, FilmStudio.Size.Y));

        // The only way out is the button that appears once the film has played.
        parts.Close.Owner.Active = false;
        // CloseButton is the film's own done button, not the dialog's, which has just been
        // switched off. Code that listens for closing has to go through this layout.
        return root.With(new VideoLayout
        {
            Title = parts.Title,
            PlayButton = play,
            CloseButton = done,
            VideoPlayer = player,
            Video = video,
            Animation = animation,
        });
    }
}
