/*
 * Holds the controls that CheatWindow binds, fills and reads. The helicopter, player, item and
 * local battle sections show outside a battle, and victory, defeat and switch within one. The
 * tutorial act section is switched by neither case.
 */
namespace Korvane.DevTools;

public sealed class CheatLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }
    public required Button CopyUserIdButton { get; init; }
    public required Button ResetButton { get; init; }
    public required Label DebugUserId { get; init; }
    public required Label ServerIp { get; init; }
    public required CheatChooseTutorialActLayout TutorialAct { get; init; }

    public required CheatChooseLayout CheatHelicopterXp { get; init; }
    public required CheatChooseLayout CheatPlayerXp { get; init; }
    public required CheatChooseItemLayout CheatItem { get; init; }
    public required CheatChooseLocalBattleLayout CheatLocalBattle { get; init; }

    public required CheatChooseLayout CheatBattleVictory { get; init; }
    public required CheatChooseLayout CheatBattleDefeat { get; init; }
    public required CheatChooseLayout CheatBattleSwitch { get; init; }
}
