namespace Korvane.Services.UserData;

/// <summary>The acts of the tutorial, each with its name in analytics. The server stores the last one completed.</summary>
public enum TutorialAct
{
    [EnumValues("step_0_none")] None,
    [EnumValues("step_1_first_flight")] FirstFlight,
    [EnumValues("step_2_unlock_helicopter")] UnlockHelicopter,
    [EnumValues("step_3_second_flight")] SecondFlight,
    [EnumValues("step_4_upgrade_helicopter")] UpgradeHelicopter,
    [EnumValues("step_5_unlock_helicopter_ability")] UnlockHelicopterAbility,
    [EnumValues("step_6_task_open")] TaskOpen,
    [EnumValues("step_7_third_flight")] ThirdFlight,
    [EnumValues("step_8_complete_task")] CompleteTask,
    [EnumValues("step_9_build_tower")] BuildTower,
    [EnumValues("step_10_enter_name")] EnterName,
    [EnumValues("step_11_finish")] Finish,
    Count,
}
