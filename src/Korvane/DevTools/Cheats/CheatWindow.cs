/*
 * Turns button clicks into cheats. OnInit notes whether a battle is running, and OnShow then picks
 * the sections to fit and refreshes the texts and the helicopter list. Outside a battle the clicks
 * ask the server for changes through NetworkService or begin a local battle; within one they set
 * flags on the player's entity directly.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;

namespace Korvane.DevTools;

/// <summary>The developer's tools. Its argument tells whether a battle is running.</summary>
public sealed class CheatWindow : BoundWindow<CheatLayout>
{
    private bool _inBattle;

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.CloseButton, Close),
        (Layout.CheatHelicopterXp.SendButton, CheatHelicopterClick),
        (Layout.CheatPlayerXp.SendButton, CheatPlayerClick),
        (Layout.TutorialAct.SendButton, CheatTutorialActClick),
        (Layout.CheatItem.SendButton, CheatItemClick),
        (Layout.CheatBattleVictory.SendButton, CheatBattleVictoryClick),
        (Layout.CheatBattleDefeat.SendButton, CheatBattleDefeatClick),
        (Layout.CheatBattleSwitch.SendButton, CheatBattleSwitchClick),
        (Layout.CopyUserIdButton, CopyUserId),
        (Layout.ResetButton, OnResetClick),
        (Layout.CheatLocalBattle.playButton, OnPlayLocalBattle),
    ];

    protected override bool HidesHud => false;

    private static NetworkService Network => NetworkService.Instance;

    private static GameEntity? Player => Contexts.sharedInstance.game.playerEntity;

    protected override string GetPrefabPath() => ResourcesList.UiCheatWindow;

    /// <summary>
    /// Only true as the first argument counts as a battle. Null, an empty array or any other first
    /// value gives the sections for outside one.
    /// </summary>
    protected override void OnInit(SceneObject template, object?[] args) => _inBattle = args is [true, ..];

    protected override void OnShow()
    {
        Layout.CopyUserIdButton.Owner.Active = false;
        ShowSections(!_inBattle, Layout.CheatHelicopterXp, Layout.CheatPlayerXp, Layout.CheatItem, Layout.CheatLocalBattle);
        ShowSections(_inBattle, Layout.CheatBattleVictory, Layout.CheatBattleDefeat, Layout.CheatBattleSwitch);
        Layout.CheatLocalBattle.FillHelicopters();
        Layout.DebugUserId.Text = PlayerStateService.Instance.PlayerId;
        Layout.ServerIp.Text = Network.ServerUrl;
        base.OnShow();
    }

    private static void ShowSections(bool shown, params ReadOnlySpan<Behaviour> sections)
    {
        foreach (var section in sections)
            section.Owner.Active = shown;
    }

    /// <summary>
    /// The overlay's own callback is ReInit, so after a successful reset the game restarts only
    /// once the player presses a button there.
    /// </summary>
    private static void OnResetClick() =>
        Network.ResetPlayerState(Answers.OnSuccess(_ => GameApplication.ShowError("Reset", "Reset profile")));

    // Its button is never shown.
    private static void CopyUserId() { }

    private static void CheatBattleVictoryClick() => FinishBattle(efficiency: 1);

    private static void CheatBattleDefeatClick() => FinishBattle(efficiency: 0);

    /// <summary>
    /// Does nothing without a player entity. The efficiency, 1 for victory and 0 for defeat, is set
    /// before the finish flag, and the window stays open.
    /// </summary>
    private static void FinishBattle(float efficiency)
    {
        if (Player is not { } player)
            return;

        player.ReplaceEfficiency(efficiency);
        player.isFinish = true;
    }

    private void CheatBattleSwitchClick()
    {
        // Needs a player who has a current helicopter; otherwise nothing is flagged and the window
        // stays open.
        if (Player is not { hasCurrentHelicopterId: true } player)
            return;

        player.isHelicopterLeave = true;
        Close();
    }

    private void CheatHelicopterClick()
    {
        // An amount that is not an integer, such as "12a" or an empty text, fails the pattern, and
        // nothing is sent.
        if (Layout.CheatHelicopterXp is { Amount: { } amount, Mode: var mode })
            Network.HelicoptersXpCheat(mode, amount, null);
    }

    private void CheatPlayerClick()
    {
        if (Layout.CheatPlayerXp is { Amount: { } amount, Mode: var mode })
            Network.PlayerXpCheat(mode, amount, null);
    }

    private void CheatItemClick()
    {
        if (Layout.CheatItem is { Amount: { } amount, Mode: var mode, Item: var item })
            Network.ItemBalanceCheat(mode, item, amount, null);
    }

    /// <summary>
    /// The first entry has position 0 and is sent as 1. Success restarts the game at once, without
    /// an overlay.
    /// </summary>
    private void CheatTutorialActClick() =>
        Network.TutorialActCheat(Layout.TutorialAct.Act + 1, Answers.OnSuccess(_ => GameApplication.Instance.ReInit()));

    private void OnPlayLocalBattle()
    {
        // Without both a bot file and a helicopter selected, the click does nothing.
        if (Layout.CheatLocalBattle is not { BotPath: { } botPath, SelectedHelicopter: { } helicopter } choice)
            return;

        BattlesService.Instance.Begin(new PlayBattleLocal(helicopter, choice.HelicoptersArray, botPath));
        // Checked after Begin, so that a window no longer open by then is not closed twice.
        if (IsOpen)
            Close();
    }
}
