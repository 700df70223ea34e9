using Korvane.Meta.Windows.Profile;

namespace Korvane.Testing;

/// <summary>
/// A new player. It knows nothing of acts and steps: it clicks where the arrow points, or else the one thing that a window
/// offers, and leaves the fighting to the <see cref="Pilot"/>.
/// </summary>
public sealed class Recruit(TestGame game)
{
    public const string Name = "Skylark";

    /// <summary>How far beyond the arrow's tip it clicks, in units of the canvas.</summary>
    private const float Reach = 28;

    private Vector2? _pressed;
    private double _restsUntil;

    /// <summary>Seconds between two clicks.</summary>
    public float Pace { get; set; } = 0.2f;

    /// <summary>Reports the next frame's input; to be called before every frame.</summary>
    public void Act()
    {
        if (_pressed is not null)
        {
            LetGo();
            return;
        }

        game.Pilot.Act();
        if (Frame.Time < _restsUntil || Input.IsBusy)
            return;

        if (game.Window is EnterNameWindow { Layout.InputName: { Text.Length: 0, IsFocused: true } })
            Input.Type(Name);
        else if (NextClick() is { } point)
            Input.PressMouse((_pressed = point).Value);
        else
            return;

        _restsUntil = Frame.Time + Pace;
    }

    public void LetGo()
    {
        if (_pressed is { } point)
            Input.ReleaseMouse(point);

        _pressed = null;
    }

    /// <summary>Null while there is nothing to do but wait or fight.</summary>
    public Vector2? NextClick()
    {
        if (game.Ui.TutorialArrow is { Active: true } arrow)
            return (arrow.Position + arrow.Rotation.Rotate(-Vector3.Up) * Reach * game.Ui.CanvasScaler.ScaleFactor).XY;

        PointerTarget? offered = game.Window switch
        {
            null => null,
            DialogueWindow dialogue => dialogue.Layout.BackgroundButton,
            ConfirmWindow question => question.Layout.ConfirmButton,
            WarningWindow notice => notice.Layout.CloseButton,
            VideoWindow video => video.Layout.CloseButton,
            EnterNameWindow { Layout.InputName: { Text.Length: 0 } input } => input,
            EnterNameWindow name => name.Layout.OkButton,
            _ => game.All<RewardScreenLayout>().LastOrDefault()?.NextButton,
        };
        return offered is null ? null : TestGame.PointOn(offered);
    }
}
