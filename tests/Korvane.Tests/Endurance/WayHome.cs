/*
 * Walk looks at the screen every half second and does one thing towards the base: it flies on in a
 * raid, taps open ground to close a building panel, or taps an exit. It stops once IsHome holds.
 * The tries are counted per instance, so a new WayHome begins without grudges against any button.
 */
using Korvane.Meta;
using Korvane.Meta.Windows.Hud;
using Korvane.Play;

namespace Korvane.Tests.Endurance;

/// <summary>Gets from any screen back to the plain base, by flying on and by closing what is open.</summary>
internal sealed class WayHome(TestGame game, Action<string>? note = null)
{
    private const float Patience = 900;
    private const int TriesOfAnExit = 3;

    private readonly Dictionary<string, int> _tries = [];

    private static IScene? Scene => GameApplication.Instance.CurrentScene;

    /// <summary>
    /// A tappable attack button shows that nothing lies over the base, which a missing window alone
    /// would not prove.
    /// </summary>
    private bool IsHome => Scene is MetaScene && game.Window is null && !HttpTraffic.IsBusy && game.Base.CameraView.Active
        && WindowsService.Instance.GetHud() is MetaHudView hud && game.CanTap(hud.Layout.AttackButton);

    public void Walk()
    {
        // Home is checked before the first action, so nothing is tapped when there is nothing to
        // leave.
        for (var deadline = Frame.Time + Patience; !IsHome; game.Wait(0.5f))
        {
            if (Frame.Time > deadline)
                throw new PlayException($"There is no way home from here: {string.Join(" | ", game.Texts)}");

            if (Scene is PlayScene && game.Window is null)
                Fly();
            else if (game.Window is null && game.All<CreateTowerLayout>() is [var panel] && IsUncovered(panel))
                game.Tap(game.OpenGround());
            else if (!HttpTraffic.IsBusy)
                TapExit();
        }
    }

    private bool IsUncovered(CreateTowerLayout panel) => game.CanTap(panel.BuildButton) || game.CanTap(panel.StashButton);

    private void Fly()
    {
        game.Fly(5);
        game.Pilot.LetGo();
    }

    /// <summary>Exits come first, but one that has led nowhere gives way to the other controls.</summary>
    private void TapExit()
    {
        // The lowest score wins. A fresh exit scores 0 and a fresh other control 3, so an exit
        // tapped four times scores 4 and falls behind.
        var exit = game.All<Button>()
            .OrderBy(button => _tries.GetValueOrDefault(button.Role) + (button.IsExit ? 0 : TriesOfAnExit))
            .FirstOrDefault(game.CanTap);
        // With nothing to tap yet, Walk simply looks again after its pause, until the deadline.
        if (exit is null || TestGame.PointOn(exit) is not { } point)
            return;

        note?.Invoke($"leaves by {exit.Role}");
        _tries[exit.Role] = _tries.GetValueOrDefault(exit.Role) + 1;
        game.Tap(point);
    }
}
