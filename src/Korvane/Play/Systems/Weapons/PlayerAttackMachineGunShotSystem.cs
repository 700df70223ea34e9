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

        // Several shots may be due, as a fast gun has less time between two of them than a long frame lasts.
        var time = gun.timeSinceLastShot.Value + dt;
        var shots = 0;
        for (; time >= gun.oneShotTime.Value && heat < maximum; time -= gun.oneShotTime.Value)
        {
            heat += gun.overheatRate.Value;
            shots++;
        }

        gun.ReplaceTimeSinceLastShot(time);
        if (shots > 0)
        {
            PlayerWeapon.PullTrigger(gun, shots);
            gun.ReplaceOverheatPoolCurrent(Math.Min(heat, maximum));
        }
    }
}
