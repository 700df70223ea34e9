namespace Korvane.Views;

/// <summary>The texts of numbers and timers, the colours of their markup, and the scale of the canvas.</summary>
public static class UiUtils
{
    public static readonly Color WhiteColor = Color.White;
    public static readonly Color UpgradeYellowColor = Color.Bytes(254, 229, 89);
    public static readonly Color AvailableGreenColor = Color.Bytes(122, 237, 88);
    public static readonly Color UnavailableRedColor = Color.Bytes(243, 116, 116);
    public static readonly Color NotificationRedColor = Color.Bytes(243, 116, 116);
    public static readonly Color UpgradeProfitColor = Color.Bytes(52, 243, 48);
    public static readonly Color UpgradeMaxColor = Color.Bytes(178, 178, 178);

    public static string Hex(Color color) => "#" + color.ToHex();

    /// <summary>Shortens from five digits on: 12960 reads "12.9k".</summary>
    public static string GetValueString(int value) => Shorten(value) ?? value.ToString();

    /// <inheritdoc cref="GetValueString(int)"/>
    public static string GetValueString(float value) => Shorten(value) ?? value.ToString();

    public static string GetValue99String(int value) => value < 100 ? value.ToString() : "99+";

    /// <summary>The largest unit of the seconds left and the one after it, which is left out at 0 unless asked for.</summary>
    public static string GetTimeLeftString(float tl, bool withZeroNumbers = false)
    {
        var left = TimeSpan.FromSeconds((int)tl);
        return left switch
        {
            { Days: > 0 } => Units(left.Days, left.Hours, "ui_timing_dh_code", "ui_timing_d_code"),
            { Hours: > 0 } => Units(left.Hours, left.Minutes, "ui_timing_hm_code", "ui_timing_h_code"),
            { Minutes: > 0 } => Units(left.Minutes, left.Seconds, "ui_timing_ms_code", "ui_timing_m_code"),
            _ => LocalizationService.FormattedStringWithKey("ui_timing_s_code", left.Seconds),
        };

        string Units(int large, int small, string bothKey, string largeKey) => small > 0 || withZeroNumbers
            ? LocalizationService.FormattedStringWithKey(bothKey, large, small)
            : LocalizationService.FormattedStringWithKey(largeKey, large);
    }

    /// <summary>Hours, minutes and seconds; whole days are dropped.</summary>
    public static string GetSpecialOfferTimeLeftString(float tl)
    {
        var left = TimeSpan.FromSeconds((int)tl);
        return LocalizationService.FormattedStringWithKey(
            "ui_special_offer_timing_dms_code", left.Hours, left.Minutes, left.Seconds);
    }

    /// <summary>A price, green or red, followed by what the player has.</summary>
    public static string GetCompareValueString(int cost, int value) =>
        $"<b><color={Hex(value < cost ? UnavailableRedColor : AvailableGreenColor)}>{GetValueString(cost)}</color></b>"
        + $" ({GetValueString(value)})";

    /// <summary>Scales the canvas so that the base resolution just fits into the safe area.</summary>
    public static void UpdateCanvasScaler(Canvas? canvasScaler)
    {
        var ratios = Screen.SafeArea.Size / GameApplication.Instance.GameSettings.AppSettings.BaseResolution;
        var scale = MathF.Min(ratios.X, ratios.Y);
        if (canvasScaler is not null && !Maths.Approximately(canvasScaler.ScaleFactor, scale))
            canvasScaler.ScaleFactor = scale;
    }

    // Rounded to two decimals and then cut to one.
    private static string? Shorten(double value) => value switch
    {
        >= 1_000_000 => $"{value / 1_000_000:.00}"[..^1] + "m",
        >= 10_000 => $"{value / 1000:.00}"[..^1] + "k",
        _ => null,
    };
}
