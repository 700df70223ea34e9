/*
 * Composes the part that the three helicopter-picking windows have in common: a model on its pad
 * with name, power and tasks button, above a scrolling list of cards. The constructor does all the
 * work, and the properties then expose the parts for a window to copy into its layout. A window
 * has to put Root into its tree itself, and may add controls of its own to Floor.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The left of the windows that pick a helicopter: the chosen one over its pad, and the cards of all under it.</summary>
internal sealed class Showroom
{
    private const float Width = 1296;

    public Showroom()
    {
        // Made ahead of the floor, which takes it as a child, and kept as a property because the
        // raid windows fetch a component from it.
        Model = ModelPreview().Sized(1152, 640).Pinned(Align.Center, 8, 16);
        // Children are listed from back to front: glow, pad and model first, then the name plate
        // and the tasks tile, which must not be covered. The floor stops 224 above the bottom. The
        // cards are 232 high and sunk by 16, so they reach up to 216 and leave a gap of 8.
        Floor = Group(
                Shape(Skins.Glow, Palette.Select.WithAlpha(0.4f)).Sized(1200, 720).Pinned(Align.Center, 48, -16),
                Icon(Sprite.Svg("art/helipad"), 0).Sized(1000, 240).Pinned(Align.Bottom, 64, -8)
                    .Holding(Shape(Skins.Glow, Palette.Ink).Sized(800, 176).Pinned(Align.Center, 0, 16)),
                Model,
                NamePlate(out var plate, out var info).Pinned(Align.TopLeft, 16).Fitted(),
                Tile(Icons.Tasks, "ui_text_tasks", Tone.Quiet, out var tasks, 112).Pinned(Align.TopRight, -16, -8)
                    .Holding(Badge(out var taskCount).As(out var taskBadge)))
            .Stretched(new(0, 0, 0, 224));
        Root = Group(Floor, HelicopterList(out var cards).Sized(Width, 232).Pinned(Align.Bottom, 0, -16))
            .Named("Showroom").Sized(Width, Stage.Y).Pinned(Align.Left, -16);
        // A property cannot be passed as an out argument, so the parts go through locals first.
        Plate = plate;
        Info = info;
        Tasks = tasks;
        TaskCount = taskCount;
        TaskBadge = taskBadge;
        Cards = cards;
    }

    public UiObject Root { get; }

    /// <summary>All that lies above the cards.</summary>
    public UiObject Floor { get; }

    public UiObject Model { get; }

    public HelicopterInfoPlateLayout Plate { get; }

    public Button Info { get; }

    public Button Tasks { get; }

    public Label TaskCount { get; }

    public UiObject TaskBadge { get; }

    public ScrollView Cards { get; }

    /// <summary>
    /// The info button comes out separately because the plate's layout has places for the name and
    /// the power alone.
    /// </summary>
    private static UiObject NamePlate(out HelicopterInfoPlateLayout layout, out Button info) => Column(4, Align.TopLeft,
            Row(20, Align.Left,
                Text(TextStyle.Display.Outlined, out var name),
                IconButton(Icons.Info, Tone.Select, out info, 64)),
            Row(10, Align.Left,
                Icon(Icons.Power, 48),
                Text(TextStyle.Number.At(40).Outlined.In(Palette.Coins), out var power),
                Caption("prebattle_power", TextStyle.Tag)))
        .With(new HelicopterInfoPlateLayout { HelicopterName = name, HelicopterPower = power }, out layout);
}
