using Korvane.Play.Hud;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class InstallPlayLayoutSystem(PlayLayout layout, BattleHudView battleHud) : IInitializeStep
{
    public void Initialize()
    {
        World.Game.ReplacePlayLayout(layout);
        World.Game.ReplaceBattleHud(battleHud);
    }
}
