/*
 * Carries the level as a plain settable number, zero until set.
 */
namespace Korvane.Services.UserData;

public sealed class UserService : Service
{
    public int Level { get; set; }
}
