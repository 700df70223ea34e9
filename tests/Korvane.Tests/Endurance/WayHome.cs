using Korvane.Meta;
using Korvane.Meta.Windows.Hud;
using Korvane.Play;

namespace Korvane.Tests.Endurance;

/// <summary>Gets from any screen back to the plain base as a patient player would: by flying on and closing what is open.</summary>
internal sealed class WayHome(TestGame game, Action<string>? note = null)
{
    private const float Patience = 900;

    private readonly Dictionary<string, int> _tries = [];

    private static IScene? Scene => GameApplication.Instance.CurrentScene;

    private bool IsHome => Scene is MetaScene && game.Window is null && !HttpTraffic.IsBusy && game.Base.CameraView.Active
        && WindowsService.Instance.GetHud() is MetaHudView hud && game.CanTap(hud.Layout.AttackButton);

    public void Walk()
    {
        for (var deadline = Frame.Time + Patience; !IsHome; game.Wait(0.5f))
        {
            if (Frame.Time > deadline)
                throw new PlayException($"There is no way home from here: {string.Join(" | ", game.Texts)}");

            if (Scene is PlayScene && game.Window is null)
                Fly();
            else
                TapExit();
        }
    }

    private void Fly()
    {
        game.Fly(5);
        game.Pilot.LetGo();
    }

    /// <summary>Exits come first, but one that has led nowhere gives way to the other controls.</summary>
    private void TapExit()
    {
        var exit = game.All<Button>()
            .OrderBy(button => _tries.GetValueOrDefault(button.Role) + (button.IsExit ? 0 : 3))
            .Where(button => game.Window is not null || button.Owner.FindInParents<MetaHudLayout>() is null)
            .FirstOrDefault(game.CanTap);
        if (game.Window is null && Scene is MetaScene && game.Shows<CreateTowerLayout>())
            exit = null;

        note?.Invoke($"leaves by {exit?.Role ?? "a tap beside everything"}");
        if (exit is not null)
            _tries[exit.Role] = _tries.GetValueOrDefault(exit.Role) + 1;
        game.Tap((exit is null ? null : TestGame.PointOn(exit)) ?? Screen.Size * new Vector2(0.5f, 0.75f));
    }
}
