/*
 * Fills one row in two ways: with a next value, the current one is white and the second label
 * comes out; without it, the row takes the caller's colour and hides that label.
 */
namespace Korvane.Meta.Windows.Towers;

/// <summary>A row of a tower's values, with or without what the next level adds.</summary>
public sealed class SpecificationItemLayout : Behaviour
{
    public required Label Name { get; init; }
    public required Label CurrentValue { get; init; }
    public required Label NextValue { get; init; }

    public void Show(int current, int next) => Show(UiUtils.GetValueString(current), "+" + UiUtils.GetValueString(next));

    public void Show(string current, string next)
    {
        // This overload hides the next label, so it has to run before the label is switched on
        // below.
        Show(current, Color.White);
        NextValue.Text = next;
        NextValue.Owner.Active = true;
    }

    public void Show(int current, Color color) => Show(current.ToString(), color);

    public void Show(string current, Color color)
    {
        CurrentValue.Text = current;
        CurrentValue.Color = color;
        NextValue.Owner.Active = false;
    }
}
