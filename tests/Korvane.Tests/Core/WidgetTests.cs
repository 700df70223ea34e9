/*
 * Drives single widgets and the services they rest on through simulated input, built draw lists
 * and direct calls to formatting helpers. Widgets are put on the screen with Place. Time then
 * moves through Step or Wait, or UiDrawList.Build makes the geometry and materials, and the result
 * is read back. Calls gathers what callbacks report, for AssertCalls to compare in order.
 */
namespace Korvane.Tests.Core;

public sealed class WidgetTests : CoreTest
{
    [Fact]
    public void A_switch_flips_on_a_tap_and_once_when_dragged_past_its_middle()
    {
        var button = Place(Align.Center, new Button());
        var knob = new UiObject();
        // DeltaSwap is the whole way between the two ends, so the knob rests at 30 or -30 from the
        // middle.
        var control = button.Owner.Holding(knob).Add(new SwitchLayout { Button = button, Switch = knob, DeltaSwap = 60 });
        control.OnChange = on => Calls.Add($"{on}");

        Game.Tap(button);
        Game.Wait(0.5f);
        Assert.Equal(30, knob.LocalPosition.X, 2);

        var center = button.Element.ScreenRect.Center;
        // The drag runs from 40 right of the centre to 40 left of it. It crosses the middle once
        // and so may report one change only.
        Game.Drag(center + new Vector2(40, 0), center - new Vector2(40, 0));
        Game.Wait(0.5f);
        Assert.Equal(-30, knob.LocalPosition.X, 2);
        AssertCalls("True, False");
    }

    [Fact]
    public void A_touch_begins_presses_and_ends_and_two_make_a_pinch()
    {
        var touches = TouchService.Instance;
        Game.Press(new(100, 100));
        Assert.True(touches.GetBeginTouch(out _) && touches.GetNotOverUiTouch(out _));

        Input.BeginTouch(1, new(200, 100));
        Game.Step();
        Input.MoveTouch(1, new(300, 100));
        Game.Step();
        // The pinch is the change in squared distance between the touches, scaled by 0.0001. They
        // were 100 apart and are now 200, which gives (40000 - 10000) * 0.0001 = 3.
        Assert.Equal((200 * 200 - 100 * 100) * 0.0001f, touches.GetScrollDelta(), 3);

        Input.EndTouch(1, new(300, 100));
        Game.Step();
        // An ended touch stays listed for the step in which it ends, so that readers can see its
        // end state. One step later it is gone.
        Assert.Equal([TouchState.press, TouchState.end], touches.Touches.Select(touch => touch.State));
        Game.Step();
        Assert.False(touches.GetTouchById(1, out _));
    }

    [Fact]
    public void An_image_s_material_follows_its_layer_and_its_mask()
    {
        var mask = Place(Align.Center, new VelMask());
        var raw = Place(Align.Center, new VelRawImage { Texture = Texture.White, Mask = mask });
        var image = Place(Align.Center, new VelImage
        {
            Mask = mask,
            LayerSprite = new(Texture.White),
            LayerBlend = VelImage.ColorBlendMode.LinearDodge,
        });
        UiDrawList.Build();
        Assert.Equal("ANIM_LAYER MASKABLE _COLORBLENDOP_MULTIPLY _LAYERBLENDOP_LINEARDODGE", image.DrawMaterial!.Keywords);

        image.IsLayerEnabled = false;
        mask.Element.AnchoredPosition = new(100, 0);
        mask.Enabled = false;
        UiDrawList.Build();

        // The mask has moved 100 to the right, so the point (100, 50) lies 50 straight above its
        // centre. That is the middle of its top edge, or (0.5, 1) in the mask's own coordinates.
        var topRight = Vector3.Transform(new(100, 50, 0), image.DrawMaterial.GetMatrix(Shader.PropertyId("_localToMaskUv")));
        Assert.True(Vector2.Distance(new(0.5f, 1), topRight.XY) < 1e-3f);
        Assert.False(image.DrawMaterial.IsKeywordEnabled("ANIM_LAYER"));
        Assert.True(image.DrawMaterial.IsKeywordEnabled("MASKABLE"));
        // With the mask disabled the raw image loses the keyword, while the layered image above
        // keeps it.
        Assert.False(raw.DrawMaterial!.IsKeywordEnabled("MASKABLE"));
    }

    [Fact]
    public void Each_ring_of_an_outline_goes_behind_the_graphic_in_eight_copies()
    {
        var plain = UiDrawList.Build().Vertices.Length;
        Place(Align.Center, new Graphic()).Owner.Add(new TextOutline { Iterations = 2, EffectColor = Color.Black });

        var vertices = UiDrawList.Build().Vertices;

        // A ring adds eight copies of all that is there already, so two rings make 1, then 9, then
        // 81 quads. At six vertices a quad that is 486 more than the plain list.
        Assert.Equal(plain + 6 * 9 * 9, vertices.Length);
        // The graphic has to be drawn last to lie on top. The last six vertices are therefore its
        // own, in white, and the seventh from the end belongs to a black copy.
        Assert.Equal((Color.Black.Pack(), Color.White.Pack()), (vertices[^7].Color, vertices[^6].Color));
    }

    [Fact]
    public void Numbers_and_times_read_short()
    {
        int[] values = [-20_000, 9999, 10_000, 12_960, 999_999, 1_000_000];
        float[] seconds = [59.9f, 60, 61, 3600, 3725, 86_400, 90_000];

        // Values are written in full below 10,000, negative ones included. The letter m starts at
        // exactly 1,000,000, so 999,999 still reads 1000.0k.
        Assert.Equal(["-20000", "9999", "10.0k", "12.9k", "1000.0k", "1.0m"], values.Select(UiUtils.GetValueString));
        // At most the two largest units are shown and a zero part is dropped. 3725 seconds are 1h
        // 2m 5s and read "1h 2m".
        Assert.Equal(["59s", "1m", "1m 1s", "1h", "1h 2m", "1d", "1d 1h"], seconds.Select(s => UiUtils.GetTimeLeftString(s)));
        Assert.Equal("1h 0m", UiUtils.GetTimeLeftString(3600, withZeroNumbers: true));
        // 90,005 seconds are one day, one hour and five seconds, and the day is left out of the
        // clock.
        Assert.Equal("01:00:05", UiUtils.GetSpecialOfferTimeLeftString(90_005));
        Assert.Equal("<b><color=#F37474FF>50</color></b> (49)", UiUtils.GetCompareValueString(50, 49));
    }

    [Fact]
    public void Only_a_stamp_of_the_local_today_shows_as_a_time()
    {
        // The clock stands at 09:00 universal time on 4 March, which is 23:00 on the 3rd here.
        Game.Time.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("West", TimeSpan.FromHours(-10), null, null));
        // Ten hours back, the first stamp falls at 22:05 on 3 March, which is today here. The
        // others share their day of the month with the local date and the universal date, so
        // comparing day numbers without the month would wrongly show a time.
        string[] stamps = ["2030-03-04 08:05", "2030-02-03 20:00", "2030-02-04 20:00"];

        Assert.Equal(["22:05", "Feb 03", "Feb 04"], stamps.Select(stamp => stamp.ConvertToUnixTimestamp().GetShortTimeString()));
    }
}
