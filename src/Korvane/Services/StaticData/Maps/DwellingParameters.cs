namespace Korvane.Services.StaticData;

/// <summary>A dwelling placed on a map.</summary>
/// <param name="Id">Its kind in the dwellings catalogue.</param>
public sealed record DwellingParameters(string Id, Vector3 Position, Vector3 Rotation, int BlockId)
{
    public static DwellingParameters Parse(JsonObject json) =>
        new(json.Reference("id"), json.GetVector3("position"), json.GetVector3("rotation"), json.GetValue<int>("block_id"));
}
