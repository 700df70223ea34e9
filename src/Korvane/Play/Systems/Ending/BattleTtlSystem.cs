namespace Korvane.Play.Systems;

/// <summary>
/// Stops the fight when the battle's time has run out on the server's clock. No result is sent. A base that has already fallen
/// stays a victory, even while the helicopter is still shown in triumph.
/// </summary>
public class BattleTtlSystem : IExecuteStep
{
    public void Execute()
    {
        var player = World.Player;
        if (!player.hasBattleTtl || player.isEnemyBaseDestroyed || player.battleTtl.Value >= NetworkService.Instance.ServerTime)
            return;

        player.RemoveBattleTtl();
        World.GroundHelicopter();

        var dialog = WindowsService.Instance.ShowWindow<ConfirmWindow>(WindowShowType.Default);
        dialog.Init(
            LocalizationService.StringWithKey("ui_text_battle_timeout"), LocalizationService.StringWithKey("ui_text_ok"),
            null, 0, false);
        dialog.SetCancelEnable(false);
        dialog.EventConfirmed += TimeOutAction;
    }

    protected virtual void TimeOutAction() => World.Battle.GameEnd();
}
