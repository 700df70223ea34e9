using Korvane.Content.Effects;
using Korvane.Content.Maps;
using Korvane.Content.Models;
using Korvane.Content.Sounds;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>
/// Shoots a film of the tutorial: a helicopter on the practice range, under a layer that shows the crosshair, the controls
/// and the steps to follow. One clip moves both, so they cannot drift apart.
/// </summary>
internal sealed class FilmStudio
{
    public const float Length = 6;

    public static readonly Vector2 Size = new(1200, 640);

    private static readonly Vector3 Hover = new(-5.5f, 7.6f, -23);
    private static readonly Vector3 AimHeight = new(0, 2, 0);

    private readonly Clip _action;
    private readonly UiObject _overlay;
    private readonly SceneObject _set;
    private readonly Camera _camera;

    private FilmStudio(Airframe helicopter, Clip action, UiObject overlay, RenderTarget picture)
    {
        _action = action;
        _overlay = overlay;
        _camera = new() { FieldOfView = 30, Target = picture };
        _set = PracticeRange.Build().Holding(
            helicopter.Build().At(Hover).Turned(6, 20, 0),
            new SceneObject("Camera").At(-1, 15, -43).Turned(18.5f, 2, 0).With(_camera));
    }

    /// <summary>An animated scene for the video window. It starts again for as long as it is shown.</summary>
    public static UiObject Shoot(Airframe helicopter, Action<FilmStudio> direct)
    {
        var overlay = Layer();
        var screen = Screen(out var player);
        player.Clip = new(Length, action =>
        {
            var studio = new FilmStudio(helicopter, action, overlay, player.TargetTexture);
            direct(studio);
            studio.FadeInAndOut();
            return studio._set;
        });

        return Layer(screen.Stretched(), overlay, Shape(Skins.Frame(8, 4), Palette.Line).Stretched(-3))
            .With(new Animator(new Clip(VideoWindow.AnimationState).Call(0, player.Play).Lasting(Length)));
    }

    public static UiObject Screen(out VideoPlayer player)
    {
        var picture = new RenderTarget((int)Size.X, (int)Size.Y);
        return new UiObject("Screen")
            .With(new TargetImage { Texture = picture })
            .With(new VideoPlayer(picture) { Loops = true }, out player);
    }

    /// <summary>An enemy's tower, which blows up at a given second.</summary>
    public void Tower(Vector3 place, float? falls = null)
    {
        var tower = new SceneObject("Tower").At(place).Turned(0, 200, 0).Holding(
            PracticeRange.Tower.ToObject().As(out var intact), PracticeRange.Ruin.ToObject().Inactive().As(out var ruin));
        _set.Holding(tower);
        if (falls is not { } time)
            return;

        _action.Active(intact, (0, true), (time, false)).Active(ruin, (0, false), (time, true));
        Effect(Explosions.Demolition(2.6f).Sounding(SoundNames.Explosion, 0.6f).At(place), time);
    }

    public void Rocket(float fired, float lands, Vector3 target)
    {
        var from = Hover + new Vector3(1.6f, -0.6f, 1.5f);
        var way = target + AimHeight - from;
        var rocket = Munitions.Missile.ToObject()
            .With(Emitters.Exhaust(0.8f, Hues.Vapour, 0.6f))
            .Sounding(SoundNames.Rocket, 0.4f);
        rocket.At(from).LocalRotation = Quaternion.LookAlong(way);
        _set.Holding(rocket.Inactive());
        _action.Active(rocket, (0, false), (fired, true), (lands, false)).Move(rocket, (fired, Vector3.Zero), (lands, way));
        Effect(Explosions.Blast(1.7f).At(target + AimHeight), lands);
    }

    /// <summary>The mouse is pressed and dragged, and takes the crosshair from one point of the range to another.</summary>
    /// <returns>The crosshair, for its marks to be put in.</returns>
    public UiObject Drag(float starts, float ends, Vector3 from, Vector3 to)
    {
        var (start, way) = (OnScreen(from), OnScreen(to) - OnScreen(from));
        var crosshair = Group().Pinned(Align.Center, start.X, start.Y);
        var mouse = Icon(Icons.Named("mouse"), 128).Pinned(Align.BottomRight, -168, 128)
            .Holding(Icon(Icons.Named("mouse_pressed"), 128).As(out var pressed));
        _overlay.Holding(crosshair, mouse);
        _action.Move(crosshair, (starts, Vector3.Zero), (ends, way.WithZ()))
            .Move(mouse, (starts, Vector3.Zero), (ends, way.WithZ() / 3))
            .Active(pressed, (0, false), (starts - 0.2f, true), (ends + 0.3f, false));
        return crosshair;
    }

    /// <summary>A picture of the battle's cursor that shows between two seconds.</summary>
    public void Mark(UiObject crosshair, string picture, Color color, float size, float from, float until = Length)
    {
        crosshair.Holding(Shape(Crosshairs.Picture(picture), color).Sized(size, size).As(out var mark));
        _action.Active(mark, (-1, false), (from, true), (until, false));
    }

    /// <summary>A large key of the keyboard that is held between two seconds.</summary>
    public void HoldKey(string key, float from, float until)
    {
        var cap = Shape(Skins.Rounded(16), Palette.Text, out var face).Stretched(new(4, 4, 4, 18))
            .Holding(Sign(key, TextStyle.Display.In(Palette.Ink)).Stretched());
        _overlay.Holding(Shape(Skins.Rounded(20), Palette.Ink).Pinned(Align.BottomRight, -336, 132).Sized(104, 116).Holding(cap));

        var (up, down) = (Palette.Text, Palette.Coins);
        _action.MoveY(cap, (from - 0.1f, 0), (from, -12), (until - 0.1f, -12), (until, 0))
            .Tint(face, (from - 0.1f, up), (from, down), (until - 0.1f, down), (until, up));
    }

    /// <summary>The numbered steps along the top, each lit from its second until the next one's.</summary>
    public void Steps(params (string Key, float From)[] steps)
    {
        var row = Group().AsRow(12).Pinned(Align.Top, 0, -20).Sized(Size.X, 72);
        foreach (var (index, (key, from)) in steps.Index())
        {
            var number = Shape(Skins.Disc, Palette.Coins).Sized(44, 44)
                .Holding(Sign($"{index + 1}", TextStyle.Heading.At(28).In(Palette.Ink)).Stretched());
            var lit = Shape(Skins.Frame(), Palette.Coins).Stretched().Floating();
            var plate = BattleHud.Plate(number, Caption(key, TextStyle.Strong.Left).Flexible(), lit);
            row.Holding(plate.AsRow(12, padding: new(16, 0)).Sized(376, 72));
            _action.Active(lit, (-1, false), (from, true), (index + 1 < steps.Length ? steps[index + 1].From : Length, false));
        }

        _overlay.Holding(row);
    }

    private void FadeInAndOut()
    {
        _overlay.Holding(Shape(null, Palette.Ink, out var curtain).Stretched());
        _action.Alpha(curtain, (0, 1), (0.25f, 0), (Length - 0.3f, 0), (Length, 1));
    }

    private void Effect(SceneObject effect, float time)
    {
        _set.Holding(effect.Inactive());
        _action.Active(effect, (0, false), (time, true));
    }

    private Vector2 OnScreen(Vector3 place) => _camera.WorldToScreen(place + AimHeight).XY - Size / 2;
}
