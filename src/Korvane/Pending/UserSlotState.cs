/*
 * Lists the slot states; none is -1, so locked is 0, the enum's default, and unconfirmed is 5.
 */
namespace Korvane.Services.UserData;

public enum UserSlotState
{
    none = -1,
    locked,
    unlocking,
    unlocked,
    building,
    built,
    unconfirmed,
}
