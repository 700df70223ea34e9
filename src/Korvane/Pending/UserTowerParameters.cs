/*
 * Describes a tower on a slot through get-only values, which keep their defaults; both static data
 * lookups throw NotSupportedException.
 */
namespace Korvane.Services.UserData;

public sealed class UserTowerParameters
{
    public string TowerId { get; } = "";
    public int SlotId { get; }
    public TowerParameters GetStaticData() => throw new NotSupportedException();
    public TowerParameters GetPrevStaticData() => throw new NotSupportedException();
}
