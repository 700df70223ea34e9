/*
 * Holds a slot's state and its task, null when none is set; IsAvailable ignores both and returns
 * true.
 */
namespace Korvane.Services.UserData;

public sealed class UserTaskSlotParameters
{
    public TaskSlotState State { get; set; }

    public UserTaskParameters? UserTask { get; set; }

    public bool IsAvailable() => true;
}
