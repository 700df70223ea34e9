/*
 * Builds the cheat window from a column of lines and a footer with facts and two buttons. Every
 * cheat method goes through Line for its frame, adds its own dropdowns or field, and passes out a
 * layout object that is also attached to the line. Window collects these into one CheatLayout, and
 * Register files Window in the asset library as the template for the cheat window's key.
 */
using Korvane.DevTools;
using static Korvane.Content.Interface.Kit;

namespace Korvane.Content.Interface;

/// <summary>The developer window: a line for each cheat.</summary>
public static class CheatTemplate
{
    /// <summary>
    /// Shared by the dropdowns, the amount field and the action button, so that they match in
    /// height within the 96 units of a line.
    /// </summary>
    private const float ControlHeight = 64;

    public static void Register(AssetLibrary library) => library.AddTemplate(ResourcesList.UiCheatWindow, Window);

    private static UiObject Window()
    {
        var cheats = Column(12, Align.Top,
            AmountCheat(Icons.Experience, "cheat_player_xp", out var playerXp),
            AmountCheat(Icons.Helicopter, "cheat_helicopter_xp", out var helicopterXp),
            ItemCheat(out var item),
            LocalBattle(out var localBattle),
            BattleCheat(Icons.League, "cheat_victory", out var victory),
            BattleCheat(Icons.Warning, "cheat_defeat", out var defeat),
            BattleCheat(Icons.Helicopter, "cheat_switch", out var change),
            TutorialJump(out var tutorialAct));

        var footer = Row(24, Align.Left,
            Column(4, Align.Center, Fact("cheat_player_id", out var userId), Fact("cheat_server", out var server)).Flexible(),
            Button("cheat_copy", Tone.Quiet, out var copy),
            Button("cheat_reset", Tone.Danger, out var reset));

        // The backdrop is handed over as a second way to close, beside the close button.
        return Dialog("cheat_title", new(1600, 0), out var parts, cheats, footer).With(new CheatLayout
        {
            CloseButton = parts.Close,
            CloseBack = parts.Backdrop,
            CopyUserIdButton = copy,
            ResetButton = reset,
            DebugUserId = userId,
            ServerIp = server,
            TutorialAct = tutorialAct,
            CheatHelicopterXp = helicopterXp,
            CheatPlayerXp = playerXp,
            CheatItem = item,
            CheatLocalBattle = localBattle,
            CheatBattleVictory = victory,
            CheatBattleDefeat = defeat,
            CheatBattleSwitch = change,
        });
    }

    /// <summary>
    /// The out variables are filled while Line's arguments are evaluated, which is before the
    /// layout is created, so the layout can take them in the same expression.
    /// </summary>
    private static UiObject AmountCheat(Sprite icon, string key, out CheatChooseLayout layout) =>
        Line(icon, key, "cheat_send", out var send, Choice(264, out var mode), AmountField(out var amount))
            .With(new CheatChooseLayout { SendButton = send, ModeDropdown = mode, AmountInput = amount }, out layout);

    private static UiObject ItemCheat(out CheatChooseItemLayout layout)
    {
        var line = Line(Icons.Stash, "cheat_item", "cheat_send", out var send,
            Choice(400, out var item), Choice(264, out var mode), AmountField(out var amount));
        layout = new() { SendButton = send, ItemsDropdown = item, ModeDropdown = mode, AmountInput = amount };
        return line.With(layout);
    }

    /// <summary>
    /// The widest line: its dropdowns and button take 400 + 480 + 168 = 1048 of the window's 1600
    /// units, and the caption gets what the icon, gaps and paddings leave. Check this sum before
    /// widening a control.
    /// </summary>
    private static UiObject LocalBattle(out CheatChooseLocalBattleLayout layout)
    {
        var line = Line(Icons.Attack, "cheat_local_battle", "cheat_play", out var play,
            Choice(400, out var helicopters), Choice(480, out var bots));
        layout = new() { playButton = play, botsDropdown = bots, helicoptersDropdown = helicopters };
        return line.With(layout);
    }

    /// <summary>
    /// Uses the same layout type as AmountCheat but sets just the button; ModeDropdown and
    /// AmountInput are not assigned here, so code that handles this type must allow for that.
    /// </summary>
    private static UiObject BattleCheat(Sprite icon, string key, out CheatChooseLayout layout) =>
        Line(icon, key, "cheat_apply", out var send).With(new CheatChooseLayout { SendButton = send }, out layout);

    private static UiObject TutorialJump(out CheatChooseTutorialActLayout layout) =>
        Line(Icons.Tasks, "cheat_tutorial_act", "cheat_jump", out var send, Choice(480, out var acts))
            .With(new CheatChooseTutorialActLayout { SendButton = send, ActDropdown = acts }, out layout);

    /// <summary>
    /// Puts the controls between the caption and the action button. The flexible caption takes the
    /// spare width, which pushes the rest to the right end. With no controls, as in BattleCheat,
    /// the array is empty and the button follows the caption.
    /// </summary>
    private static UiObject Line(Sprite icon, string key, string actionKey, out Button action, params UiObject[] controls) =>
        Well(Icon(icon, 48), Caption(key, TextStyle.Strong.Left).Flexible())
            .Holding(controls)
            .Holding(Button(action = new(), Tone.Select, Caption(actionKey, TextStyle.Button.At(26))).Sized(168, ControlHeight))
            .AsRow(padding: new(24, 0, 16, 0)).Sized(0, 96);

    private static UiObject Choice(float width, out Dropdown dropdown) => Dropdown(out dropdown).Sized(width, ControlHeight);

    private static UiObject AmountField(out TextInput input)
    {
        var field = TextField(null, out input).Sized(200, ControlHeight);
        // Nine digits reach 999,999,999 at most, which fits a 32-bit integer; a tenth could pass
        // its limit of 2,147,483,647.
        input.MaxLength = 9;
        return field;
    }

    /// <summary>
    /// The fixed caption width of 136 makes the values of the two footer facts start at the same
    /// place.
    /// </summary>
    private static UiObject Fact(string key, out Label value) => Row(16, Align.Left,
        Caption(key, TextStyle.Tag.Left).Sized(136, 0),
        Text(TextStyle.Note.Left.In(Palette.Text), out value).Flexible());
}
