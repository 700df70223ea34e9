/*
 * Contract of a generator: whether it is full, and the time left in total and in the period.
 */
namespace Korvane.Services.UserData;

public interface IGenerator
{
    int GetTimeLeft();
    bool IsFull();
    int GetPeriodTimeLeft();
}
