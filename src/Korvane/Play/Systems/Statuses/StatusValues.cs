using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>The values of some status effects, summed by behaviour and all together.</summary>
public readonly record struct StatusValues(float Add, float Mult, float Sum)
{
    public static StatusValues Of(EntityGroup<GameEntity> statuses)
    {
        StatusValues values = default;
        foreach (var status in statuses)
            values = values.With(status);

        return values;
    }

    public StatusValues With(GameEntity status)
    {
        var value = status.statusEffectValue.Value;
        return new StatusValues(
            Add + (status.isStatusEffectBehaviourAdd ? value : 0),
            Mult + (status.isStatusEffectBehaviourMult ? value : 0),
            Sum + value);
    }

    /// <summary>Multipliers add up before they apply: two of 0.5 double the base.</summary>
    public float ApplyTo(float baseValue) => (baseValue + Add) * (Mult + 1);

    /// <summary>No effect makes its target immune.</summary>
    public float ApplyToResist(float resist) => Math.Clamp(ApplyTo(resist), 0, 0.99f);
}
