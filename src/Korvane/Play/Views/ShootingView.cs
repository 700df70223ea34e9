/*
 * Links points on a shooter to points on its target and plays effects between them. SetTarget must
 * come first, as there are no pairs without a target. RayOn and RayOff manage lasting beams, which
 * are remembered so that they can be killed, while Shoot plays its effects for one shot and keeps
 * nothing.
 */
namespace Korvane.Play.Views;

/// <summary>Draws the fire of one unit at another: beams while it is locked on, and a projectile for each shot.</summary>
public sealed class ShootingView(
    ActorView? shooter,
    BulletVisualSettings? bullet,
    string? shootPlaceholder,
    ChoosingStrategyType shootType,
    string? hitPlaceholder,
    ChoosingStrategyType hitType)
{
    private readonly PointsChoosingStrategyBase? _shootStrategy = CreateStrategy(shooter, shootPlaceholder, shootType);
    private readonly List<IFxView?> _rayFxs = [];
    private BulletVisualSettings? _bullet = bullet;
    private PointsChoosingStrategyBase? _hitStrategy;

    public static PointsChoosingStrategyBase? CreateStrategy(
        ActorView? actorView, string? placeholder, ChoosingStrategyType strategyType) =>
        actorView is null ? null : ShootStrategyFabric.Create(strategyType, actorView.GetPlaceholders(placeholder));

    /// <summary>
    /// A random point within a ball whose radius is the scale; zero means no scatter.
    /// </summary>
    public static Vector3 GetOffset(float scale) => Rng.InsideUnitSphere * scale;

    public void SetTarget(ActorView? actorView) => _hitStrategy = CreateStrategy(actorView, hitPlaceholder, hitType);

    /// <summary>Switches the beams on, even if they were off.</summary>
    public void SetBullet(BulletVisualSettings? bullet)
    {
        _bullet = bullet;
        // The old bullet's beams must be killed before the new ones are added to the same list.
        RayOff();
        RayOn();
    }

    public void RayOn()
    {
        // A bullet without a beam effect is valid: it draws its projectiles alone.
        if (_bullet is not { RayFx: { } ray, HitOffset: var scatter })
            return;

        foreach (var (muzzle, mark) in Pairs())
            _rayFxs.Add(FxService.Instance.PlayProjectile(ray, muzzle.Position, mark.Position, GetOffset(scatter), muzzle, mark));
    }

    public void RayOff()
    {
        foreach (var ray in _rayFxs)
            ray?.Kill();

        _rayFxs.Clear();
    }

    public void Shoot(float speed)
    {
        if (_bullet is not { } shot)
            return;

        var effects = FxService.Instance;
        foreach (var (muzzle, mark) in Pairs())
        {
            // Projectile and hit effect share one offset, so they meet at the same point. A
            // distance of 30 at a speed of 60 gives a flight time of 0.5.
            var offset = GetOffset(shot.HitOffset);
            var aimPoint = mark.Position + offset;
            var flightTime = Vector3.Distance(muzzle.Position, aimPoint) / speed;
            effects.PlayProjectile(shot.BulletFx, flightTime, muzzle.Position, mark.Position, offset, muzzle, mark);
            effects.PlaySimple(shot.ShotFx, muzzle.Position, muzzle);
            effects.PlaySimple(shot.HitFx, aimPoint, mark, flightTime);
        }
    }

    /// <summary>Asks both strategies afresh, and deals the target's points out to the shooter's in turn.</summary>
    internal IEnumerable<(SceneObject Muzzle, SceneObject Mark)> Pairs()
    {
        if (_shootStrategy is null || _hitStrategy is null)
            yield break;

        var muzzles = _shootStrategy.GetPoints();
        var marks = _hitStrategy.GetPoints();
        // Three muzzles and two marks pair as 0-0, 1-1, 2-0; marks beyond the number of muzzles go
        // unused. The check on marks also keeps the remainder from dividing by zero.
        for (var i = 0; i < muzzles.Count && marks.Count > 0; i++)
            yield return (muzzles[i], marks[i % marks.Count]);
    }
}
