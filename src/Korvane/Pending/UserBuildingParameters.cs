/*
 * A building's static data is asked for here; the call throws NotSupportedException.
 */
namespace Korvane.Services.UserData;

public sealed class UserBuildingParameters
{
    public BuildingParameters GetStaticData() => throw new NotSupportedException();
}
