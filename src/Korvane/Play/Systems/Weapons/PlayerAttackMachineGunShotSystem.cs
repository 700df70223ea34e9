namespace Korvane.Play.Systems;

/// <summary>The gun heats while it fires. Overheated, or released above its border, it must cool below that border.</summary>
public sealed class PlayerAttackMachineGunShotSystem : IExecuteStep
{
    public void Execute()
    {
        if (PlayerWeapon.ClearedToFire is not { } gun || !gun.HasWeapon(ShotBehavior.machinegun)
            || World.Input.isInputAbilitySelected)
        {
            return;
        }

        var dt = World.DeltaTime;
        var isAiming = World.Player.hasAimReady;
        if (!isAiming || gun.isOverheated)
            gun.ReplaceOverheatPoolCurrent(Math.Max(gun.overheatPoolCurrent.Value - gun.overheatDownRateCurrent.Value * dt, 0));

        var (heat, maximum) = (gun.overheatPoolCurrent.Value, gun.overheatPoolMaximum.Value);
        gun.isOverheated = heat >= maximum || heat >= gun.overheatBorder.Value && (gun.isOverheated || !isAiming);
        if (gun.isOverheated || !isAiming)
        {
            gun.MakeShotDue();
            return;
        }

        var time = gun.timeSinceLastShot.Value + dt;
        if (time >= gun.oneShotTime.Value)
        {
            time -= gun.oneShotTime.Value;
            PlayerWeapon.PullTrigger(gun);
            gun.ReplaceOverheatPoolCurrent(Math.Min(heat + gun.overheatRate.Value, maximum));
        }

        gun.ReplaceTimeSinceLastShot(time);
    }
}
