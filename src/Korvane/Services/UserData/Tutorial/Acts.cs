/*
 * Numbers the steps of ten tutorial acts, with one nested enum for each act. None is fixed at -1,
 * so the first real step is 0 and the closing Count equals the number of steps. The order of the
 * members sets their values, and a step inserted in the middle raises every later one and Count.
 * The number in the analytics names is the act's place, from 1 to 10, and has nothing to do with
 * the value of the step.
 */
namespace Korvane.Services.UserData;

/// <summary>The steps of each act of the tutorial, in order, each with its name in analytics.</summary>
public static class Acts
{
    /// <summary>
    /// Starts inside the battle, with no dialogue or hangar click before it. Each attack is
    /// followed by its own wait: FlyAndAttack is 3 and its wait 4, the Next pair is 5 and 6, the
    /// Second 10 and 11, and the Third 13 and 14.
    /// </summary>
    public enum FirstFlight
    {
        /// <summary>
        /// Lies one below the first step, so adding 1 to it gives Battle.
        /// </summary>
        None = -1,
        [EnumValues("step_1_battle")] Battle,
        [EnumValues("step_1_dialogue")] Dialogue,
        [EnumValues("step_1_fly")] Fly,
        [EnumValues("step_1_fly_and_attack")] FlyAndAttack,
        [EnumValues("step_1_wait_for_block_annihilation")] WaitForBlockAnnihilation,
        [EnumValues("step_1_next_fly_and_attack")] NextFlyAndAttack,
        [EnumValues("step_1_next_wait_for_block_annihilation")] NextWaitForBlockAnnihilation,
        [EnumValues("step_1_second_fly")] SecondFly,
        [EnumValues("step_1_second_dialogue")] SecondDialogue,
        [EnumValues("step_1_ability_video")] AbilityVideo,
        [EnumValues("step_1_second_fly_and_attack")] SecondFlyAndAttack,
        [EnumValues("step_1_second_wait_for_block_annihilation")] SecondWaitForBlockAnnihilation,
        [EnumValues("step_1_third_fly")] ThirdFly,
        [EnumValues("step_1_third_fly_and_attack")] ThirdFlyAndAttack,
        [EnumValues("step_1_third_wait_for_block_annihilation")] ThirdWaitForBlockAnnihilation,
        [EnumValues("step_1_battle_result")] BattleResult,
        /// <summary>
        /// The request is not the end of the act: closing the result window and FinishAct still
        /// follow.
        /// </summary>
        [EnumValues("step_1_finish_act_request")] FinishActRequest,
        [EnumValues("step_1_close_result_window")] CloseResultWindow,
        [EnumValues("step_1_finish_act")] FinishAct,
        /// <summary>
        /// FinishAct is 18, so this is 19. It must stay last, because a step placed below it would
        /// not be counted.
        /// </summary>
        Count,
    }

    /// <summary>
    /// Has eight steps, 0 to 7. The request at 4 comes straight after the unlock click, and the
    /// player's last two clicks come after the request.
    /// </summary>
    public enum UnlockHelicopter
    {
        None = -1,
        [EnumValues("step_2_dialogue")] Dialogue,
        [EnumValues("step_2_hud_hangar_click")] HudHangarClick,
        [EnumValues("step_2_select_helicopter")] SelectHelicopter,
        [EnumValues("step_2_unlock_click")] UnlockClick,
        [EnumValues("step_2_finish_act_request")] FinishActRequest,
        [EnumValues("step_2_ok_click")] OkClick,
        [EnumValues("step_2_close_hangar_window")] CloseHangarWindow,
        [EnumValues("step_2_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// The longest act, with 22 steps. Four steps lead up to Battle, which is 4 here but 0 in
    /// FirstFlight, so a step's number means nothing without its act.
    /// </summary>
    public enum SecondFlight
    {
        None = -1,
        [EnumValues("step_3_dialogue")] Dialogue,
        [EnumValues("step_3_hud_attack_click")] HudAttackClick,
        [EnumValues("step_3_select_helicopter")] SelectHelicopter,
        [EnumValues("step_3_prebattle_attack_click")] PrebattleAttackClick,
        [EnumValues("step_3_battle")] Battle,
        [EnumValues("step_3_second_dialogue")] SecondDialogue,
        [EnumValues("step_3_attack_video")] AttackVideo,
        [EnumValues("step_3_fly_and_attack")] FlyAndAttack,
        [EnumValues("step_3_wait_for_block_annihilation")] WaitForBlockAnnihilation,
        [EnumValues("step_3_second_fly")] SecondFly,
        [EnumValues("step_3_second_fly_and_attack")] SecondFlyAndAttack,
        [EnumValues("step_3_second_wait_for_block_annihilation")] SecondWaitForBlockAnnihilation,
        [EnumValues("step_3_third_fly")] ThirdFly,
        [EnumValues("step_3_third_fly_and_attack")] ThirdFlyAndAttack,
        [EnumValues("step_3_third_wait_for_block_annihilation")] ThirdWaitForBlockAnnihilation,
        /// <summary>
        /// The base gets its own flight and dialogue, and its attack leads straight to the battle
        /// result, with no wait step as after the three earlier attacks.
        /// </summary>
        [EnumValues("step_3_base_fly")] BaseFly,
        [EnumValues("step_3_third_dialogue")] ThirdDialogue,
        [EnumValues("step_3_base_fly_and_attack")] BaseFlyAndAttack,
        [EnumValues("step_3_battle_result")] BattleResult,
        [EnumValues("step_3_finish_act_request")] FinishActRequest,
        [EnumValues("step_3_close_result_window")] CloseResultWindow,
        [EnumValues("step_3_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has six steps, 0 to 5, and FinishAct follows the request directly, with no window to close
    /// in between.
    /// </summary>
    public enum UpgradeHelicopter
    {
        None = -1,
        [EnumValues("step_4_dialogue")] Dialogue,
        [EnumValues("step_4_hud_hangar_click")] HudHangarClick,
        [EnumValues("step_4_select_helicopter")] SelectHelicopter,
        [EnumValues("step_4_level_up_click")] LevelUpClick,
        [EnumValues("step_4_finish_act_request")] FinishActRequest,
        [EnumValues("step_4_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has seven steps and no dialogue, so HudHangarClick is 0 here, while it is 1 in
    /// UnlockHelicopter and UpgradeHelicopter.
    /// </summary>
    public enum UnlockHelicopterAbility
    {
        None = -1,
        [EnumValues("step_5_hud_hangar_click")] HudHangarClick,
        [EnumValues("step_5_select_helicopter")] SelectHelicopter,
        [EnumValues("step_5_select_ability")] SelectAbility,
        [EnumValues("step_5_unlock_ability")] UnlockAbility,
        [EnumValues("step_5_finish_act_request")] FinishActRequest,
        [EnumValues("step_5_close_hangar_window")] CloseHangarWindow,
        [EnumValues("step_5_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has five steps, 0 to 4. The request at 2 follows the click on the tasks, before the window
    /// is closed.
    /// </summary>
    public enum TaskOpen
    {
        None = -1,
        [EnumValues("step_6_dialogue")] Dialogue,
        [EnumValues("step_6_hud_task_click")] HudTaskClick,
        [EnumValues("step_6_finish_act_request")] FinishActRequest,
        [EnumValues("step_6_close_task_windows")] CloseTaskWindow,
        [EnumValues("step_6_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has 14 steps. Unlike the other two flights it has no wait steps and no flights without an
    /// attack: its attacks are 6, 8 and 9, with a dialogue at 7.
    /// </summary>
    public enum ThirdFlight
    {
        None = -1,
        [EnumValues("step_7_dialogue")] Dialogue,
        [EnumValues("step_7_hud_attack_click")] HudAttackClick,
        [EnumValues("step_7_select_helicopter")] SelectHelicopter,
        [EnumValues("step_7_prebattle_attack_click")] PrebattleAttackClick,
        [EnumValues("step_7_battle")] Battle,
        [EnumValues("step_7_second_dialogue")] SecondDialogue,
        [EnumValues("step_7_fly_and_attack")] FlyAndAttack,
        [EnumValues("step_7_third_dialogue")] ThirdDialogue,
        [EnumValues("step_7_second_fly_and_attack")] SecondFlyAndAttack,
        [EnumValues("step_7_base_fly_and_attack")] BaseFlyAndAttack,
        [EnumValues("step_7_battle_result")] BattleResult,
        [EnumValues("step_7_finish_act_request")] FinishActRequest,
        [EnumValues("step_7_close_result_window")] CloseResultWindow,
        [EnumValues("step_7_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has nine steps. The chest is collected at 3, before the request at 4, and opened at 5, after
    /// it. The chest window then closes before the task window.
    /// </summary>
    public enum CompleteTask
    {
        None = -1,
        [EnumValues("step_8_dialogue")] Dialogue,
        [EnumValues("step_8_hud_task_click")] HudTaskClick,
        [EnumValues("step_8_collect_task")] CollectTask,
        [EnumValues("step_8_collect_chest")] CollectChest,
        [EnumValues("step_8_finish_act_request")] FinishActRequest,
        [EnumValues("step_8_open_chest")] OpenChest,
        [EnumValues("step_8_close_chest_window")] CloseChestWindow,
        [EnumValues("step_8_close_task_window")] CloseTaskWindow,
        [EnumValues("step_8_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has ten steps. One of them, at 4, shares the name of the enum and is written
    /// Acts.BuildTower.BuildTower. A dialogue and a level-up step still follow the request at 6.
    /// </summary>
    public enum BuildTower
    {
        None = -1,
        [EnumValues("step_9_dialogue")] Dialogue,
        [EnumValues("step_9_select_slot")] SelectSlot,
        [EnumValues("step_9_click_slot")] ClickSlot,
        [EnumValues("step_9_select_tower")] SelectTower,
        [EnumValues("step_9_build_tower")] BuildTower,
        [EnumValues("step_9_confirm_tower")] ConfirmTower,
        [EnumValues("step_9_finish_act_request")] FinishActRequest,
        [EnumValues("step_9_second_dialogue")] SecondDialogue,
        [EnumValues("step_9_continue_level_up")] ContinueLevelUp,
        [EnumValues("step_9_finish_act")] FinishAct,
        Count,
    }

    /// <summary>
    /// Has five steps, and is the only act without a FinishActRequest: FinishTutorial at 2 comes
    /// between entering the name and the second dialogue.
    /// </summary>
    public enum EnterName
    {
        None = -1,
        [EnumValues("step_10_dialogue")] Dialogue,
        [EnumValues("step_10_enter_name")] EnterName,
        [EnumValues("step_10_finish_tutorial")] FinishTutorial,
        [EnumValues("step_10_second_dialogue")] SecondDialogue,
        /// <summary>
        /// The other nine acts call their last step FinishAct, so a lookup by member name must
        /// allow for this one, although its analytics name ends in the same way.
        /// </summary>
        [EnumValues("step_10_finish_act")] LastFinishAct,
        Count,
    }
}
