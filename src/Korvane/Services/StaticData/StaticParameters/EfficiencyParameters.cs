namespace Korvane.Services.StaticData;

/// <summary>The efficiency points that a battle shares out among the enemy's structures, and that a switch is worth.</summary>
public sealed record EfficiencyParameters(int Building, int Tower, int Dwellings, int HelicopterSwitch)
{
    public static EfficiencyParameters Parse(JsonObject json) => new(
        json.GetValue<int>("building"),
        json.GetValue<int>("tower"),
        json.GetValue<int>("dwellings"),
        json.GetValue<int>("helicopter_switch"));
}
