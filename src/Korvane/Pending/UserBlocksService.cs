/*
 * Reports the longest unlocking time of the user's blocks as zero.
 */
namespace Korvane.Services.UserData;

public sealed class UserBlocksService : Service
{
    public int GetMaxUnlockingTime() => 0;
}
