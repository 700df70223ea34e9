/*
 * Looks up a generator by item type; the result is null for every type, so callers must handle
 * null.
 */
namespace Korvane.Services.UserData;

public sealed class GeneratorBuildingService : Service<GeneratorBuildingService>
{
    public IGenerator? GeneratorForItemType(string itemType) => null;
}
