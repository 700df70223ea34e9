/*
 * Reads the structure, armor and resists of anything that can be damaged. Resists go through
 * ParseResists into a private dictionary that only ResistForType reads, while the other values are
 * plain numbers fixed at construction. Subclasses add at most a signature radius and hide Parse to
 * return their own type.
 */
namespace Korvane.Services.StaticData;

public class HealthParameters(JsonObject json)
{
    private readonly Dictionary<ResistType, float> _resists = ParseResists(json.Nested("resists"));

    public int Structure { get; } = json.GetValue<int>("structure");
    public int Armor { get; } = json.GetValue<int>("armor");
    public float ArmorRegeneration { get; } = json.GetValue<float>("armor_regen");

    public static HealthParameters Parse(JsonObject json) => new(json);

    /// <summary>The share of that kind of damage that is turned away: 0.25 for a resist of 25.</summary>
    public (bool Found, float Value) ResistForType(ResistType type) => (_resists.TryGetValue(type, out var value), value);

    /// <summary>
    /// From then on ResistForType reports (false, 0) for every kind, while structure and armor stay
    /// readable.
    /// </summary>
    public void Clear() => _resists.Clear();

    private static Dictionary<ResistType, float> ParseResists(JsonObject? json)
    {
        var resists = new Dictionary<ResistType, float>();
        foreach (var type in Enum.GetValues<ResistType>())
        {
            // The key is the enum member's own spelling, so renaming a member changes what is
            // read. A resist given as 0 is still stored, which keeps Found true for it.
            if (json.TryGetValue(type.ToString(), out int percent))
                resists.Add(type, percent / 100f);
        }

        return resists;
    }
}

public sealed class HelicopterHealthParameters(JsonObject json) : HealthParameters(json)
{
    public static new HelicopterHealthParameters Parse(JsonObject json) => new(json);
}

public class BuildingHealthParameters(JsonObject json) : HealthParameters(json)
{
    public int SignatureRadius { get; } = json.GetValue<int>("signature_radius");

    public static new BuildingHealthParameters Parse(JsonObject json) => new(json);
}

public sealed class TowerHealthParameters(JsonObject json) : BuildingHealthParameters(json)
{
    public static new TowerHealthParameters Parse(JsonObject json) => new(json);
}
