/*
 * Builds the popup that describes one perk, with an emblem at the left, texts beside it and a
 * corner for the research button or a message. Pieces that exclude each other are all built at
 * once, often on the same spot, and handed to the layout, through which the game picks what to
 * show. An animator on the outer group plays the entering, leaving and research clips on the panel
 * inside. The close button is passed out separately, because the window's layout holds it and not
 * the popup's.
 */
using Korvane.Content.Sounds;
using Korvane.Meta.Windows.Hangar;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The panel that rises over the hangar's floor to describe a perk.</summary>
internal static class AbilityPopupTemplate
{
    private const float Height = 280;
    private const float PlateSize = 168;
    /// <summary>
    /// Left edge of the texts, and so the width of the column that holds the emblem and the kind
    /// tags.
    /// </summary>
    private const float TextLeft = 232;
    private const float Margin = 24;

    public static UiObject Build(float width, out AbilityPopupLayout layout, out Button close)
    {
        var confetti = new Confetti(48, new(260, 200), 1.4f);
        var burst = Rays(Palette.Coins, 440).Inactive();
        // The rays come first to lie behind the plates. Both plates fill the same spot, as do the
        // two corner marks; unresearched wraps the marks so that they can be hidden together.
        var emblem = Group(
                burst,
                PerkItemTemplates.Plate(active: true, PlateSize).As(out var activePlate),
                PerkItemTemplates.Plate(active: false, PlateSize).As(out var passivePlate),
                Group().Sized(112, 112).With(PerkItemTemplates.AbilityIcon(), out var icon),
                PerkItemTemplates.Pips(18, out var pips),
                Group(Icon(Icons.Research, 56).As(out var researchable), Icon(Icons.Lock, 56).As(out var barred))
                    .Sized(56, 56).Pinned(Align.TopRight, 12, 12).As(out var unresearched))
            .Sized(PlateSize, PlateSize);
        var restriction = TextStyle.Strong.Right.In(Palette.Lacking);
        // The name stops 176 short of the right edge, as the info button begins at 144. The
        // description ends 112 above the bottom, 8 clear of the outcome strip, which reaches 104.
        // The two restriction texts are wider than other outcomes: at a width of 936 they take 680
        // and run back to the texts' left edge, over the place of the in-effect row. Confetti is a
        // sibling of the emblem, so the emblem's scaling does not affect it.
        var panel = Surface(Skins.Panel,
                Shape(Skins.Rounded(22), Palette.Ink.WithAlpha(0.75f)).Stretched(2),
                Fading(TextStyle.Heading.At(36).Left, out var name)
                    .Sized(width - TextLeft - 176, 56).Pinned(Align.TopLeft, TextLeft, -20),
                Fading(TextStyle.Strong.Wrapped.TopLeft, out var description).Stretched(new(TextLeft, 84, Margin, 112)),
                IconButton(Icons.Info, Tone.Quiet, out var info, 56).Pinned(Align.TopRight, -88, -20),
                IconButton(Icons.Close, Tone.Quiet, out close, 56).Pinned(Align.TopRight, -Margin, -20),
                Kind("hangar_perk_active", Palette.Attack).As(out var activeTag),
                Kind("hangar_perk_passive", Palette.Select.Lighter(0.3f)).As(out var passiveTag),
                InEffect().As(out var inEffect),
                Outcome(BuyButton("hangar_research", Tone.Go, out var enough)).TutorialTarget(Align.Right),
                Outcome(BuyButton("hangar_research", Tone.Quiet, out var notEnough)),
                Outcome(Caption("hangar_perk_finished", TextStyle.Heading.At(28).Right.In(Palette.Coins))).As(out var finished),
                Outcome(Text(restriction, out var levelRestriction), width - TextLeft - Margin),
                Outcome(Text(restriction, out var abilityRestriction), width - TextLeft - Margin),
                Group(emblem, Group().With(confetti)).Pinned(Align.Left, TextLeft / 2, 24))
            .Stretched()
            .With(new UiGroup(), out var group);

        // On entering, the panel rises from -40, overshoots to 6 and settles at 0.22. On leaving,
        // it is switched off at 0.14, just as the fade ends; an earlier time would cut the fade
        // short. In the research clip the rays likewise go off at 1.1, when their alpha reaches 0.
        // Clip names come from the layout's constants, so they need to stay in step.
        var animator = new Animator(
                new Clip("hidden").Active(panel, (0, false)),
                new Clip(AbilityPopupLayout.ShowState),
                new Clip(AbilityPopupLayout.EnterState)
                    .Alpha(group, (0, 0), (0.12f, 1))
                    .MoveY(panel, (0, -40), (0.14f, 6), (0.22f, 0)),
                new Clip(AbilityPopupLayout.ExitState)
                    .Alpha(group, (0, 1), (0.14f, 0))
                    .MoveY(panel, (0, 0), (0.14f, -32))
                    .Active(panel, (0, true), (0.14f, false)),
                new Clip(AbilityPopupLayout.ResearchState)
                    .Sound(0, SoundNames.Unlock)
                    .Call(0, confetti.Burst)
                    .Scale(emblem, (0, 1), (0.14f, 1.22f), (0.4f, 1))
                    .Active(burst, (0, true), (1.1f, false))
                    .Alpha(burst.Get<Image>(), (0, 0), (0.12f, 1), (1.1f, 0)));
        // Plate and tag go in pairs into ActiveAbility and PassiveAbility, so that each kind of
        // perk switches both together.
        layout = new()
        {
            Animator = animator,
            ResearchNotEnoughButton = notEnough,
            ResearchEnoughButton = enough,
            AbilityInfoButton = info,
            MaxLevelState = finished,
            RestrictionHelicopterLevel = levelRestriction,
            RestrictionAbility = abilityRestriction,
            ActiveAbility = [activePlate, activeTag],
            PassiveAbility = [passivePlate, passiveTag],
            AbilityName = name,
            AbilityDescription = description,
            AbilityIcon = icon,
            AbilityLevelsLayout = pips,
            CurrentEffectObject = inEffect,
            LockObject = unresearched,
            ResearchableMark = researchable,
            BarredMark = barred,
        };
        // Animator and layout sit on the outer group, which no clip switches off, unlike the
        // panel.
        return Group(panel).Named("AbilityPopup").Sized(width, Height).With(animator).With(layout);
    }

    /// <summary>
    /// Text that the game fades until the perk is researched. Until then a hairline outline of its own white inks every letter
    /// twice, which keeps it readable.
    /// </summary>
    private static UiObject Fading(TextStyle style, out Label label)
    {
        // White replaces any colour in the given style, so that the letters match their outline.
        var text = Text(style.In(Color.White), out label);
        label.OutlineColor = Color.White;
        return text.With(new FadedInk(label));
    }

    /// <summary>
    /// Both tags take this same place under the emblem, as wide as the left column.
    /// </summary>
    private static UiObject Kind(string key, Color color) =>
        Caption(key, TextStyle.Tag.At(24).In(color)).Sized(TextLeft, 32).Pinned(Align.BottomLeft, 0, 24);

    /// <summary>
    /// Ends at 496 from the left, clear of a standard outcome, which starts at 528 when the popup
    /// is 936 wide.
    /// </summary>
    private static UiObject InEffect() =>
        Row(8, Align.Left, Icon(Icons.Check, 32), Caption("hangar_perk_in_effect", TextStyle.Tag.In(Palette.Gain)))
            .Sized(264, 80).Pinned(Align.BottomLeft, TextLeft, Margin);

    /// <summary>The bottom right corner holds the research button, or says why there is none.</summary>
    private static UiObject Outcome(UiObject content, float width = 384) =>
        content.Sized(width, 80).Pinned(Align.BottomRight, -Margin, Margin);
}
