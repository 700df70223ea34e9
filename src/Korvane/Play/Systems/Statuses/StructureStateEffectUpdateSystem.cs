using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>A changed maximum lasts for the frame; healing and harm last. Harm done here never kills.</summary>
public sealed class StructureStateEffectUpdateSystem : IExecuteStep, ICleanupStep
{
    private readonly StatusTotals _maximum = new(GameMatcher.StatusEffectStructureMaximum, GameMatcher.StructureMaximum);
    private readonly StatusTotals _current =
        new(GameMatcher.StatusEffectStructureCurrent, GameMatcher.StructureMaximum, GameMatcher.StructureCurrent);

    public void Execute()
    {
        foreach (var (target, values) in _maximum.Gather())
        {
            (target.structureMaximum.Value.Add, target.structureMaximum.Value.Mult, _) = values;
            target.NotifyHealth();
        }

        foreach (var (target, values) in _current.Gather())
        {
            var (structure, maximum) = (target.structureCurrent.Value, target.structureMaximum.Value.Maximum);

            // A helicopter that was shot down keeps its effects while it leaves, but must be reported as lost.
            if (!target.isDeath || structure > 0)
            {
                target.ReplaceStructureCurrent(Math.Clamp(structure + values.Add + maximum * values.Mult, 0, maximum));
                target.NotifyHealth();
            }
        }
    }

    public void Cleanup()
    {
        foreach (var target in _maximum.Targets)
            target.structureMaximum.Value.Reset();
    }
}
