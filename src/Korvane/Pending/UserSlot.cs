/*
 * Represents a slot whose Id stays zero and whose static data throws NotSupportedException.
 */
namespace Korvane.Services.UserData;

public sealed class UserSlot
{
    public int Id { get; }
    public SlotParameters GetStaticData() => throw new NotSupportedException();
}
