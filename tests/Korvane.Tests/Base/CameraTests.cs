/*
 * Drives the base camera by pointer and wheel and checks the ground, the zoom limits and the names
 * and pins that float over the map. Each test opens its own TestGame at the base and disposes it
 * at the end. A press on open ground, held for a moment, brings up the names, so the label tests
 * keep the pointer down while they look. Fades are judged by alpha: ShownPlates and ShownNames
 * return what has faded in far enough, so a wait precedes the first look.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Production;

namespace Korvane.Tests.Base;

public sealed class CameraTests
{
    [Theory]
    [InlineData(1280, 720, 0)]
    [InlineData(2560, 1080, 3)]
    public void The_ground_follows_a_drag_at_any_size_and_zoom(int width, int height, float notches)
    {
        using var game = TestGame.AtBase(options: new() { ScreenSize = (width, height) });
        game.TurnWheel(Screen.Size / 2, notches);
        // Read after the wheel has turned, so the landmark is what the zoomed camera looks at. The
        // travel scales with the height: at 720 it is (144, -72), about 161 pixels, and the
        // landmark may end up to 48 away from it.
        var (landmark, from, travel) = (game.CameraFocus, game.OpenGround(), new Vector2(0.2f, -0.1f) * height);

        game.Drag(from, from + travel);
        game.WaitForCamera();

        var moved = game.ScreenPointOf(landmark) - Screen.Size / 2;
        Assert.InRange(Vector2.Distance(moved, travel), 0, 0.3f * travel.Length());
        Assert.Null(game.Window);
    }

    [Fact]
    public void A_label_that_would_be_cut_at_the_top_is_not_shown_before_the_map_has_brought_it_in()
    {
        using var game = TestGame.AtBase();
        var marker = game.Find<BlockBubbleLayout>(bubble => bubble.Unavailable.Owner.IsActiveInHierarchy).Unavailable;
        var label = marker.Label!.Owner.Get<UiGroup>();
        var from = game.OpenGround();

        game.Press(from);
        game.MoveTo(from + new Vector2(0, 150));
        game.Wait(1);
        // This label proves that the names have faded in, so the other's alpha of 0 is due to its
        // place and not to too short a wait.
        Assert.True(game.Shows("Build a tower"));
        Assert.Equal(0, label.Alpha);

        game.MoveTo(from);
        game.Wait(1);
        Assert.True(game.Shows("Higher level needed"));
    }

    [Fact]
    public void No_pin_covers_a_name()
    {
        using var game = TestGame.AtBase(player => player.MakeBuilder(level: 5));
        game.TurnWheel(Screen.Size / 2, -10);
        game.PanTo(Vector3.Zero);
        game.Press(game.OpenGround());
        game.Wait(1);
        Assert.True(game.Shows("Build a tower"));

        var floating = game.All<Graphic>().FindAll(graphic => graphic.Owner.FindInParents<BubbleLayout>() is not null);
        foreach (var (place, name) in floating.Index().Where(each => each.Item is Label && game.Shows(each.Item.Owner)))
        {
            // Only graphics later in the list are compared, as those drawn over the name; ones
            // before it may lie beneath.
            Assert.DoesNotContain(floating.Skip(place + 1), later =>
                game.Shows(later.Owner) && later.Element.ScreenRect.Overlaps(name.Element.ScreenRect));
        }
    }

    [Fact]
    public void No_pin_sticks_out_from_behind_a_window()
    {
        using var game = TestGame.AtBase();
        Assert.True(game.Shows<BubbleLayout>());

        game.TapBuilding(BuildingAction.ShowMine);
        game.Wait(1);
        Assert.False(game.Shows<BubbleLayout>());

        game.Tap<BuildingSoftProductionLayout>(window => window.CloseButton);
        Assert.True(game.Shows<BubbleLayout>());
    }

    [Fact]
    public void A_slow_drag_adds_up_and_a_long_one_stops_at_the_border()
    {
        using var game = TestGame.AtBase();
        var (target, settings) = (game.Base.MetaLayout.CameraLayout.TargetMain, game.Base.CameraView.Settings);
        var (start, from) = (target.Position, game.OpenGround());

        game.Press(from);
        // The first 0.6 pixels are too little to move the camera but are not dropped: another 0.6
        // takes the total to 1.2 and over the threshold.
        game.MoveTo(from + new Vector2(0.6f, 0));
        Assert.Equal(start, target.Position);
        game.MoveTo(from + new Vector2(1.2f, 0));
        Assert.NotEqual(start, target.Position);

        start = target.Position;
        // One huge move is cut to SwipeBorder, so eight further moves follow to bring the target
        // to the edge of the circle.
        game.MoveTo(from + new Vector2(0, -5000));
        Assert.Equal(settings.SwipeBorder, Vector3.Distance(start, target.Position), 0.01f);

        for (var step = 2; step < 10; step++)
            game.MoveTo(from + new Vector2(0, -5000 * step));
        Assert.Equal(settings.CircleRadius, Vector3.Distance(settings.CircleCenter, target.Position), 0.01f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void The_wheel_zooms_without_a_jump_and_springs_back_from_beyond_the_soft_limit(int direction)
    {
        using var game = TestGame.AtBase();
        var settings = game.Base.CameraView.Settings;
        var soft = direction > 0 ? settings.MinBorderZoom : settings.MaxBorderZoom;
        var furthest = 0f;

        // Small steps cross the limit where the friction is weakest.
        for (var frame = 0; frame < 200; frame++)
        {
            var before = Height(game);
            Input.TurnWheel(direction * 0.1f);
            game.Step();
            // Turning inward lowers the camera, and direction flips the sign so that both cases
            // count progress as positive. A frame may stand still or advance by about ZoomSpeed at
            // most, but never go back.
            Assert.InRange(direction * (before - Height(game)), 0, settings.ZoomSpeed + 0.01f);
            // How far the camera is beyond the soft limit: with a limit of 40 and a height of 38,
            // zooming in gives 2.
            furthest = MathF.Max(furthest, direction * (soft - Height(game)));
        }

        Assert.True(furthest > 1);
        Assert.InRange(Height(game), settings.MinZoom, settings.MaxZoom);
        // The way back starts after BackZoomDelay; the extra second is for the movement.
        game.Wait(1 + settings.BackZoomDelay);
        Assert.Equal(soft, Height(game), 0.01f);
    }

    [Fact]
    public void Names_show_while_the_map_is_held_but_not_for_a_press_on_a_window()
    {
        using var game = TestGame.AtBase();

        game.Press(game.OpenGround());
        game.Wait(0.5f);
        Assert.Equal(["Hangar", "Headquarters", "Mint", "Refinery", "Sentry Gun"], ShownNames(game).Order());
        game.Release();
        game.Wait(0.5f);
        Assert.Empty(ShownNames(game));

        var focus = game.CameraFocus;
        ConfirmWindow.Ask("ui_text_ok");
        game.Press(Screen.Size / 2);
        game.MoveTo(Screen.Size / 2 + new Vector2(80, 0));
        game.Wait(0.5f);
        Assert.Empty(ShownNames(game));
        Assert.Equal(focus, game.CameraFocus);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(640, 1080)]
    public void Names_of_the_far_base_keep_clear_of_each_other_and_of_the_HUD_and_do_not_flicker(int width, int height)
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), new() { ScreenSize = (width, height) });
        game.TurnWheel(Screen.Size / 2, -12);
        game.Wait(1);
        var from = game.OpenGround();
        game.Press(from);
        game.Wait(1);

        for (var frame = 0; frame < 60; frame++)
        {
            game.MoveTo(from + new Vector2(2, -1) * frame);
            var boxes = ShownPlates(game).ConvertAll(plate => plate.ScreenRect);
            Assert.True(boxes.Count > 5 && boxes.TrueForAll(box => box.Height > 18));
            // A box overlaps itself, so a count of 1 is normal and 2 means a neighbour.
            Assert.DoesNotContain(boxes, box => boxes.Count(other => other.Overlaps(box)) > 1);
            // A hit on nothing gives null, which the comparison with true lets pass.
            Assert.DoesNotContain(boxes, box => UiPointer.HitTest(box.Center)?.IsWithin(game.Hud.Layout.Owner) == true);
        }

        // A hand that holds still trembles.
        game.Wait(1);
        var (held, shown) = (Input.PointerPosition, ShownPlates(game));
        for (var frame = 0; frame < 30; frame++)
        {
            // Shifts both axes by 0 on even frames and by 3 on odd ones.
            game.MoveTo(held + new Vector2(frame % 2 * 3));
            Assert.Equal(shown, ShownPlates(game));
        }
    }

    [Theory]
    [InlineData("dialog", false)]
    [InlineData("error", false)]
    [InlineData("notice", true)]
    public void A_dialog_keeps_the_wheel_and_a_drag_from_the_base_and_a_notice_does_not(string cover, bool moves)
    {
        using var game = TestGame.AtBase();
        // Taken before the cover opens, so the press lands where the ground was open.
        var (height, focus, ground) = (Height(game), game.CameraFocus, game.OpenGround());
        if (cover == "dialog")
            ConfirmWindow.Ask("ui_text_ok");
        else if (cover == "error")
            GameApplication.ShowError("500", "Broken");
        else
            WarningWindow.TellText("Careful");

        game.TurnWheel(Screen.Size / 2, 2);
        game.Press(ground);
        game.MoveTo(ground + new Vector2(80, 0));

        Assert.Equal((moves, moves), (height != Height(game), focus != game.CameraFocus));
    }

    /// <summary>
    /// The camera's height serves as the measure of zoom: lower is closer.
    /// </summary>
    private static float Height(TestGame game) => game.Base.MetaLayout.CameraLayout.Camera.Owner.Position.Y;

    private static List<UiObject> ShownPlates(TestGame game) =>
        [.. game.All<AnimateAlphaLayout>().Select(fade => fade.Owner).OfType<UiObject>()
            .Where(plate => plate.Get<UiGroup>().Alpha > 0.9f)];

    private static IEnumerable<string> ShownNames(TestGame game) => game.All<TowerBubbleLayout>()
        .Where(bubble => bubble.AnimateBubble.Owner.Get<UiGroup>().Alpha > 0.5f)
        .Select(bubble => bubble.NameText.Text);
}
