using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>What the player's weapons have in common.</summary>
internal static class PlayerWeapon
{
    /// <summary>The current helicopter, once it has entered and until it starts to leave.</summary>
    public static GameEntity? InFlight =>
        World.Helicopter is { isHelicopterActive: true } helicopter && !World.Player.isHelicopterEnter ? helicopter : null;

    public static GameEntity? ClearedToFire => InFlight is { isHelicopterCanAttack: true } helicopter ? helicopter : null;

    public static GameEntity? AimedEnemy =>
        World.Player.hasAimReady
        && World.Player.aimReady.CurrentTarget?.Find<GameEntityLayout>() is { } link
        && World.Find(link.EntityId) is { hasEnemy: true } enemy
            ? enemy
            : null;

    /// <summary>Leaves the shots for the resolution step, later in the frame.</summary>
    public static void PullTrigger(GameEntity helicopter, int shots = 1) =>
        helicopter.ReplacePlayerWeaponShootToDirection(shots, World.Player.aimPosition.Position);

    public static void Fire(GameEntity helicopter, GameEntity? target, Vector3 point)
    {
        var shot = helicopter.Weapon;
        helicopter.Shoot(target, point, shot.DamageAreaSqr, shot.DamageType);
    }
}
