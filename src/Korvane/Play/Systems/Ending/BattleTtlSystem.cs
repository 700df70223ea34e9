namespace Korvane.Play.Systems;

/// <summary>
/// Stops the fight when the battle's time has run out on the server's clock. No result is sent. A raid that is decided has no
/// time left to run out, nor has one that the player is leaving, and a base that falls in the very last moment is a victory.
/// </summary>
public class BattleTtlSystem : IExecuteStep
{
    public void Execute()
    {
        var player = World.Player;
        if (!World.IsContested || player.isEnemyBaseDestroyed || player.isFinish
            || player.battleTtl.Value >= NetworkService.Instance.ServerTime)
        {
            return;
        }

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
