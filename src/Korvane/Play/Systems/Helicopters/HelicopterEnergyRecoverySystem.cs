/*
 * Updates the active helicopter's energy in each frame. Execute adds status gains and one-off
 * grants to the current value, then pays out the recovery steps that the stored time has
 * completed. The maximum, the interval and the points per step are recalculated from the status
 * entities as they are needed, and the result goes to the component and the notifier.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Energy statuses act on the flying helicopter whatever their target.</summary>
public sealed class HelicopterEnergyRecoverySystem : IExecuteStep
{
    private const float ShortestInterval = 0.0001f;

    private readonly EntityGroup<GameEntity> _maximumStatuses = World.Group(GameMatcher.StatusEffectEnergyMaximum);
    private readonly EntityGroup<GameEntity> _recoveryStatuses = World.Group(GameMatcher.StatusEffectEnergyRecovery);
    private readonly EntityGroup<GameEntity> _pointStatuses = World.Group(GameMatcher.StatusEffectEnergyPoint);
    private readonly EntityGroup<GameEntity> _currentStatuses = World.Group(GameMatcher.StatusEffectEnergyCurrent);
    private readonly EntityGroup<GameEntity> _grants = World.Group(GameMatcher.HelicopterAddEnergy);

    public void Execute()
    {
        if (World.Helicopter is not { isHelicopterActive: true, hasHelicopterEnergyCurrent: true } helicopter)
            return;

        var maximum = CalculateEnergyMaximum(helicopter.helicopterEnergyMaximum.Value);
        var gained = CalculateEnergyApplyValue() + CalculateAddEnergy();
        // The clamp applies even when nothing is gained, so a maximum that has dropped also lowers
        // the current energy.
        var energy = Math.Clamp(helicopter.helicopterEnergyCurrent.EnergyCurrent + gained, 0, maximum);

        var interval = CalculateEnergyBoosters(helicopter.helicopterEnergyTimeByOne.Value);
        var time = helicopter.helicopterEnergyRecoveryTime.Value + World.DeltaTime;
        // With 2.5 seconds stored and an interval of 1, two steps are paid and 0.5 is kept for
        // later frames.
        var steps = Maths.FloorToInt(time / interval);
        if (steps > 0)
        {
            energy = Math.Clamp(energy + steps * CalculateEnergyPoint(helicopter.helicopterEnergyPoint.Value), 0, maximum);
            time -= steps * interval;
        }

        helicopter.ReplaceHelicopterEnergyCurrent(energy);
        helicopter.ReplaceHelicopterEnergyRecoveryTime(time);
        helicopter.energyChangedNotifier.Notifier.Notify(energy);
    }

    private int CalculateEnergyMaximum(HelicopterEnergyMaximum maximum)
    {
        (maximum.Add, maximum.Mult, _) = StatusValues.Of(_maximumStatuses);
        return maximum.EnergyMaximum;
    }

    private float CalculateEnergyBoosters(HelicopterEnergyRecoveryTime interval)
    {
        (interval.Add, interval.Mult, _) = StatusValues.Of(_recoveryStatuses);
        // Execute divides by this, so a zero or negative interval is replaced by the shortest one.
        return interval.Time > 0 ? interval.Time : ShortestInterval;
    }

    private int CalculateEnergyPoint(HelicopterEnergyPoint point)
    {
        point.Add = StatusValues.Of(_pointStatuses).Sum;
        // The 1 is the basic gain per step; the point value is cut to a whole number, so 1.5 gives
        // 2.
        return (int)point.EnergyPoint + 1;
    }

    private int CalculateEnergyApplyValue() => (int)StatusValues.Of(_currentStatuses).Sum;

    private int CalculateAddEnergy()
    {
        var energy = 0;
        foreach (var grant in _grants)
        {
            energy += grant.helicopterAddEnergy.Energy;
            // Destroyed once counted, or the same grant would be added again in the next frame.
            grant.Destroy();
        }

        return energy;
    }
}
