/*
 * Refills the unguided launcher's rockets by reload rate times frame time and stops at capacity:
 * 9.9 of 10 with 0.3 to add becomes 10, not 10.2.
 */
namespace Korvane.Play.Systems;

public sealed class PlayerAttackAmmoRecoveryRateSystem : IExecuteStep
{
    public void Execute()
    {
        if (World.Helicopter is not { } launcher || !launcher.HasWeapon(ShotBehavior.nontarget))
            return;

        var (rockets, capacity) = (launcher.playerWeaponAmmoPool.Value, launcher.Weapon.AmmoPool);
        if (rockets < capacity)
        {
            launcher.ReplacePlayerWeaponAmmoPool(
                Math.Min(rockets + launcher.ammoReloadRateCurrent.Value * World.DeltaTime, capacity));
        }
    }
}
