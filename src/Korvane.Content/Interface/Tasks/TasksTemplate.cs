/*
 * Builds the tasks window and registers it together with the slot template. Window lays out a
 * chest panel on the right and an empty row on the left, puts both into a full-screen frame and
 * publishes the parts that change through TasksLayout. The slots are a template of their own, and
 * the row is published as TasksContainer to receive them.
 */
using Korvane.Meta.Windows.Tasks;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The tasks window: the slots in a row, and beside them the chest that they fill.</summary>
public static class TasksTemplate
{
    private const float ChestWidth = 520;

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiTasksWindow, Window);
        library.AddTemplate(ResourcesList.UiTaskSlotItem, TaskSlotTemplate.Build);
    }

    private static UiObject Window()
    {
        var height = TaskSlotTemplate.Size.Y;
        // Kept in a variable because its TargetImage is read out below as ChestImage.
        var model = ModelPreview().Sized(416, 416);
        // The row has no gap, which keeps the slash tight between its numbers; the empty group of
        // 12 parts the icon from them instead.
        var counter = Row(0, Align.Center,
                Icon(Icons.Reputation, 64),
                Group().Sized(12, 0),
                Text(TextStyle.Title, out var points),
                Sign("/", TextStyle.Title.In(Palette.Muted)),
                Text(TextStyle.Title.In(Palette.Muted), out var cost))
            .Sized(0, 64).Pressable(out var explain);
        var chest = Panel(
                Caption("tasks_chest", TextStyle.Heading).Sized(0, 48),
                Group(Sunburst(Palette.Coins, 500, 0.6f), model).Flexible(),
                counter,
                Gauge(Palette.Coins, out var slider, 28),
                Caption("tasks_chest_hint", TextStyle.Note).Sized(0, 52),
                Button("tasks_open_chest", Tone.Go, out var open).Sized(0, ButtonHeight).TutorialTarget(Align.Left))
            .AsColumn(12, padding: 32).Sized(ChestWidth, height).Pinned(Align.Right);
        // Takes the width that the chest leaves. Three slots, for example, need 3 * 408 + 2 * 24 =
        // 1272.
        var slots = Row(24, Align.Left).Named("Slots").Sized(Stage.X - ChestWidth, height).Pinned(Align.Left);

        var window = FullScreen("ui_text_tasks", out var parts, slots, chest);
        parts.Close.Element.TutorialTarget(Align.Bottom);
        return window.With(new TasksLayout
        {
            BackButton = parts.Close,
            CollectButton = open,
            TasksContainer = slots,
            CurrentPoints = points,
            MaxPoints = cost,
            PointsSlider = slider,
            ChestImage = model.Get<TargetImage>(),
            ReputationTooltipButton = explain,
        });
    }
}
