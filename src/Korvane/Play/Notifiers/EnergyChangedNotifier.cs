/*
 * Hands the energy value to an observer unchanged; HelicopterNotifiers carries it beside health
 * and death.
 */
namespace Korvane.Play.Notifiers;

public interface IEnergyChangedObserver
{
    void OnEnergyChanged(float energy);
}

public sealed class EnergyChangedNotifier : NotifierBase<IEnergyChangedObserver, float>
{
    protected override void NotifyImpl(IEnergyChangedObserver observer, float energy) => observer.OnEnergyChanged(energy);
}
