/*
 * Registers five dialog templates for work in the base. The two unlock dialogs share one builder
 * and the two production dialogs another, while the speed-up dialog has its own. A shared builder
 * makes the tree and passes its live parts on in a private record, from which each window fills
 * the layout type it needs. Unlock takes a callback for that, whereas Production returns the
 * record through an out parameter, so its callers can add parts of their own.
 */
using Korvane.Content.Models;
using Korvane.Meta.Windows.Production;
using Korvane.Meta.Windows.SpeedUp;
using Korvane.Meta.Windows.Unlocking;

namespace Korvane.Content.Interface;

/// <summary>The dialogs about the work in the base: unlocking, speeding up and production.</summary>
public static class WorkTemplates
{
    private const float DialogWidth = 1000;
    /// <summary>
    /// The frame stays this size whatever icon is put in it: one of 256 leaves 12 on each side, one
    /// of 248 leaves 16.
    /// </summary>
    private const float PictureSize = 280;

    public static void Register(AssetLibrary library)
    {
        // Both unlock windows assign the same members and differ only in the layout type and the
        // kind, so a part added to one initializer belongs in the other as well.
        library.AddTemplate(ResourcesList.UiUnlockBlockWindow, () => Unlock("block", parts => new UnlockBlockLayout
        {
            CloseButton = parts.Window.Close,
            CloseBack = parts.Window.Backdrop,
            UnlockButton = parts.Buy,
            ItemsPlateLayout = parts.Plate,
            BuildersLimitObject = parts.Builders.Root,
            BuildersLimitValue = parts.Builders.Value,
            TimeObject = parts.Time.Root,
            TimeValue = parts.Time.Value,
        }));
        library.AddTemplate(ResourcesList.UiUnlockSlotWindow, () => Unlock("slot", parts => new UnlockSlotLayout
        {
            CloseButton = parts.Window.Close,
            CloseBack = parts.Window.Backdrop,
            UnlockButton = parts.Buy,
            ItemsPlateLayout = parts.Plate,
            BuildersLimitObject = parts.Builders.Root,
            BuildersLimitValue = parts.Builders.Value,
            TimeObject = parts.Time.Root,
            TimeValue = parts.Time.Value,
        }));
        library.AddTemplate(ResourcesList.UiSpeedUpWindow, SpeedUp);
        library.AddTemplate(ResourcesList.UiBuildingFuelProductionWindow, FuelProduction);
        library.AddTemplate(ResourcesList.UiBuildingSoftProductionWindow, CoinProduction);
    }

    /// <summary>
    /// The kind is spliced into three text keys and a picture path: "block" gives
    /// "unlock_block_title", "unlock_block_text", "unlock_block_button" and "art/unlock_block". A
    /// new kind needs all four to exist.
    /// </summary>
    private static UiObject Unlock(string kind, Func<UnlockParts, UnlockLayout> layout)
    {
        // Kept as whole facts because the row needs their roots, while the layout needs the roots
        // and the value labels.
        var time = Fact.WorkTime();
        var builders = Fact.BusyBuilders();
        var dialog = Kit.Dialog($"unlock_{kind}_title", new(DialogWidth, 0), out var window,
            Kit.Row(32, Align.Left,
                Picture(Sprite.Svg($"art/unlock_{kind}"), Palette.Select, 256),
                Kit.Caption($"unlock_{kind}_text", TextStyle.Body.Wrapped.Left.At(30)).Flexible()),
            Kit.Row(24, Align.Left,
                time.Root, builders.Root, Kit.Spacer(), Kit.BuyButton($"unlock_{kind}_button", Tone.Go, out var buy)));
        dialog.Holding(Kit.CornerCurrencyPlate(out var plate));
        // The callback runs last, as the record it gets includes the window and the currency
        // plate, which the lines above have only just created.
        return dialog.With(layout(new(window, buy, plate, time, builders)));
    }

    /// <summary>
    /// The paid and the free row fill the same area, so only one of them should be active at a
    /// time; FreeContainer and PaidContainer are exposed for that switch. Each has its own gauge,
    /// and the progress has to be written to whichever is shown.
    /// </summary>
    private static UiObject SpeedUp()
    {
        var paid = Kit.Row(24, Align.Center,
            Progress(out var paidProgress),
            Kit.BuyButton("work_finish", Tone.Go, out var buy));
        var free = Kit.Row(24, Align.Center,
            Progress(out var freeProgress),
            Kit.Button("work_finish_free", Tone.Go, out var freeButton).Sized(400, Kit.ButtonHeight));
        var time = Kit.Row(8, Align.Left,
            Kit.Icon(Icons.Clock, 44),
            Kit.Text(TextStyle.Number.At(36), out var timeLeft),
            Kit.Caption("work_left", TextStyle.Note));

        // The time is pinned over both rows and belongs to neither, so it stays when they are
        // swapped. The booster row is empty here but already 176 high; its items are added through
        // BoostContainer.
        var dialog = Kit.Dialog("work_speed_up", new(DialogWidth, 0), out var window,
            Kit.Group(paid.Stretched(), free.Stretched(), time.Pinned(Align.TopLeft).Sized(480, 48)).Sized(0, Kit.ButtonHeight),
            Kit.Well(Kit.Caption("work_boosters", TextStyle.Tag), Kit.Row(32, Align.Center).Sized(0, 176).As(out var boosters))
                .AsColumn(20, padding: new(24, 24, 24, 32)));
        // PaidButton and ButtonBuyLayout lead to the same button, once as the bare component and
        // once with the layout around it.
        return dialog.Holding(Kit.CornerCurrencyPlate(out var plate)).With(new SpeedUpLayout
        {
            CloseButton = window.Close,
            CloseBack = window.Backdrop,
            FreeContainer = free,
            FreeProgress = freeProgress,
            FreeButton = freeButton,
            PaidContainer = paid,
            PaidProgress = paidProgress,
            PaidButton = buy.Button,
            ButtonBuyLayout = buy,
            Time = time,
            TimeValue = timeLeft,
            BoostContainer = boosters,
            ItemsPlateLayout = plate,
        });

        // Aligning the gauge to the bottom leaves the top of the row free for the time that is
        // pinned there.
        static UiObject Progress(out Slider slider) =>
            Kit.Column(0, Align.Bottom, Kit.Gauge(Palette.Select, out slider, 28)).Sized(0, Kit.ButtonHeight - 8).Flexible();
    }

    /// <summary>
    /// Production runs before the initializer is evaluated, because it is the receiver of With;
    /// that is why `parts` can be read there. No actions are passed, so the footer holds only the
    /// note.
    /// </summary>
    private static UiObject FuelProduction() => Production("fuel", Refinery.Design.Icon, Palette.Fuel, out var parts)
        .With(new BuildingFuelProductionLayout
        {
            CloseButton = parts.Window.Close,
            CloseBack = parts.Window.Backdrop,
            BuildingName = parts.Window.Title,
            ProductionPerHourValue = parts.PerHour,
            MaxCapacityValue = parts.Storage,
            GenerationValue = parts.Held,
            GenerationSlider = parts.Gauge,
            FuelTooltipButtons = [parts.Tooltip],
        });

    /// <summary>
    /// The collect button is created as an argument, so it exists before Production places it in
    /// the footer, and this method still has it at hand for the layout.
    /// </summary>
    private static UiObject CoinProduction() =>
        Production(
                "coins", Mint.Design.Icon, Palette.Coins, out var parts,
                Kit.Button("production_collect", Tone.Go, out var collect))
            .With(new BuildingSoftProductionLayout
            {
                CloseButton = parts.Window.Close,
                CloseBack = parts.Window.Backdrop,
                BuildingName = parts.Window.Title,
                ProductionPerHourValue = parts.PerHour,
                MaxCapacityValue = parts.Storage,
                GenerationValue = parts.Held,
                GenerationSlider = parts.Gauge,
                SoftTooltipButtons = [parts.Tooltip],
                CollectButton = collect,
            });

    /// <summary>
    /// The kind selects three texts: "fuel" gives "production_fuel_storage", "production_fuel_held"
    /// and "production_fuel_note". The hourly figure has one key for all kinds. The colour is used
    /// for both the gauge and the glow behind the building.
    /// </summary>
    private static UiObject Production(
        string kind, Sprite building, Color color, out ProductionParts parts, params UiObject[] actions)
    {
        var figures = Kit.Column(12, Align.Center,
            Kit.Stat(Icons.Clock, "production_per_hour", out var perHour),
            Kit.Divider(),
            Kit.Stat(Icons.Stash, $"production_{kind}_storage", out var storage),
            Kit.Divider(),
            Kit.Row(
                    Kit.Caption($"production_{kind}_held", TextStyle.Tag.Left).Flexible(),
                    Kit.Text(TextStyle.Body.At(32), out var held))
                .Sized(0, 56),
            Kit.Gauge(color, out var gauge, 32));
        // There is no title key, since the callers bind window.Title to BuildingName. The picture
        // itself is the button that opens the tooltip.
        var dialog = Kit.Dialog(null, new(DialogWidth, 0), out var window,
            Kit.Row(32, Align.Left, Picture(building, color, 248).Pressable(out var tooltip), figures.Flexible()),
            Kit.Footer(Kit.Caption($"production_{kind}_note", TextStyle.Note.Wrapped.Left).Flexible()).Holding(actions));
        // Assigned only now because the window and the tooltip button come out of the dialog call
        // above.
        parts = new(window, perHour, storage, held, gauge, tooltip);
        return dialog;
    }

    private static UiObject Picture(Sprite sprite, Color glow, float size) =>
        Kit.Surface(Skins.Showcase, Kit.Shape(Skins.Glow, glow.Lighter(0.3f)).Stretched(), Kit.Icon(sprite, size))
            .Sized(PictureSize, PictureSize);

    private sealed record UnlockParts(WindowParts Window, ButtonBuyLayout Buy, ItemsPlateLayout Plate, Fact Time, Fact Builders);

    /// <summary>
    /// Buttons passed in as actions are not included; the caller that made them keeps its own
    /// reference.
    /// </summary>
    private sealed record ProductionParts(
        WindowParts Window, Label PerHour, Label Storage, Label Held, Slider Gauge, Button Tooltip);
}
