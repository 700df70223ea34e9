namespace Korvane.Services.StaticData;

/// <summary>The level of a helicopter, tower or building record, and its power rating.</summary>
public sealed record LevelingParameters(int Level, int Power)
{
    public static LevelingParameters Parse(JsonObject json) => new(json.GetValue<int>("level"), json.GetValue<int>("power"));
}
