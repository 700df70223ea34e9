/*
 * Reports zero as the longest unlocking time, whatever the slots hold.
 */
namespace Korvane.Services.UserData;

public sealed class UserSlotsService : Service
{
    public int GetMaxUnlockingTime() => 0;
}
