/*
 * Builds the tooltips, the templates for their rows and separators, and two short-lived objects
 * that float over the scene. Register ties each builder to its resource. The tooltips are wrapped
 * by Bubble, which supplies the panel and its animator, and those of variable length publish an
 * empty column as Container for rows made from the separate row templates. The flying icon and the
 * floating text have no animator but a ClipPlayer with a single clip.
 */
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface.Tooltips;

/// <summary>The tooltips with their rows, and the two things that float over the scene.</summary>
public static class TooltipTemplates
{
    /// <summary>
    /// Caps the width of the simple and info tooltips, whose descriptions would otherwise decide
    /// how wide the fitted bubble grows.
    /// </summary>
    private const float TextWidth = 560;

    private static readonly TextStyle TitleStyle = TextStyle.Heading.At(28).Left.In(Palette.Coins);

    /// <summary>
    /// Divider serves two resources here and is also placed directly inside the info tooltip, so a
    /// change to it shows in all three.
    /// </summary>
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiSimpleTooltip, Simple);
        library.AddTemplate(ResourcesList.UiInfoTooltip, Info);
        library.AddTemplate(ResourcesList.UiTaskTooltip, Tasks);
        library.AddTemplate(ResourcesList.UiTaskTooltipValue, TaskRow);
        library.AddTemplate(ResourcesList.UiTaskTooltipSeparator, Divider);
        library.AddTemplate(ResourcesList.UiAbilityTooltip, Ability);
        library.AddTemplate(ResourcesList.UiAbilityTooltipValue, AbilityRow);
        library.AddTemplate(ResourcesList.UiPrebattleResultsTooltip, Rewards);
        library.AddTemplate(ResourcesList.UiPrebattleResultsTooltipValue, RewardRow);
        library.AddTemplate(ResourcesList.UiPrebattleResultsTooltipSeparator, Divider);
        library.AddTemplate(ResourcesList.UiFlyingObjectPrefab, FlyingIcon);
        library.AddTemplate(ResourcesList.UiTextTooltipPrefab, FloatingText);
    }

    private static UiObject Simple() => Bubble(out var animator, Text(TitleStyle, out var title), Paragraph(out var description))
        .With(new LayoutItem { MaxWidth = TextWidth })
        .With(new SimpleTooltipLayout { Animator = animator, Title = title, Description = description });

    private static UiObject Info() => Bubble(out var animator,
            Text(TitleStyle, out var title),
            Paragraph(out var description),
            Divider(),
            Text(TextStyle.Strong.Wrapped.Left.In(UiUtils.AvailableGreenColor), out var enabled),
            Text(TextStyle.Strong.Wrapped.Left.In(Palette.Lacking), out var disabled))
        .With(new LayoutItem { MaxWidth = TextWidth })
        .With(new InfoTooltipLayout
        {
            Animator = animator,
            Title = title,
            Description = description,
            EnableText = enabled,
            DisableText = disabled,
        });

    /// <summary>
    /// The limit is not set on the layout item here, as it is in Simple. The item and the number
    /// 760 are both handed to the layout instead, which leaves applying it to the code that fills
    /// the rows.
    /// </summary>
    private static UiObject Tasks() =>
        Bubble(out var animator, Caption("tooltip_tasks_title", TitleStyle), Rows().As(out var rows))
            .With(new LayoutItem(), out var limit)
            .With(new TaskTooltipLayout { Animator = animator, Container = rows, LayoutElement = limit, MaxWidth = 760 });

    private static UiObject TaskRow()
    {
        var goal = TextStyle.Strong.In(Palette.Muted);
        // Published as a whole besides its two numbers, so the counter can be handled as one
        // object. Its fixed width of 128 below keeps the descriptions of successive rows ending at
        // the same place.
        var progress = Row(4, Align.Right,
            Text(TextStyle.Strong, out var current), Text(goal, out var slash), Text(goal, out var target));
        // Text creates an empty label for a value, so the fixed slash has to be written in by
        // hand.
        slash.Text = "/";
        return Row(Gap, Align.Left, Icon(Icons.Tasks, 40), Paragraph(out var description).Flexible(), progress.Sized(128, 40))
            .With(new TaskTooltipValueLayout
            {
                Description = description,
                Current = current,
                Target = target,
                Progress = progress,
            });
    }

    private static UiObject Ability() => Bubble(out var animator, Text(TitleStyle, out var title), Rows().As(out var rows))
        .With(new LayoutItem(), out var limit)
        .With(new AbilityTooltipLayout
        {
            Animator = animator,
            Title = title,
            Container = rows,
            LayoutElement = limit,
            MaxWidth = 720,
        });

    private static UiObject AbilityRow() =>
        Column(2, Align.Left, Text(TextStyle.Tag.Left, out var title), Paragraph(out var description))
            .With(new AbilityTooltipValueLayout { Title = title, Description = description });

    /// <summary>
    /// Has a least width of 480 and, unlike the task and ability tooltips, passes no greatest width
    /// to its layout.
    /// </summary>
    private static UiObject Rewards() =>
        Bubble(out var animator,
                Caption("tooltip_expected_rewards_title", TitleStyle, out var title),
                Rows().As(out var rows),
                Caption("ui_text_spares", TextStyle.Note.Wrapped.Left))
            .With(new LayoutItem { MinWidth = 480 }, out var limit)
            .With(new PrebattleResultsTooltipLayout
            {
                Animator = animator,
                Title = title,
                Container = rows,
                LayoutElement = limit,
            });

    /// <summary>
    /// The flexible title takes up the spare width, which pushes the range, right-aligned in a
    /// fixed 144, into a straight column across rows.
    /// </summary>
    private static UiObject RewardRow() => Row(Gap, Align.Left,
            Icon(null, 48, out var icon),
            Text(TextStyle.Body.Left, out var title).Flexible(),
            Text(TextStyle.Strong.Right, out var range).Sized(144, 48))
        .With(new PrebattleResultsTooltipValueLayout { Icon = icon, Title = title, Range = range });

    /// <summary>
    /// The clip scales the icon and not the group around it, so the pop does not touch the
    /// transform of the outer object.
    /// </summary>
    private static UiObject FlyingIcon() => Group(Icon(null, 56, out var icon))
        .With(new FlyingObjectLayout { Icon = icon })
        .With(new ClipPlayer(new Clip().Scale(icon.Owner, (0, 0.3f), (0.15f, 1.15f), (0.3f, 1))));

    /// <summary>It rises to just under its point, on which a bubble may stand.</summary>
    private static UiObject FloatingText()
    {
        // The fade-out is counted back from the end, so the text is gone exactly when the duration
        // runs out. The keys stay in order only while the duration is longer than 0.12 + 0.4 =
        // 0.52 s.
        const float end = TextTooltipView.Duration;
        var plate = Glass(Text(TextStyle.Strong.Outlined, out var text))
            .AsRow(padding: new(24, 12)).Fitted()
            .With(new UiGroup { BlocksPointer = false }, out var look);
        // Each object has one job: the outer group carries the layout and the player, the inner
        // one KeptOnScreen, and the plate is what the clip moves. Moving the inner group instead
        // would put the clip and KeptOnScreen on the same object.
        return Group(Group(plate).With(new KeptOnScreen(plate)))
            .With(new TextTooltipLayout { Text = text })
            .With(new ClipPlayer(new Clip()
                .MoveY(plate, (0, -96), (0.3f, -56), (end, -36))
                .Alpha(look, (0, 0), (0.12f, 1), (end - 0.4f, 1), (end, 0))));
    }

    private static UiObject Rows() => Column(12, Align.Top);

    /// <summary>
    /// The caller gets the animator back to store in its own layout. The content is stacked in a
    /// column, and the panel is fitted to it.
    /// </summary>
    private static UiObject Bubble(out Animator animator, params IEnumerable<SceneObject> content)
    {
        var panel = Panel(content).AsColumn(12, padding: new(28, 24)).Fitted().With(new UiGroup(), out var look);
        // Appearing both fades and grows from 0.92, with the fade done at 0.1 s, before the growth
        // ends at 0.14 s. Hiding only fades, so the panel keeps its size on the way out.
        var show = new Clip("Show").Alpha(look, (0, 0), (0.1f, 1)).Scale(panel, (0, 0.92f), (0.14f, 1));
        var hide = new Clip(TooltipView.HideClip).Alpha(look, (0, 1), (0.12f, 0));
        return panel.With(new Animator(new Clip("Idle"), show).State("Hide", hide), out animator);
    }
}
