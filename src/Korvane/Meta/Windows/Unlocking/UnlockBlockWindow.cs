/*
 * Supplies the shared unlock window with a block's price, time and prefab key, and starts the
 * unlocking when the base class calls Unlock. OnInit has to receive a BlockView first, because
 * price, time and unlocking all read the block through that view.
 */
using Korvane.Meta.Views;

namespace Korvane.Meta.Windows.Unlocking;

public sealed class UnlockBlockLayout : UnlockLayout;

/// <summary>Its argument is the <see cref="BlockView"/>.</summary>
public sealed class UnlockBlockWindow : UnlockWindow<UnlockBlockLayout>
{
    private BlockView? _blockView;

    protected override CostParameters? Price => Block.GetStaticData().ItemCost;

    protected override int UnlockingTime => Block.GetStaticData().UnlockingTime;

    /// <summary>
    /// Throws when the first argument was not a BlockView or the view has no UserBlock, so a wrong
    /// argument shows up at first use and not in OnInit.
    /// </summary>
    private UserBlock Block => _blockView?.UserBlock ?? throw new InvalidOperationException("The window was given no block.");

    protected override string GetPrefabPath() => ResourcesList.UiUnlockBlockWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        base.OnInit(template, args);
        _blockView = args[0] as BlockView;
    }

    protected override void Unlock()
    {
        // The statistics event comes second, so nothing is reported if the unlock throws.
        Block.Unlock();
        StatisticEvents.BlockUnlockStarted(Block);
    }
}
