namespace Korvane.SettingsAssets;

/// <summary>Where the servers are and how often they are asked. Periods are in seconds.</summary>
public sealed class NetworkSettings : SettingsAsset
{
    /// <summary>Holds until a routing document names another server.</summary>
    public string GameServerUrl { get; set; } = "";

    /// <summary>The host of the routing document; blank skips routing.</summary>
    public string CdnUrl { get; set; } = "";

    public string RSAPublicKey { get; init; } = "NONE";

    public string StatisticServerUrl { get; set; } = "";
    public int StatisticDefaultPeriod { get; init; } = 3600;
    public int StatisticResendPeriod { get; init; } = 60;
    public int StatisticResendNumber { get; init; } = 4;

    public int MailDefaultPeriod { get; init; } = 3600;
    public int MailResendNumber { get; init; } = 4;
    public int MailResendPeriod { get; init; } = 60;

    /// <summary>Use the packaged game parameters instead of the server's.</summary>
    public bool LocalStaticConfig { get; set; }

    /// <summary>Use the packaged texts, in the language <see cref="LocalLocalizationsLng"/>.</summary>
    public bool LocalLocalizations { get; set; }

    public string LocalLocalizationsLng { get; init; } = "ru";
}
