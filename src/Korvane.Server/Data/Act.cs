namespace Korvane.Server.Data;

/// <summary>The acts of the tutorial, in their order.</summary>
internal enum Act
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
}
