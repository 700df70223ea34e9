/*
 * Registers and builds the hangar window out of two halves: a showroom with the model, ratings,
 * action buttons, card list and ability popup, and a panel with the perk tree. Window creates the
 * parts, collects their controls through out variables and wires them all into one HangarLayout.
 * The showroom has to be built before the perk panel, because the perk tree takes the level label
 * made there. Which of the overlapping controls is visible is not decided here.
 */
using Korvane.Meta.Windows.Hangar;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The hangar: the helicopter on its pad over the list of cards, and its perk tree at the right.</summary>
public static class HangarTemplate
{
    private const float ShowroomWidth = 968;
    /// <summary>
    /// Equals the height HelicopterList gives itself, card height plus 32, so it has to follow a
    /// change of the card size. Placed at -16, the list ends at 216, which is 8 below the floor
    /// level.
    /// </summary>
    private const float ListHeight = 232;

    /// <summary>The height at which the showroom's floor, its buttons and the ability popup begin.</summary>
    private const float FloorLevel = 224;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiWindowHangarWindow, Window);
        PerkItemTemplates.Register(library);
    }

    private static UiObject Window()
    {
        // Kept in a variable because the layout later needs the TargetImage on it.
        var model = ModelPreview().Sized(888, 592).Pinned(Align.Center, -24, -20);
        var floor = Layer(
                Shape(Skins.Glow, Palette.Select.WithAlpha(0.45f)).Sized(1160, 720).Pinned(Align.Center, 0, -8),
                Icon(Sprite.Svg("art/helipad"), 0).Sized(900, 216).Pinned(Align.Bottom, 0, 40),
                model)
            .Stretched(new(0, 0, 0, FloorLevel));
        // Button takes an existing control instead of handing one out, so these two are made first
        // and used again in the layout. BuyButton creates its own.
        var unlock = new HierarchyButton();
        var toShop = new HierarchyButton();
        // The three action buttons share one spot, so only one of them should be shown at a time.
        // The popup is listed last because it rises from the same floor level and has to cover the
        // buttons and the blueprint plate; the card list below stays free.
        var showroom = Group(
                floor,
                Row(20, Align.Left,
                        Text(TextStyle.Display.Outlined, out var name),
                        IconButton(Icons.Info, Tone.Select, out var info, 64),
                        Spacer(),
                        Ratings(out var power, out var levelCaption, out var level))
                    .Sized(ShowroomWidth - 32, 72).Pinned(Align.Top),
                Blueprints(out var blueprints).Pinned(Align.BottomLeft, 16, FloorLevel),
                Action(BuyButton("hangar_level_up", Tone.Go, out var levelUp)),
                Action(Button(unlock, Tone.Go, Icon(Icons.Build, 48), Caption("hangar_unlock", TextStyle.Button))),
                Action(Button(toShop, Tone.Select, Icon(Icons.Shop, 48), Caption("hangar_to_shop", TextStyle.Button))),
                HelicopterList(out var list).Sized(ShowroomWidth - 72, ListHeight).Pinned(Align.BottomLeft, 0, -16),
                MoreToUnlock().Pinned(Align.BottomRight, -12, 44).As(out var newUnlocks),
                AbilityPopupTemplate.Build(ShowroomWidth - 32, out var popup, out var closePopup)
                    .Pinned(Align.Bottom, 0, FloorLevel))
            .Named("Showroom").Sized(ShowroomWidth, Stage.Y).Pinned(Align.Left, -16);
        // Passes on the level label from Ratings, which the window's layout does not hold; that
        // layout gets only the label's caption.
        var perks = Panel(
                Caption("hangar_perks", TextStyle.Heading.Left).Sized(240, 56).Pinned(Align.TopLeft, 32, -24),
                BlueprintPanel(out var schemes).Pinned(Align.TopRight, -24, -24).Fitted(),
                PerkTreeTemplate.Build(level, out var tree))
            .Sized(PerkTreeTemplate.Width, Stage.Y).Pinned(Align.Right);

        var window = FullScreen("ui_text_hangar", out var parts, showroom, perks);
        parts.Header.Holding(CurrencyPlate(out var plate));
        parts.Close.Element.TutorialTarget(Align.Bottom);

        // A drag turns the model only where nothing takes the pointer.
        parts.Backdrop.Owner.With(new UiGroup { BlocksPointer = false });
        // There are two ways back: BackButton belongs to the window's frame, AbilityBackButton
        // only to the popup. RotateArea is the whole floor and not just the model, so a drag may
        // start beside the helicopter.
        return window.With(new HangarLayout
        {
            BackButton = parts.Close,
            PerkTreeLayout = tree,
            AbilityPopupLayout = popup,
            AbilityBackButton = closePopup,
            HelicopterScroll = list,
            InfoButton = info,
            UnavailableColor = Color.Hex(0x4A6E9C),
            HelicopterImage = model.Get<TargetImage>(),
            BlueprintsRequirementLayout = blueprints,
            RotateArea = floor,
            UnlockHelicopterButton = unlock,
            ToShopButton = toShop,
            LevelUpHelicopterButton = levelUp,
            NameHelicopter = name,
            PowerHelicopter = power,
            LevelTextHelicopter = levelCaption,
            ItemsPlateLayout = plate,
            SchemesResourcePanelLayout = schemes,
            NewUnlocks = newUnlocks,
        });
    }

    /// <summary>
    /// The empty group widens the gap between level and power to 28: its own 8 and the row's 10 on
    /// either side.
    /// </summary>
    private static UiObject Ratings(out Label power, out Label levelCaption, out Label level)
    {
        var value = TextStyle.Number.At(40).Outlined;
        return Row(10, Align.Right,
            Caption("hangar_level", TextStyle.Tag, out levelCaption),
            Text(value, out level),
            Group().Sized(8, 0),
            Icon(Icons.Power, 48),
            Text(value.In(Palette.Coins), out power),
            Caption("hangar_power", TextStyle.Tag));
    }

    /// <summary>
    /// Takes 384 from the right with a margin of 16, so it starts at 568 in the showroom and leaves
    /// 32 beside the blueprint plate, which ends at 536.
    /// </summary>
    private static UiObject Action(UiObject button) =>
        button.Sized(384, 96).Pinned(Align.BottomRight, -16, FloorLevel).TutorialTarget();

    /// <summary>
    /// The icon has no sprite yet and gets one through the layout. It ends at 96, and texts and
    /// gauge start at 108. Of the height of 96, the texts take 8 to 52 and the gauge 56 to 80. The
    /// flexible caption pushes the two numbers to the right, where they touch because the row's
    /// spacing is 0.
    /// </summary>
    private static UiObject Blueprints(out BlueprintsRequirementLayout layout) => Glass(
            Icon(null, 88, out var icon).Pinned(Align.Left, 8),
            Row(0, Align.Left,
                    Caption("hangar_blueprints", TextStyle.Tag.Left).Flexible(),
                    Text(TextStyle.Number, out var held),
                    Text(TextStyle.Number.In(Palette.Muted), out var needed))
                .Stretched(new(108, 8, 24, 44)),
            Gauge(Palette.Select, out var slider).Stretched(new(108, 56, 24, 16)))
        .Sized(520, 96)
        .Pressable(out var button)
        .With(
            new BlueprintsRequirementLayout
            {
                Icon = icon,
                CurrentItemValue = held,
                RequrementItemValue = needed,
                ItemSlider = slider,
                BlueprintButton = button,
            },
            out layout);

    /// <summary>Lights that run towards a card that the list hides. Being no button, it has neither plate nor frame.</summary>
    private static UiObject MoreToUnlock()
    {
        // One looping clip drives all the lights. Each call of Light adds its track while the
        // group's children are being built, which is before the player receives the clip.
        var lights = new Clip { Loops = true }.Lasting(1.4f);
        return Group(
                Shape(Skins.Glow, Palette.Go.WithAlpha(0.5f)).Sized(120, 120).Pinned(Align.Top, 0, 32),
                Icon(Icons.Build, 52).Pinned(Align.Top),
                Light(0),
                Light(1),
                Light(2))
            .Sized(64, 96).With(new ClipPlayer(lights)).Inactive();

        UiObject Light(int index)
        {
            // Arrows are 32 wide and step by 16, so they overlap by half, and the third ends at
            // 64, the full width of the group.
            var arrow = Icon(Icons.Right, 32, out var image).Pinned(Align.BottomLeft, index * 16);
            // Each light starts 0.18 after the one before. The third brightens from 0.36 to 0.48
            // and is dim again at 0.96, which leaves a pause of 0.44 before the loop of 1.4
            // restarts.
            var start = index * 0.18f;
            image.Color = Palette.Gain;
            lights.Alpha(image, (start, 0.4f), (start + 0.12f, 1), (start + 0.6f, 0.4f));
            return arrow;
        }
    }
}
