namespace Korvane.Play.Notifiers;

public interface IArmorChangedObserver
{
    /// <summary>What is left of the shield, from 0 to 1.</summary>
    void OnArmorChanged(float armor);
}

public sealed class ArmorChangedNotifier : NotifierBase<IArmorChangedObserver, float>
{
    protected override void NotifyImpl(IArmorChangedObserver observer, float armor) => observer.OnArmorChanged(armor);
}
