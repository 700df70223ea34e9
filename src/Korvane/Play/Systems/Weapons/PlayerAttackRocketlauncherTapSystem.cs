/*
 * Spends one round and requests one shot at the player's aim position once the launcher is aimed,
 * its interval is complete and it is charged.
 */
namespace Korvane.Play.Systems;

public sealed class PlayerAttackRocketlauncherTapSystem : IExecuteStep
{
    public void Execute()
    {
        if (PlayerWeapon.ClearedToFire is not { } launcher || !launcher.HasWeapon(ShotBehavior.nontarget)
            || !World.Player.hasAimReady)
        {
            return;
        }

        var time = launcher.timeSinceLastShot.Value + World.DeltaTime;
        if (time < launcher.oneShotTime.Value)
        {
            launcher.ReplaceTimeSinceLastShot(time);
        }
        else if (launcher.isPlayerWeaponCharged)
        {
            launcher.ReplacePlayerWeaponAmmoPool(launcher.playerWeaponAmmoPool.Value - 1);
            PlayerWeapon.PullTrigger(launcher);
            // Time is not stored while a charge is missing, so that wait does not add up to extra
            // shots.
            launcher.ReplaceTimeSinceLastShot(time - launcher.oneShotTime.Value);
        }
    }
}
