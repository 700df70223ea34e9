/*
 * Asks for a nickname and sends it to the server. Characters are filtered while typing, the length
 * is checked on OK, and an accepted answer reaches OnNameEntered, which closes the window and can
 * be extended by derived windows. OnShow attaches the input handlers and OnHide removes them.
 */
using System.Text.RegularExpressions;

namespace Korvane.Meta.Windows.Profile;

public sealed class EnterNameLayout : Behaviour
{
    public required Button OkButton { get; init; }
    public required TextInput InputName { get; init; }
}

public class EnterNameWindow : BoundWindow<EnterNameLayout>
{
    private const int ShortestName = 3;

    // Not "$", which would also match before a line feed.
    private readonly Regex _regex = new(@"^[\p{L}0-9_-]*\z");

    protected override (Button, Action)[] Bindings => [(Layout.OkButton, OnOkClick)];

    protected override string GetPrefabPath() => ResourcesList.UiEnterNameWindow;

    protected override void OnShow()
    {
        base.OnShow();
        var input = Layout.InputName;
        input.Validator = OnValidateInput;
        input.TextChanged += OnInputChange;
        // Sets the button for text that is already in the field, for which no change is reported.
        OnInputChange(input.Text);
    }

    protected override void OnUpdate(float dt)
    {
        // It is the window's only field, so a click beside it must not leave the typing without effect.
        Layout.InputName.Focus();
        if (Layout.OkButton.IsUsable && Input.WasPressed(Key.Enter))
            OnOkClick();
    }

    protected override void OnHide()
    {
        base.OnHide();
        Layout.InputName.Validator = null;
        Layout.InputName.TextChanged -= OnInputChange;
    }

    /// <summary>The server has accepted the name.</summary>
    protected virtual void OnNameEntered(INetworkResponse response)
    {
        if (IsOpen)
            Close();
    }

    private static bool CheckName(string name)
    {
        if (name.Length >= ShortestName)
            return true;

        WarningWindow.Tell("code_ui_text_name_short");
        return false;
    }

    /// <summary>
    /// Tests the added character alone: a letter of any alphabet, a digit, "_" or "-" is kept,
    /// while a space yields '\0'.
    /// </summary>
    private char OnValidateInput(string text, int charIndex, char addedChar) => _regex.IsMatch([addedChar]) ? addedChar : '\0';

    /// <summary>
    /// One or two characters already enable the button, so that a click can explain the minimum
    /// length through CheckName.
    /// </summary>
    private void OnInputChange(string value) => Layout.OkButton.Interactable = value.Length > 0;

    private void OnOkClick()
    {
        var name = Layout.InputName.Text;
        if (!CheckName(name))
            return;

        var answered = Answers.BlockUntilAnswer(OnNameEntered);
        Layout.OkButton.Enabled = false;
        NetworkService.Instance.ChangePlayerNickname(name, response =>
        {
            // Restored before the response is handled, because OnNameEntered may close the window.
            if (IsOpen)
                Layout.OkButton.Enabled = true;
            return answered(response);
        });
    }
}
