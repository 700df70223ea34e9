/*
 * Publishes the layout and the battle HUD in the game context. TearDownResourceSystem drops the
 * layout reference again at the end.
 */
using Korvane.Play.Hud;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

public sealed class InstallPlayLayoutSystem(PlayLayout layout, BattleHudView battleHud) : IInitializeStep
{
    private readonly PlayLayout _layout = layout;
    private readonly BattleHudView _battleHud = battleHud;

    public void Initialize()
    {
        World.Game.ReplacePlayLayout(_layout);
        World.Game.ReplaceBattleHud(_battleHud);
    }
}
