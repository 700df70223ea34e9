/*
 * Acts of the tutorial; Count must stay last to equal the number of entries before it, here 12
 * with None included.
 */
namespace Korvane.Services.UserData;

public enum TutorialAct
{
    None,
    FirstFlight,
    UnlockHelicopter,
    SecondFlight,
    UpgradeHelicopter,
    UnlockHelicopterAbility,
    TaskOpen,
    ThirdFlight,
    CompleteTask,
    BuildTower,
    EnterName,
    Finish,
    Count,
}
