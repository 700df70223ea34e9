/*
 * BuildingForType returns null for every type, so callers must handle a missing building; the
 * longest construction time reads as zero.
 */
namespace Korvane.Services.UserData;

public sealed class UserBuildingsService : Service
{
    public int GetMaxConstructionTime() => 0;

    public UserBuildingParameters? BuildingForType(string type) => null;

    public void PreloadVisualSettings() { }

    public void UnloadVisualSettings() { }
}
