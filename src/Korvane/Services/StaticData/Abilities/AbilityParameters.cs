namespace Korvane.Services.StaticData;

/// <summary>A set of effects, with a way of targeting, a price in energy and a cast time.</summary>
public sealed class AbilityParameters(JsonObject json)
{
    public string Id { get; } = json.Identifier("id");

    /// <summary>The path of its <see cref="AbilitySettings"/>.</summary>
    public string? Visual { get; } = json.GetValue<string>("visual");

    public string? VideoId { get; } = json.GetValue<string>("video_id");
    public int Energy { get; } = json.GetValue<int>("energy");

    /// <summary>Seconds. By default just above 0, so that even an instant cast has a countdown to run out.</summary>
    public float CastTime { get; } = json.Optional<float>("cast_time") ?? float.Epsilon;

    public AbilityBehaviourTypes AbilityBehaviour { get; } = json.GetEnum<AbilityBehaviourTypes>("target");
    public AbilityActivationTypes ActivationType { get; } = json.GetEnum<AbilityActivationTypes>("activation_type");
    public List<string> EffectIdList { get; } = json.Member("effects").PlainValues<string>();

    public string Name => LocalizationService.StringWithKey($"{Id}_name");
    public string Description => LocalizationService.StringWithKey($"{Id}_description");

    public static AbilityParameters Parse(JsonObject json) => new(json);

    public void CleanUp() => EffectIdList.Clear();
}

/// <summary>Whom an ability or an effect reaches.</summary>
public enum AbilityBehaviourTypes
{
    None,
    Self,
    Target,
    Area,
    Allies,
}

public enum AbilityActivationTypes
{
    None,

    /// <summary>Used by the player, for energy.</summary>
    Active,

    /// <summary>Applied when the helicopter enters the battle.</summary>
    Passive,
}
