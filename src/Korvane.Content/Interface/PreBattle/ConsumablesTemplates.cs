/*
 * Builds the window where consumables are put into slots, and the square cell used for slots and
 * stock alike. Window lays out the slots, the scrolling stock and the details of one consumable,
 * but leaves the slot row and the stock empty for cells to be added later. Picture draws a
 * consumable at any size and serves both the cell and the details, handing its pieces back in a
 * PictureParts record. Cell and Window copy those pieces into their own layouts, which is how
 * other code reaches them.
 */
using Korvane.Meta.Windows.Consumables;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The window that fills the consumable slots, and the cell that stands for a slot or a consumable.</summary>
internal static class ConsumablesTemplates
{
    /// <summary>
    /// The pre-battle windows size their supplies row by this too, and the details picture is twice
    /// as large, so a change here moves all of them.
    /// </summary>
    public const float CellSize = 136;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiConsumablesWindow, Window);
        // This key and the next share one builder, so an object made from either carries the same
        // ConsumableLayout.
        library.AddTemplate(ResourcesList.UiConsumable, Cell);
        library.AddTemplate(ResourcesList.UiConsumablesItem, Cell);
    }

    /// <summary>
    /// Empty, Normal and Locked cover the same square and none is switched off here. The code that
    /// fills a cell chooses between them through the layout.
    /// </summary>
    private static UiObject Cell()
    {
        var empty = Well(Shape(Skins.Frame(16, 2), Palette.Line).Stretched(), Icon(Icons.Plus, 48)).Stretched();

        // Too narrow for a line, so that the number stands under its word.
        var level = Text(TextStyle.Tag.At(26).Wrapped.Outlined.In(Palette.Text), out var levelText).Sized(56, 72);
        var locked = Well(
            Icon(Icons.Level, 120).Holding(level),
            Icon(Icons.Lock, 44).Pinned(Align.BottomRight, -4, 4)).Stretched();

        // The selector stands after the empty well and before the picture, so it lies over the one
        // and under the other.
        return Group(empty, Selection().As(out var selector), Picture(CellSize, out var picture).As(out var normal), locked)
            .Sized(CellSize, CellSize).Pressable(out var button)
            .With(new ConsumableLayout
            {
                Button = button,
                Empty = empty,
                Normal = normal,
                Locked = locked,
                Selector = selector,
                Level = levelText,
                Icon = picture.Icon,
                GroupBack = picture.Back,
                Count = picture.Count,
                Inactive = picture.NoneLeft,
                Inuse = picture.OnBoard,
            });
    }

    private static UiObject Window()
    {
        // Made by hand because UseButton takes a HierarchyButton, while the factory used for the
        // remove button creates a plain Button itself.
        var use = new HierarchyButton();
        // The two buttons and the two refusals share one line, and all four are built active. The
        // layout holds each by itself, so the window's code can show the ones that suit the chosen
        // consumable.
        var actions = Row(0, Align.Right,
            Button(use, Tone.Go, Caption("consumables_use", TextStyle.Button)).Sized(360, 80),
            Button("consumables_remove", Tone.Quiet, out var remove).Sized(360, 80),
            Refusal("consumables_no_slots").As(out var noSlots),
            Refusal("consumables_already_in_use").As(out var alreadyInUse)).Sized(0, 80);
        // Picture and text column are both 272 high. The description is the flexible part: it
        // takes what the group, the name and the 80 of the actions leave, so the buttons stay at
        // the bottom whatever the length of the text.
        var details = Row(32, Align.Left,
            Picture(2 * CellSize, out var picture),
            Column(4, Align.TopLeft,
                    Text(TextStyle.Tag.Left, out var group),
                    Text(TextStyle.Title.At(40).Left, out var name),
                    Text(TextStyle.Body.Wrapped.TopLeft, out var description).Flexible(),
                    actions)
                .Sized(0, 2 * CellSize).Flexible());
        // The slot row has a fixed height of one cell, so the line keeps its place while the row
        // is still empty. The spacer pushes it to the right.
        var onBoard = Row(24, Align.Left,
            Column(8, Align.Left,
                Caption("consumables_slots", TextStyle.Heading.Left),
                Caption("consumables_rule", TextStyle.Note.Wrapped.Left)).Sized(400, 0),
            Spacer(),
            Row(22, Align.Right).Sized(0, CellSize).As(out var slots));

        // The well is 48 higher than a cell, which leaves 24 above and below, the same as the
        // list's side padding.
        return Dialog("consumables_title", new(1056, 0), out var parts,
                onBoard,
                Well(HorizontalList(out var stock, gap: 22, padding: new(24, 0)).Stretched()).Sized(0, CellSize + 48),
                details)
            .With(new ConsumablesWindowLayout
            {
                CloseButton = parts.Close,
                CloseBack = parts.Backdrop,
                SlotsContainer = slots,
                ScrollRect = stock,
                Icon = picture.Icon,
                GroupBack = picture.Back,
                Count = picture.Count,
                Inactive = picture.NoneLeft,
                Inuse = picture.OnBoard,
                Name = name,
                Description = description,
                Group = group,
                UseButton = use,
                RemoveButton = remove,
                NoSlotsLabel = noSlots,
                AlreadyInUseLabel = alreadyInUse,
            });
    }

    private static UiObject Refusal(string key) =>
        Row(12, Align.Right, Icon(Icons.Warning, 44), Caption(key, TextStyle.Strong.In(Palette.Attack)));

    /// <summary>A consumable on the back of its group, with how many the player has.</summary>
    private static UiObject Picture(float size, out PictureParts parts)
    {
        // The measures follow the size so that one drawing suits both uses. At 136 the inset is
        // about 6.2, the mark 41.6, the veil's corner 8 + 8 = 16 and the count's text 16 + 8 = 24;
        // at 272 they are about 12.4, 55.2, 24 and 32.
        var inset = size / 22;
        var markSize = 28 + size / 10;
        // Back and icon start without a sprite. The veil for an exhausted stock comes after the
        // icon but before the count and the check, so it dims the picture and leaves those two
        // readable.
        var root = Icon(null, size, out var back).Holding(
            Icon(null, size * 0.72f, out var icon).Pinned(Align.Center, 0, inset / 2),
            Shape(Skins.Rounded(8 + size / 17), Palette.Ink.WithAlpha(0.66f)).Stretched().As(out var noneLeft),
            Shape(Skins.Pill, Palette.Ink.WithAlpha(0.8f)).AsRow(padding: new(12, 0)).Sized(0, markSize - 8)
                .Holding(Text(TextStyle.Strong.At(16 + size / 17), out var count))
                .Pinned(Align.BottomRight, -inset, inset).Fitted(),
            Mark(Icons.Check, markSize).Pinned(Align.TopLeft, -6, 6).As(out var onBoard));
        parts = new(back, icon, count, noneLeft, onBoard);
        return root;
    }

    private sealed record PictureParts(Image Back, Image Icon, Label Count, UiObject NoneLeft, UiObject OnBoard);
}
