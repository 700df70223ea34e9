namespace Korvane.Services.StaticData;

/// <summary>The conditions that arm an effect. The battle watches only the first requirement of the first trigger.</summary>
public sealed record EffectTriggersParameters(List<EffectTriggerParameters> TriggersParameters)
{
    public static EffectTriggersParameters Parse(JsonArray json) => new([.. json.Records(EffectTriggerParameters.Parse)]);
}

public sealed record EffectTriggerParameters(EffectRequirementsParameters? RequirementsParameters)
{
    public static EffectTriggerParameters Parse(JsonObject json) =>
        new(json.ArrayRecord("requirements", EffectRequirementsParameters.Parse));
}

public sealed record EffectRequirementsParameters(List<EffectRequirementsParameter> EffectRequirementsParameterList)
{
    public static EffectRequirementsParameters Parse(JsonArray json) => new([.. json.Records(EffectRequirementsParameter.Parse)]);
}
