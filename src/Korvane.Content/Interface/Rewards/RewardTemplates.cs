/*
 * Builds the interface trees for the battle result, the league battle result and the bonus chest,
 * and registers their builders with the asset library. Both result windows start from Verdicts,
 * which puts the victory and the defeat into one tree and returns the pieces in a VerdictParts
 * record; each builder then attaches its own layout component to the root. All three windows embed
 * the screen made by RewardReveal.Build. On the victory side GivingWay watches that screen at each
 * update and cuts the banner's arrival short if rewards turn active early.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Rewards;
using Korvane.Play.Windows;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The windows that end in a reveal of rewards: a battle's result and an opened chest.</summary>
public static class RewardTemplates
{
    /// <summary>
    /// Resting height of the victory banner above the centre of the screen. The clips start it at
    /// an offset of minus this value, so 384 - 384 = 0 puts it in the middle; the league's stars
    /// are placed from it too.
    /// </summary>
    private const float BannerLine = 384;
    private const int LeagueStars = 5;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiResultsWindow, Results);
        library.AddTemplate(ResourcesList.UiBattleResultsLeagueWindow, LeagueResults);
        library.AddTemplate(ResourcesList.UiBonusCaseWindow, BonusCase);
    }

    private static UiObject Results() => Verdicts(out var parts).With(new ResultsLayout
    {
        ContinueButton = parts.Continue,
        RewardScreenLayout = parts.Reveal,
        VictoryResult = [parts.Sky, parts.Victory],
        DefeatResult = [parts.Defeat],
        LevelAdvice = parts.LevelAdvice,
        PerkAdvice = parts.PerkAdvice,
        SoundsVictory = parts.Fanfare,
        SoundsDefeat = parts.Dirge,
    });

    private static UiObject LeagueResults()
    {
        // Spread into an array because the same star objects go into the row and into the layout.
        // A lazy sequence would make new icons each time it was read.
        UiObject[] stars = [.. Enumerable.Range(0, LeagueStars).Select(_ => Icon(Icons.Star, 48))];
        var root = Verdicts(out var parts);
        // The row joins the victory layer and not the banner, so the banner's scaling, rising and
        // fading leave it alone. It sits 384 - 152 = 232 above the centre, about where the resting
        // banner ends (384 - 272 / 2 = 248).
        parts.Victory.Holding(Row(stars).Pinned(Align.Center, 0, BannerLine - 152).Sized(320, 48).Pressable(out var tooltip));
        return root.With(new ResultsLeagueLayout
        {
            ContinueButton = parts.Continue,
            RewardScreenLayout = parts.Reveal,
            VictoryResult = [parts.Sky, parts.Victory],
            DefeatResult = [parts.Defeat],
            LevelAdvice = parts.LevelAdvice,
            PerkAdvice = parts.PerkAdvice,
            SoundsVictory = parts.Fanfare,
            SoundsDefeat = parts.Dirge,
            Stars = stars,
            StarsTooltipButton = tooltip,
        });
    }

    private static UiObject Verdicts(out VerdictParts parts)
    {
        var heading = Row(24, Align.Center,
            Rule(), Caption("rewards_summary", TextStyle.Heading.In(Palette.Coins).Outlined), Rule());
        var rewards = RewardReveal.Build(heading, scale: 1.15f, line: -48, Palette.Coins, opening: 0.7f, out var reveal);
        // Needs the reveal built just before, for GivingWay to watch. The sky comes out separately
        // so that the rewards can lie between it and the banner, which is why VictoryResult lists
        // two objects.
        var victory = Victory(reveal, out var sky);
        // Children go from back to front: the curtain and the light behind the rewards, the
        // verdicts in front of them.
        var root = Layer(
            Curtain(),
            sky,
            rewards,
            victory,
            Defeat(out var leave, out var levelAdvice, out var perkAdvice).As(out var defeat),
            Jingle(SoundNames.Victory).As(out var fanfare),
            Jingle(SoundNames.Defeat).As(out var dirge))
            .With(new KeptReadable(RewardReveal.LeastWidth));
        parts = new(reveal, sky, victory, defeat, levelAdvice, perkAdvice, leave, fanfare, dirge);
        return root;
    }

    private static UiObject Rule() => Shape(Skins.Pill, Palette.Coins.WithAlpha(0.5f)).Sized(160, 4);

    // The banner lands in the middle of the screen, and rises to make room for the first reward.
    private static UiObject Victory(RewardScreenLayout reveal, out UiObject sky)
    {
        var banner = Banner("victory", "results_victory").Pinned(Align.Center, 0, BannerLine).With(new UiGroup(), out var group);
        var burst = Layer().With(new Confetti(220, new(1150, 620), 7), out var confetti);
        var flash = Shape(Skins.Glow, Palette.Coins.Lighter(0.6f).WithAlpha(0), out var flashImage).Sized(1700, 900);
        // Negative insets push the glow past the edges of its parent. The burst and the flash live
        // here, behind the rewards, though the animator on the victory layer drives them.
        sky = Layer(Shape(Skins.Glow, Palette.Select.WithAlpha(0.5f)).Stretched(new(-500, -400)), burst, flash);
        // Arrive drops the banner from scale 2.6 to 1.3 by 0.16, when the confetti bursts, holds
        // it at the centre until 0.5, then lifts and shrinks it by 0.8. GiveWay starts from the
        // pose Arrive has at 0.5 (scale 1.4, offset -384) and covers the rest in 0.12. Both must
        // end alike, with alpha 1, scale 1, offset 0 and no flash, as either may be the last to
        // play.
        var animator = new Animator(
            new Clip("Arrive")
                .Alpha(group, (0, 0), (0.1f, 1))
                .Scale(banner, (0, 2.6f), (0.16f, 1.3f), (0.5f, 1.4f), (0.8f, 1))
                .MoveY(banner, (0, -BannerLine), (0.5f, -BannerLine), (0.8f, 0))
                .Alpha(flashImage, (0.1f, 0), (0.18f, 0.9f), (0.6f, 0))
                .Call(0.16f, confetti.Burst),
            new Clip(GivingWay.Clip)
                .Alpha(group, (0, 1), (0.12f, 1))
                .Scale(banner, (0, 1.4f), (0.12f, 1))
                .MoveY(banner, (0, -BannerLine), (0.12f, 0))
                .Alpha(flashImage, (0, 0.5f), (0.12f, 0)));
        return Layer(banner).With(animator).With(new GivingWay(animator, reveal));
    }

    /// <summary>
    /// Hands out two of the three advice cards for the layout to control; the one on difficulty
    /// stays out of its reach. The banner falls from 160 above its place, overshoots by 14 and
    /// settles at 0.5, while the advice starts to fade in at 0.4.
    /// </summary>
    private static UiObject Defeat(out Button leave, out UiObject levelAdvice, out UiObject perkAdvice)
    {
        var banner = Banner("defeat", "results_defeat").Pinned(Align.Center, 0, 220).With(new UiGroup(), out var bannerGroup);
        // One group holds the text, the cards and the leave button, so they fade in together. The
        // cards need 3 * 360 + 2 * 24 = 1128 of the row's 1400.
        var advice = Layer(
                Caption("results_defeat_text", TextStyle.Number.Outlined).Pinned(Align.Center, 0, 24).Sized(1400, 48),
                Row(24, Align.Center,
                        Advice(Icons.Upgrade, "results_advice_upgrade").As(out levelAdvice),
                        Advice(Icons.Research, "results_advice_perks").As(out perkAdvice),
                        Advice(Icons.Attack, "results_advice_difficulty"))
                    .Pinned(Align.Center, 0, -160).Sized(1400, 232),
                Button("results_leave", Tone.Select, out leave).Sized(400, 96).Pinned(Align.Center, 0, RewardReveal.ButtonLine))
            .With(new UiGroup(), out var adviceGroup);
        return Layer(Shape(Skins.Vignette, Color.Hex(0x2A0708)).Stretched(), banner, advice)
            .With(new Animator(new Clip("Arrive")
                .Alpha(bannerGroup, (0, 0), (0.3f, 1))
                .MoveY(banner, (0, 160), (0.35f, -14), (0.5f, 0))
                .Alpha(adviceGroup, (0.4f, 0), (0.8f, 1))));
    }

    private static UiObject Banner(string picture, string key) => Shape(Sprite.Svg($"rewards/{picture}"), Color.White)
        .Sized(880, 272)
        .Holding(Caption(key, TextStyle.Display.At(76).Outlined).Pinned(Align.Bottom, 0, 32).Sized(520, 92));

    /// <summary>
    /// The icon ends 24 + 88 = 112 below the top edge, and the caption starts at 120, so a bigger
    /// icon needs a bigger inset.
    /// </summary>
    private static UiObject Advice(Sprite icon, string key) => Card(
            Icon(icon, 88).Pinned(Align.Top, 0, -24),
            Caption(key, TextStyle.Body.Wrapped).Stretched(new(24, 120, 24, 16)))
        .Sized(360, 232);

    private static UiObject BonusCase()
    {
        var hint = Caption("rewards_click_to_skip", TextStyle.Note).Pinned(Align.Center, 0, RewardReveal.ButtonLine);
        var chest = ModelPreview().Sized(1440, 1200).Pinned(Align.Center, 0, -60);
        // The group reserves a height of 180 for the shrunken banner, as 272 * 0.66 is about
        // 179.5.
        var heading = Group(Banner("victory", "rewards_title").Scaled(0.66f)).Sized(0, 180);
        var light = Palette.Select.Lighter(0.3f);
        // The layer with the bare button lies over the chest and the reveal, and the close button
        // comes after it so as to stay on top.
        return Layer(
                Surface(Skins.Backdrop).Stretched(),
                Sunburst(light, 1300),
                chest,
                RewardReveal.Build(heading, scale: 1.6f, line: 24, light, opening: 0.05f, out var reveal),
                Layer(hint.Sized(800, 40)).With(new Button(), out var over),
                IconButton(Icons.Close, Tone.Danger, out var close, 72).Pinned(Align.TopRight, -40, -20)
                    .TutorialTarget(Align.Bottom))
            .With(new KeptReadable(RewardReveal.LeastWidth))
            .With(new BonusCaseLayout
            {
                OverButton = over,
                ContinueButton = close,
                ChestImage = chest.Get<StageImage>(),
                UnavailableColor = Palette.Line,
                RewardScreenLayout = reveal,
            });
    }

    private static UiObject Curtain()
    {
        var curtain = new UiObject("Curtain").Stretched().With(new Image { Color = Color.Hex(0x081426) }, out var image);
        return curtain.With(new Animator(new Clip("Fall").Alpha(image, (0, 0), (0.3f, 0.86f))));
    }

    /// <summary>
    /// Starts inactive, since both jingles are in the tree whichever way the battle ended.
    /// </summary>
    private static UiObject Jingle(string sound) => Group().With(new SoundSource(sound)).Inactive();

    /// <summary>Whisks the banner away when a player in a hurry calls for the rewards while it still covers them.</summary>
    private sealed class GivingWay(Animator banner, RewardScreenLayout reveal) : Behaviour
    {
        /// <summary>
        /// Victory names its second clip with this constant, so the name played and the name
        /// compared can't drift apart.
        /// </summary>
        public const string Clip = "GiveWay";

        /// <summary>The share of its arrival after which the first reward comes by itself.</summary>
        private const float Unhurried = 0.8f;

        protected override void OnUpdate(float dt)
        {
            // Testing the clip's name keeps GiveWay from being restarted at each update, which
            // would hold it at its first frame. From 0.8 of the arrival on, the banner is left to
            // finish by itself.
            var isCovering = banner.StateName != Clip && banner.NormalizedTime < Unhurried;
            if (isCovering && (reveal.Reward.Active || reveal.AllRewards.Active))
                banner.Play(Clip);
        }
    }

    /// <summary>
    /// Seven of these values share the type UiObject, so the compiler won't notice two of them
    /// swapped where Verdicts fills the record by position.
    /// </summary>
    private sealed record VerdictParts(
        RewardScreenLayout Reveal, UiObject Sky, UiObject Victory, UiObject Defeat, UiObject LevelAdvice, UiObject PerkAdvice,
        Button Continue, UiObject Fanfare, UiObject Dirge);
}
