/*
 * Fills the raid letter from the message's payload: outcome, attacker and stars. LetterWindow
 * calls OnMailUpdated on showing and again whenever the message changes, so the labels are
 * overwritten as a whole.
 */
namespace Korvane.Meta.Windows.Inbox;

public sealed class EnemyAttackLayout : LetterLayout
{
    public required Label ThemeText { get; init; }
    public required Label ResultText { get; init; }
    public required Image Avatar { get; init; }
    public required Label NameText { get; init; }

    /// <summary>Shows the attacker's attack power, in spite of its name.</summary>
    public required Label DefenceText { get; init; }

    public required Label LevelText { get; init; }
    public required IReadOnlyList<SceneObject> Stars { get; init; }
}

/// <summary>The report of a league raid on the player's base.</summary>
public sealed class EnemyAttackWindow : LetterWindow<EnemyAttackLayout>
{
    protected override string GetPrefabPath() => ResourcesList.UiMailEnemyAttackWindow;

    protected override void OnMailUpdated()
    {
        // Any other kind of payload leaves the window as it was.
        if (Mail.Payload is not EnemyAttackPayload attack)
            return;

        ShowTime();
        Layout.ThemeText.Text = Mail.Caption;
        // The star count picks the sentence: 2 gives the text for two helicopters, and a value
        // outside 1 to 3, such as 0, gives the text for none. ShowFirst gets the same count below.
        Layout.ResultText.Text = LocalizationService.StringWithKey(attack.Stars switch
        {
            1 => "ui_text_one_enemy_helicopter_was_shot_down",
            2 => "ui_text_two_enemy_helicoptes_were_shot_down",
            3 => "ui_text_three_enemy_helicoptes_were_shot_down",
            _ => "ui_text_no_enemy_helicopters_were_shot_down",
        });

        Layout.Avatar.ShowAvatar(AvatarLooks.Find(attack.AvatarId));
        Layout.NameText.Text = attack.Name;
        Layout.DefenceText.Text = attack.Attack.ToString();
        Layout.LevelText.Text = attack.Level.ToString();
        Layout.Stars.ShowFirst(attack.Stars);
    }
}
