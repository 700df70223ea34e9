namespace Korvane.Content.Interface;

/// <summary>An icon and a named value beside a window's main action: how long it takes, or what stands in its way.</summary>
internal sealed record Fact(UiObject Root, Label Value)
{
    public static Fact Of(Sprite icon, string key, Color? color = null) => new(
        Kit.Row(12, Align.Left,
            Kit.Icon(icon, 56),
            Kit.Column(0, Align.Left,
                Kit.Caption(key, TextStyle.Tag.Left),
                Kit.Text(TextStyle.Number.Left.In(color ?? Palette.Text), out var value))),
        value);

    public static Fact WorkTime() => Of(Icons.Clock, "work_time");

    public static Fact BusyBuilders() => Of(Icons.Builder, "work_builders_busy", Palette.Lacking);
}
