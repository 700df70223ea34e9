using System.Globalization;
using System.Reflection;

namespace Korvane.Utilities;

public static class ExtensionMethods
{
    public static readonly DateTime Origin = DateTime.UnixEpoch;

    public static T? GetEnumAttribute<T>(this Enum value) where T : Attribute =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<T>();

    public static string[]? GetAllValues(this Enum value) => value.GetEnumAttribute<EnumValuesAttribute>()?.AllValues;

    public static string GetDescription(this Enum value) => value.GetEnumAttribute<EnumDescriptionAttribute>()?.Description ?? "";

    public static DateTime ConvertFromUnixTimestamp(this int seconds) => Origin.AddSeconds(seconds);

    /// <summary>Takes the clock value as universal time whatever the date's kind, and clamps to 32 bits.</summary>
    public static int ConvertToUnixTimestamp(this DateTime date) =>
        int.CreateSaturating((date - Origin).Ticks / TimeSpan.TicksPerSecond);

    /// <summary>A text without a zone is universal time; one that is no date gives <see cref="int.MinValue"/>.</summary>
    public static int ConvertToUnixTimestamp(this string? date)
    {
        const DateTimeStyles universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(date, CultureInfo.CurrentCulture, universal, out var parsed)
            ? parsed.ConvertToUnixTimestamp()
            : int.MinValue;
    }

    public static long ConvertToUnixTimestampWithMilliseconds(this DateTime date) =>
        (date - Origin).Ticks / TimeSpan.TicksPerMillisecond;

    public static string GetTimeString(this int seconds) => LocalTime(seconds).ToString("MMM dd, HH:mm");

    /// <summary>The time of a moment of today, the date of any other.</summary>
    public static string GetShortTimeString(this int seconds)
    {
        var moment = LocalTime(seconds);
        return moment.ToString(moment.Date == Clock.LocalNow.Date ? "HH:mm" : "MMM dd");
    }

    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = Rng.Range(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    private static DateTime LocalTime(int seconds) =>
        TimeZoneInfo.ConvertTimeFromUtc(seconds.ConvertFromUnixTimestamp(), Clock.Provider.LocalTimeZone);
}
