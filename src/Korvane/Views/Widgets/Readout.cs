namespace Korvane.Views;

/// <summary>A number on a label that is shown every frame; its text is built only when the number changes.</summary>
public sealed class Readout(Label label, Func<int, string>? format = null)
{
    private int? _shown;

    /// <summary>Shows seconds as their two largest units, and stays at zero while the server's answer is late.</summary>
    public static Readout TimeLeft(Label label, bool withZeroNumbers = true) =>
        new(label, seconds => UiUtils.GetTimeLeftString(Math.Max(0, seconds), withZeroNumbers));

    public void Show(int value)
    {
        if (value == _shown)
            return;

        _shown = value;
        label.Text = format?.Invoke(value) ?? value.ToString();
    }
}
