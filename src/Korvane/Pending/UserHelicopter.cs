/*
 * Represents a helicopter whose perk tree reads null and whose Parameters throw
 * NotSupportedException.
 */
namespace Korvane.Services.UserData;

public sealed class UserHelicopter
{
    public HelicopterParameters Parameters => throw new NotSupportedException();

    public UserHelicopterPerkTree? PerkTree => null;
}
