namespace Korvane.DevTools;

/// <summary>A cheat that changes a number. Those of the battle have only the button.</summary>
public class CheatChooseLayout : Behaviour
{
    private const string FirstAmount = "10000";

    public required Button SendButton { get; init; }
    public Dropdown? ModeDropdown { get; init; }
    public TextInput? AmountInput { get; init; }

    public CheatModeType Mode => (CheatModeType)(ModeDropdown?.Value ?? 0);

    /// <summary>Null while the text is not an integer.</summary>
    public int? Amount => int.TryParse(AmountInput?.Text, out var amount) ? amount : null;

    protected override void OnStart()
    {
        ModeDropdown?.Options = Enum.GetNames<CheatModeType>();
        AmountInput?.Text = FirstAmount;
    }
}

public sealed class CheatChooseItemLayout : CheatChooseLayout
{
    public required Dropdown ItemsDropdown { get; init; }

    public string? Item => ItemsDropdown.SelectedOption;

    protected override void OnStart()
    {
        base.OnStart();
        ItemsDropdown.Options = [.. StaticDataService.Instance.ItemsService.Items.Keys];
    }
}
