using System.Text.RegularExpressions;
using Korvane.Meta.Windows.Common;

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
        input.TextChanged -= OnInputChange;
        input.TextChanged += OnInputChange;
        OnInputChange(input.Text);
        input.Focus();
    }

    protected override void OnHide()
    {
        base.OnHide();
        Layout.InputName.Validator = null;
        Layout.InputName.TextChanged -= OnInputChange;
    }

    protected virtual NetworkRequestErrorProcessingTypes OnNameEntered(INetworkResponse response)
    {
        LoaderRequest.Hide();
        if (IsOpen)
        {
            Layout.OkButton.Enabled = true;
            if (response.Error == ErrorType.Ok)
                Close();
        }

        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    }

    private static bool CheckName(string name)
    {
        if (name.Length >= ShortestName)
            return true;

        var warning = LocalizationService.StringWithKey("code_ui_text_name_short");
        WindowsService.Instance.ShowWindow<WarningWindow>(WindowShowType.Default, warning);
        return false;
    }

    private char OnValidateInput(string text, int charIndex, char addedChar) => _regex.IsMatch([addedChar]) ? addedChar : '\0';

    private void OnInputChange(string value) => Layout.OkButton.Interactable = value.Length > 0;

    private void OnOkClick()
    {
        var name = Layout.InputName.Text;
        if (!CheckName(name))
            return;

        LoaderRequest.Show();
        Layout.OkButton.Enabled = false;
        NetworkService.Instance.ChangePlayerNickname(name, OnNameEntered);
    }
}
