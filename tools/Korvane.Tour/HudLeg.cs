using Korvane.Meta.Windows.Hud;

namespace Korvane.Tour;

internal sealed class HudLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), Options);
        Shoot(game, nameof(MetaHudView));

        game.TapSlot(game.FirstEmptySlot);
        Shoot(game, nameof(CreateTowerView));
    }
}
