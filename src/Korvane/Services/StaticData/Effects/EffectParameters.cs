namespace Korvane.Services.StaticData;

/// <summary>One status change that an ability applies. With neither a duration nor ticks it acts once, after its delay.</summary>
public sealed class EffectParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");

    /// <summary>Whether applying it again adds to the running effect rather than replacing it.</summary>
    public bool StacksUp { get; } = json.GetValue<int>("stacks_up") != 0;

    public EffectActionTypes ActionType { get; } = json.GetEnum<EffectActionTypes>("action_type");
    public float? Delay { get; } = json.Optional<float>("delay");
    public AbilityBehaviourTypes Target { get; } = json.GetEnum<AbilityBehaviourTypes>("target");
    public float? Radius { get; } = json.Optional<float>("radius");
    public float? RadiusSqr => Radius * Radius;

    /// <summary>The path of its look; none for an effect that is not shown.</summary>
    public string? Visual { get; } = json.GetValue<string>("visual");

    public StatusEffectTypes StatusEffect { get; } = json.GetEnum<StatusEffectTypes>("state_effect");
    public EffectValueParameters StatusEffectValue { get; } = EffectValueParameters.FromJson(json.Nested("value"));
    public EffectBehaviourTypes Behaviour { get; } = json.GetEnum<EffectBehaviourTypes>("behaviour");
    public float? Duration { get; } = json.Optional<float>("duration");
    public float? TickTime { get; } = json.Optional<float>("tick_time");
    public EffectTriggersParameters? Triggers { get; } = json.ArrayRecord("triggers", EffectTriggersParameters.Parse);

    public static EffectParameters Parse(JsonObject json) => new(json);
}

public sealed record EffectValueParameters(EffectValueParameters.ValueType Type, float Value)
{
    public enum ValueType
    {
        None,
        Value,
        Percent,
    }

    public static EffectValueParameters FromJson(JsonObject? json) =>
        new(json.GetEnum<ValueType>("type"), json.GetValue<float>("value"));
}

public enum EffectActionTypes
{
    None,
    Buff,
    DeBuff,
}

public enum EffectBehaviourTypes
{
    None,
    Once,
    Repeat,
    Always,
}
