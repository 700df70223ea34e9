/*
 * Tells the engine which system, model, language and addresses this machine has. Construction
 * reads the description and the model once and starts the host lookup on the pool; HostAddresses
 * looks in on that task without waiting. The language is asked of SDL anew at each read. An
 * unreadable product name, an unlisted language and a failed lookup each have a fallback value.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Korvane.Engine.Devices;
using SDL;
using static Korvane.Engine.Devices.SystemLanguage;

namespace Korvane.Platform.Devices;

public sealed class DesktopSystemInfo : ISystemInfo
{
    private const string ProductNameFile = "/sys/devices/virtual/dmi/id/product_name";

    /// <summary>
    /// Keys are bare lower-case language codes, so "pt" serves every country. Some codes share a
    /// value: "bs", "hr" and "sr" all give SerboCroatian.
    /// </summary>
    private static readonly Dictionary<string, SystemLanguage> Languages = new()
    {
        ["af"] = Afrikaans,
        ["ar"] = Arabic,
        ["be"] = Belarusian,
        ["bg"] = Bulgarian,
        ["bs"] = SerboCroatian,
        ["ca"] = Catalan,
        ["cs"] = Czech,
        ["da"] = Danish,
        ["de"] = German,
        ["el"] = Greek,
        ["en"] = English,
        ["es"] = Spanish,
        ["et"] = Estonian,
        ["eu"] = Basque,
        ["fi"] = Finnish,
        ["fo"] = Faroese,
        ["fr"] = French,
        ["he"] = Hebrew,
        ["hr"] = SerboCroatian,
        ["hu"] = Hungarian,
        ["id"] = Indonesian,
        ["is"] = Icelandic,
        ["it"] = Italian,
        ["ja"] = Japanese,
        ["ko"] = Korean,
        ["lt"] = Lithuanian,
        ["lv"] = Latvian,
        ["nb"] = Norwegian,
        ["nl"] = Dutch,
        ["nn"] = Norwegian,
        ["no"] = Norwegian,
        ["pl"] = Polish,
        ["pt"] = Portuguese,
        ["ro"] = Romanian,
        ["ru"] = Russian,
        ["sk"] = Slovak,
        ["sl"] = Slovenian,
        ["sr"] = SerboCroatian,
        ["sv"] = Swedish,
        ["th"] = Thai,
        ["tr"] = Turkish,
        ["uk"] = Ukrainian,
        ["vi"] = Vietnamese,
        ["zh"] = Chinese,
    };

    // Resolving the host's own name can take seconds on a badly set-up network; no frame waits for it.
    private readonly Task<IPAddress[]> _addresses = Task.Run(ResolveHostAsync);

    public string Description { get; } = RuntimeInformation.OSDescription;
    /// <summary>
    /// Without the product file, as on Windows, an x64 machine becomes "X64 desktop".
    /// </summary>
    public string Model { get; } = ReadProductName() ?? $"{RuntimeInformation.OSArchitecture} desktop";

    // Not asked before it is needed: it takes the window library, whose absence the window reports in plain words.
    public SystemLanguage Language => Languages.GetValueOrDefault(PreferredLanguage() ?? "", Unknown);

    /// <summary>
    /// Result is read only after success, so it cannot block. Until then the list is empty, and a
    /// caller that wants the addresses must ask again later.
    /// </summary>
    public IReadOnlyList<IPAddress> HostAddresses => _addresses.IsCompletedSuccessfully ? _addresses.Result : [];

    private static async Task<IPAddress[]> ResolveHostAsync()
    {
        try
        {
            return await Dns.GetHostAddressesAsync(Dns.GetHostName());
        }
        catch (SocketException)
        {
            return [];
        }
    }

    private static string? ReadProductName()
    {
        try
        {
            // Trim drops the line end, and a name of nothing but white space counts as missing.
            return File.Exists(ProductNameFile) && File.ReadAllText(ProductNameFile).Trim() is { Length: > 0 } name ? name : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static unsafe string? PreferredLanguage()
    {
        int count;
        var locales = SDL3.SDL_GetPreferredLocales(&count);
        // The first locale is the most preferred. Its text is copied into a managed string here
        // because the next line frees the memory it lies in.
        var language = locales is not null && count > 0 ? Marshal.PtrToStringUTF8((nint)locales[0]->language) : null;
        SDL3.SDL_free(locales);
        return language;
    }
}
