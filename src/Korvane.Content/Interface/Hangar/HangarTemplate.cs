using Korvane.Meta.Windows.Hangar;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The hangar: the helicopter on its pad over the list of cards, and its perk tree at the right.</summary>
public static class HangarTemplate
{
    private const float ShowroomWidth = 968;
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
        var model = ModelPreview().Sized(960, 640).Pinned(Align.Center, -16, -4);
        var floor = Layer(
                Shape(Skins.Glow, Palette.Select.WithAlpha(0.45f)).Sized(1160, 720).Pinned(Align.Center, 0, -8),
                Icon(Sprite.Svg("art/helipad"), 0).Sized(900, 216).Pinned(Align.Bottom, 0, 40),
                model)
            .Stretched(new(0, 0, 0, FloorLevel));
        var (unlock, toShop) = (new HierarchyButton(), new HierarchyButton());
        var showroom = Group(
                floor,
                NamePlate(out var name, out var power, out var levelCaption, out var level).Pinned(Align.TopLeft, 16, 8).Fitted(),
                IconButton(Icons.Info, Tone.Quiet, out var info).Pinned(Align.TopRight, -16),
                Blueprints(out var blueprints).Pinned(Align.BottomLeft, 16, FloorLevel),
                Action(BuyButton("hangar_level_up", Tone.Go, out var levelUp)),
                Action(Button(unlock, Tone.Go, Icon(Icons.Build, 48), Caption("hangar_unlock", TextStyle.Button))),
                Action(Button(toShop, Tone.Select, Icon(Icons.Shop, 48), Caption("hangar_to_shop", TextStyle.Button))),
                HelicopterList(out var list).Sized(ShowroomWidth, ListHeight).Pinned(Align.Bottom, 0, -16),
                MoreToUnlock().Pinned(Align.BottomRight, 0, 64).As(out var newUnlocks),
                AbilityPopupTemplate.Build(ShowroomWidth - 32, out var popup, out var closePopup)
                    .Pinned(Align.Bottom, 0, FloorLevel))
            .Named("Showroom").Sized(ShowroomWidth, Stage.Y).Pinned(Align.Left, -16);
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

    private static UiObject NamePlate(out Label name, out Label power, out Label levelCaption, out Label level)
    {
        var (caption, value) = (TextStyle.Tag.At(24), TextStyle.Number.Outlined.At(36));
        return Column(0, Align.TopLeft,
            Text(TextStyle.Display.Outlined.Left, out name),
            Row(10, Align.Left,
                Icon(Icons.Power, 44),
                Caption("hangar_power", caption),
                Text(value, out power),
                Group().Sized(16, 0),
                Caption("hangar_level", caption, out levelCaption),
                Text(value, out level)));
    }

    private static UiObject Action(UiObject button) =>
        button.Sized(384, 96).Pinned(Align.BottomRight, -16, FloorLevel).TutorialTarget();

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

    private static UiObject MoreToUnlock()
    {
        var tag = Shape(Skins.Pill, Palette.Ink).Stretched().Holding(
            Shape(Skins.Gloss, Palette.Go.Darker(0.1f)).Stretched(3),
            Icon(Icons.Build, 40).Pinned(Align.Left, 14),
            Icon(Icons.Right, 32).Pinned(Align.Right, -10));
        var nudge = new Clip { Loops = true }.MoveX(tag, (0, -8), (0.5f, 4), (1, -8));
        return Group(tag).Sized(104, 64).With(new ClipPlayer(nudge)).Inactive();
    }
}
