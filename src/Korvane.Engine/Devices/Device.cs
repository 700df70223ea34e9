using System.Diagnostics.CodeAnalysis;

namespace Korvane.Engine.Devices;

/// <summary>What the operating system offers. Until a platform installs its own, every part lives in memory.</summary>
public static class Device
{
    static Device()
    {
        Reset();
        Statics.OnReset(Reset);
    }

    public static ISystemInfo Info { get; set; }

    /// <summary>The only key to the player's account: never log it.</summary>
    public static string UniqueId { get; set; }

    public static IUrlOpener UrlOpener { private get; set; }
    public static ICredentialStore Credentials { get; set; }
    public static ISignInProvider SignIn { get; set; }
    public static IReminderCenter Reminders { get; set; }
    public static IAttribution Attribution { get; set; }

    /// <summary>Opens a web page. Any other kind of address could start a program, and is refused.</summary>
    public static void OpenUrl(string? url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var page) && page.Scheme is "http" or "https")
            UrlOpener.Open(page);
        else
            Log.Error($"Not a web address: {url}");
    }

    [MemberNotNull(nameof(Info), nameof(UniqueId), nameof(UrlOpener), nameof(Credentials))]
    [MemberNotNull(nameof(SignIn), nameof(Reminders), nameof(Attribution))]
    private static void Reset()
    {
        Info = new FixedSystemInfo();
        UniqueId = "00000000-0000-4000-8000-000000000001";
        UrlOpener = new MemoryUrlOpener();
        Credentials = new MemoryCredentialStore();
        SignIn = new NoSignInProvider();
        Reminders = new MemoryReminderCenter();
        Attribution = new AttributionRecorder();
    }
}
