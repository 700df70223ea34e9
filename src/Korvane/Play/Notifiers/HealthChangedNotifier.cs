namespace Korvane.Play.Notifiers;

public interface IHealthChangedObserver
{
    /// <summary>Fractions of the maximum; the prediction already counts the damage that is on its way.</summary>
    void OnHealthChanged(float predictedHealth, float health);
}

public sealed class HealthChangedNotifier : NotifierBase<IHealthChangedObserver, float, float>
{
    protected override void NotifyImpl(IHealthChangedObserver observer, float predictedHealth, float health) =>
        observer.OnHealthChanged(predictedHealth, health);
}
