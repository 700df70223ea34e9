namespace Korvane.Play.Systems;

/// <summary>An emptied launcher fires again only after it has reloaded to its border.</summary>
public sealed class PlayerAttackChargedSystem : IExecuteStep
{
    public void Execute()
    {
        if (World.Helicopter is { } launcher && launcher.HasWeapon(ShotBehavior.nontarget))
        {
            var rockets = launcher.playerWeaponAmmoPool.Value;
            launcher.isPlayerWeaponCharged =
                launcher.isPlayerWeaponCharged && rockets > 0 || rockets >= launcher.Weapon.AmmoPoolBorder;
        }
    }
}
