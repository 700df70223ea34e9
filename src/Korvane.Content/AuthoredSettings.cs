using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvane.Content;

/// <summary>The game's settings: the numbers of content/settings/game.json, and the assets that a file cannot hold.</summary>
public static class AuthoredSettings
{
    public const string HitSurfacePath = "ScriptableObjects/Fx/surface_hit";
    public const string SelectSurfacePath = "ScriptableObjects/Fx/surface_select";

    private const string NumbersFile = "settings/game.json";

    private static readonly JsonSerializerOptions Strict = new()
    {
        IncludeFields = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static GameSettings Load(string serverUrl)
    {
        var settings = JsonSerializer.Deserialize<GameSettings>(PackagedFiles.ReadText(NumbersFile) ?? "null", Strict)
            ?? throw new FileNotFoundException($"There are no settings in {NumbersFile}.");

        settings.AppSettings.AppVersion = Utils.LoadVersion().GetValue<int>("version_code");
        var network = settings.NetworkSettings;
        var quality = settings.QualitySettings;
        network.GameServerUrl = network.CdnUrl = network.StatisticServerUrl = serverUrl.TrimEnd('/');
        quality.HelicopterRenderTexture = new(quality.RefResolutionWidth, quality.RefResolutionHeight);
        settings.FxSurface = Assets.Load<FxSurface>(HitSurfacePath) ?? new();
        settings.SelectFxSurface = Assets.Load<FxSurface>(SelectSurfacePath);

        // The faces of the opponent search roll five times as slowly by the time that they stop.
        settings.MetaVisualSettings.CurveStoppingOpponent = Curve.Linear((0, 1), (0.6f, 2.2f), (1, 5));
        return settings;
    }
}
