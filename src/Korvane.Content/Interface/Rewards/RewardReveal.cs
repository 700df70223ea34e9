/*
 * Builds the full-screen sequence that shows rewards one at a time and then all together. Build
 * stacks a halo, the card for the current reward, the summary and the buttons, and Card makes the
 * reward's own picture, count and progress. Each of the two has an Animator whose clips are named
 * by constants of RewardScreenView and RewardView, so the views start the motion and the clips
 * here define it. ScaleToFit keeps adjusting the summary as cards are added to it.
 */
using Korvane.Content.Sounds;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The reveal that the battle's result and the chest window share. It leaves the screen's top quarter to them.</summary>
internal static class RewardReveal
{
    /// <summary>
    /// Lines are heights from the middle of the screen, with negative ones below it.
    /// </summary>
    public const float ButtonLine = -444;
    public const float LeastWidth = 1440;

    /// <summary>
    /// Halo, picture, flash and confetti all centre on this line, so it has to move them together.
    /// </summary>
    private const float PictureLine = 56;

    /// <summary>Larger than a screen of any shape.</summary>
    private const float Everywhere = 8000;

    /// <summary>The summary stands under its heading, at a scale and with its middle on a line of the screen.</summary>
    /// <param name="light">The colour of the halo behind each reward.</param>
    /// <param name="opening">The seconds that the halo takes to grow, before the first reward.</param>
    public static UiObject Build(
        UiObject heading, float scale, float line, Color light, float opening, out RewardScreenLayout layout)
    {
        // The group starts at alpha 0, which hides the halo until the opening clip plays.
        var halo = Group(
                Shape(Skins.Glow, light.WithAlpha(0.4f)).Sized(820, 820),
                Rays(light.WithAlpha(0.34f), 1100))
            .Pinned(Align.Center, 0, PictureLine).With(new UiGroup { Alpha = 0 }, out var haloGroup);
        var items = Row(Gap, Align.Center);
        var helicopters = Row(24, Align.Center);
        // The scale goes on the whole column, so heading and helicopters grow or shrink with the
        // items, although only the items row is measured.
        var summary = Column(32, Align.Center, heading, items, helicopters)
            .Pinned(Align.Center, 0, line).Sized(Stage.X, 0).Fitted()
            .With(new ScaleToFit(items, scale))
            .With(new UiGroup(), out var summaryGroup);
        // Stands just above the next button: its middle is at -352 and its lower edge at -380,
        // while the button's top is at -396, which leaves 16. Its own button becomes the layout's
        // ContinueButton.
        var notice = Glass(Caption("rewards_none", TextStyle.Strong.In(Palette.Muted))).AsRow(padding: new(32, 0))
            .Pinned(Align.Center, 0, ButtonLine + 92).Sized(0, 56).Fitted().With(new Button(), out var dismiss);
        // Keys are pairs of seconds and value. With an opening of 1 the halo is fully visible at
        // 0.7 and fully grown at 1. The change to the full result dims it to 0.45, and the result
        // clip holds that same value, so the halo does not jump between them.
        var animator = new Animator(
            new Clip("Waiting"),
            new Clip(RewardScreenView.OpeningAnimationKey)
                .Alpha(haloGroup, (0, 0), (opening * 0.7f, 1))
                .Scale(halo, (0, 0.2f), (opening, 1)),
            new Clip(RewardScreenView.ChangeToFullResultAnimationKey)
                .Alpha(haloGroup, (0, 1), (0.3f, 0.45f))
                .Alpha(summaryGroup, (0, 0), (0.25f, 1))
                .MoveY(summary, (0, -40), (0.3f, 0)),
            new Clip(RewardScreenView.ResultAnimationKey).Alpha(haloGroup, (0, 0.45f), (0.1f, 0.45f)).Sound(0, SoundNames.Chime));

        // The order matters: the next button's reach covers the whole screen, so the notice and
        // the skip button come after it to get their own clicks.
        return Layer(
                halo,
                NextButton(out var next, out var nextText),
                Card(out var card),
                summary,
                notice,
                Button("rewards_skip", Tone.Quiet, out var skip).Sized(220, 72).Pinned(Align.BottomRight, -40, 56))
            .With(animator)
            .With(
                new RewardScreenLayout
                {
                    Reward = card.Owner,
                    RewardLayout = card,
                    AllRewards = summary,
                    NoRewards = notice,
                    AllRewardsContainer = items,
                    HelicoptersContainer = helicopters,
                    ContinueButton = dismiss,
                    NextButton = next,
                    NextButtonText = nextText,
                    SkipButton = skip,
                    Animator = animator,
                },
                out layout);
    }

    // A click on anything that is not a control of its own presses it too.
    private static UiObject NextButton(out Button button, out Label caption) => Button(null, Tone.Go, out button, out caption)
        .Sized(400, 96).Pinned(Align.Center, 0, ButtonLine)
        .Holding(new UiObject("Reach").Sized(Everywhere, Everywhere).With(new Image { Color = Color.Clear }));

    private static UiObject Card(out RewardLayout layout)
    {
        var model = ModelPreview().Sized(780, 440);
        // The negative gap makes model and icon overlap: 780 + 300 - 130 = 950, within the row's
        // 1000.
        var picture = Row(-130, Align.Center, model, Icon(null, 300, out var icon))
            .Pinned(Align.Center, 0, PictureLine).Sized(1000, 440);
        // The count has a group of its own, apart from the face, so it can fade at another time.
        // Its text is restyled below because Amount creates it with a style already set.
        var count = Amount(null, out var countIcon, out var countText, 72).Pinned(Align.Center, 0, -216).Sized(600, 80)
            .With(new UiGroup(), out var countGroup);
        countText.FontSize = 64;
        countText.FontWeight = FontWeight.Black;
        countText.Color = Palette.Coins;
        var progress = Gauge(Palette.Go, out var slider, 44).Sized(520, 44).Pinned(Align.Center, 0, -288)
            .Holding(Text(TextStyle.Strong.Outlined, out var progressText).Stretched())
            .With(new UiGroup(), out var progressGroup);
        // Picture and title share one group, so a single alpha track brings both in and out.
        var face = Layer(picture, Text(TextStyle.Title.Outlined, out var title).Pinned(Align.Center, 0, -148).Sized(1200, 60))
            .With(new UiGroup(), out var faceGroup);
        // Starts fully transparent, and the clips raise its alpha for a moment and end at 0 again.
        var flash = Shape(Skins.Glow, Color.White.WithAlpha(0), out var flashImage)
            .Pinned(Align.Center, 0, PictureLine).Sized(900, 900);
        var burst = Group().Pinned(Align.Center, 0, PictureLine).Sized(1200, 900)
            .With(new Confetti(60, new(520, 340), 1.8f), out var confetti);

        // Showing overshoots, from 0.2 to 1.14 at 0.2 seconds and back to 1 at 0.35. The idle clip
        // begins and ends at 0, so its loop has no seam. Hiding leaves the face at alpha 0 and the
        // picture at 0.6; the show clip starts both tracks from its own values, so the same card
        // can serve the next reward.
        var animator = new Animator(
            new Clip(RewardView.ShowRewardAnimationKey)
                .Alpha(faceGroup, (0, 0), (0.12f, 1))
                .Scale(picture, (0, 0.2f), (0.2f, 1.14f), (0.35f, 1))
                .Alpha(flashImage, (0, 0), (0.1f, 0.8f), (0.35f, 0))
                .Sound(0, SoundNames.RewardShow),
            new Clip(RewardView.ShowedRewardAnimationKey) { Loops = true }.MoveY(picture, (0, 0), (1.2f, 12), (2.4f, 0)),
            new Clip(RewardView.CollectRewardAnimationKey)
                .Scale(picture, (0, 1), (0.14f, 1.2f), (0.38f, 1))
                .Scale(progress, (0, 1), (0.14f, 1.1f), (0.38f, 1))
                .Alpha(flashImage, (0, 0), (0.08f, 0.9f), (0.38f, 0))
                .Call(0, confetti.Burst)
                .Sound(0, SoundNames.RewardCollect),
            new Clip(RewardView.HideRewardAnimationKey)
                .Alpha(faceGroup, (0, 1), (0.24f, 0))
                .Scale(picture, (0, 1), (0.24f, 0.6f)));

        // Confetti lies behind the face and the flash over it, while count and progress come last
        // so that the flash does not wash them out.
        return Layer(burst, face, flash, count, progress).With(animator).With(
            new RewardLayout
            {
                Title = title,
                Icon = icon,
                CountCanvasGroup = countGroup,
                Count = count,
                CountIcon = countIcon,
                CountText = countText,
                ProgressCanvasGroup = progressGroup,
                Progress = progress,
                ProgressSlider = slider,
                ProgressValueText = progressText,
                Animator = animator,
                HelicopterRender = model.Get<StageImage>(),
                FullColor = Color.White,
                LockColor = Color.Hex(0x6FB6F0),
            },
            out layout);
    }

    /// <summary>Enlarges its object by as much of a scale as keeps a row of cards on the stage and the screen.</summary>
    private sealed class ScaleToFit(UiObject row, float scale) : Behaviour
    {
        /// <summary>
        /// Runs repeatedly and not once at the start, because the cards are added after the tree
        /// has been built and the screen may change size.
        /// </summary>
        protected override void OnLateUpdate(float dt)
        {
            // Counts a gap for every card, one more than lies between them, which leaves a little
            // margin.
            var width = row.Children.Count * (CommonTemplates.ItemSize.X + Gap);
            // The row must stand below an object with a KeptReadable, whose width is taken as the
            // screen's, less a gap on either side.
            var room = MathF.Min(Stage.X, row.FindInParents<KeptReadable>()!.Element.Size.X - 2 * Gap);
            // The wanted scale is a ceiling. If cards and gaps came to 2000 and the room to 1500,
            // the result would be 0.75; at 600 the quotient is 2.5 and a scale of 1.2 stays 1.2.
            // The floor of 1 avoids dividing by zero while the row is empty.
            Owner.LocalScale = new(MathF.Min(scale, room / MathF.Max(width, 1)));
        }
    }
}
