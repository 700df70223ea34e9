/*
 * Block with a get-only id that reads as zero; GetStaticData throws NotSupportedException.
 */
namespace Korvane.Services.UserData;

public sealed class UserBlock
{
    public int Id { get; }
    public BlockParameters GetStaticData() => throw new NotSupportedException();
}
