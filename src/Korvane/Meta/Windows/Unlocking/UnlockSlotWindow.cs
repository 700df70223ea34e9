/*
 * Supplies the shared unlock window with a slot's price, time and prefab key, and starts the
 * unlocking when the base class calls Unlock. The SlotView kept by OnInit is the source of all
 * three, and also gives the id of the block reported to statistics.
 */
using Korvane.Meta.Views;

namespace Korvane.Meta.Windows.Unlocking;

public sealed class UnlockSlotLayout : UnlockLayout;

/// <summary>Its argument is the <see cref="SlotView"/>.</summary>
public sealed class UnlockSlotWindow : UnlockWindow<UnlockSlotLayout>
{
    private SlotView? _slotView;

    protected override CostParameters? Price => Slot.UserSlot.GetStaticData().ItemCost;

    protected override int UnlockingTime => Slot.UserSlot.GetStaticData().UnlockingTime;

    private SlotView Slot => _slotView ?? throw new InvalidOperationException("The window was given no slot.");

    protected override string GetPrefabPath() => ResourcesList.UiUnlockSlotWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // An argument of another type becomes null here and only fails later, when Slot is read;
        // an empty argument array throws at once.
        _slotView = args[0] as SlotView;
        base.OnInit(template, args);
    }

    protected override void Unlock()
    {
        // The unlock runs first, so a throw here leaves no statistics event behind.
        Slot.UserSlot.Unlock();
        StatisticEvents.BlockSlotUnlockStarted(Slot.UserSlot, Slot.UserBlock.Id);
    }
}
