/*
 * Uses one flag for both ends of a burst, true at its beginning and false at its end; shots
 * themselves go through ShotNotifier.
 */
namespace Korvane.Play.Notifiers;

public interface IShootActivateObserver
{
    /// <summary>A tower's burst begins or ends.</summary>
    void OnShootActivate(bool isShooting);
}

public sealed class ShootActivateNotifier : NotifierBase<IShootActivateObserver, bool>
{
    protected override void NotifyImpl(IShootActivateObserver observer, bool isShooting) =>
        observer.OnShootActivate(isShooting);
}
