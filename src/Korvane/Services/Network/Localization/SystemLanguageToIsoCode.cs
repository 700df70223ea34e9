/*
 * Gives the language code that picks the texts, from the local settings when their switch is on
 * and otherwise from the device's language.
 */
namespace Korvane.Services.Network;

public static class SystemLanguageToIsoCode
{
    public const string English = "en";

    // In the order of SystemLanguage. The server knows Belarusian, Hebrew and Indonesian by their older codes.
    private static readonly string[] Codes =
    [
        "af", "ar", "eu", "by", "bg", "ca", "zh", "cs", "da", "nl",
        "en", "et", "fo", "fi", "fr", "de", "el", "iw", "hu", "is",
        "in", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",
        "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    public static string ToCode() => ToCodeActual();

    public static string ToCodeEditor() => English;

    /// <summary>
    /// The language's number is an index into Codes: 10 gives "en". A number outside 0 to 39 gives
    /// English, and without a running application the settings are skipped.
    /// </summary>
    public static string ToCodeActual()
    {
        var settings = GameApplication.Current?.GameSettings.NetworkSettings;
        return settings is { LocalLocalizations: true }
            ? settings.LocalLocalizationsLng
            : Codes.ElementAtOrDefault((int)Device.Info.Language) ?? English;
    }
}
