/*
 * States of a task slot; an unset value reads as EMPTY.
 */
namespace Korvane.Services.UserData;

public enum TaskSlotState
{
    EMPTY,
    IN_PROGRESS,
    COOLDOWN,
}
