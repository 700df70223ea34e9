namespace Korvane.Services.StaticData.Helicopters;

public sealed class VisualParameters(JsonObject json) : DescribedVisualParameters(json)
{
    public int UiOrder { get; } = json.GetValue<int>("ui_order");

    /// <summary>The path of the <see cref="HelicopterVisualSettings"/>.</summary>
    public string? VisualKey { get; } = json.GetValue<string>("visual_settings");

    /// <summary>Whether the hangar lists the helicopter before it is built.</summary>
    public bool ShowInHangar { get; } = !json.GetValue<bool>("hide_uncompleted_in_hangar");

    public int MaxPower { get; } = json.GetValue<int>("max_power");

    public static VisualParameters Parse(JsonObject json) => new(json);
}
