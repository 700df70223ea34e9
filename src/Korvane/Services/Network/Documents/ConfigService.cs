namespace Korvane.Services.Network;

/// <summary>Holds the game parameters, keeps them between runs and hands their sections to the catalogues.</summary>
public sealed class ConfigService : Service<ConfigService>
{
    private readonly string _pathToLocalConfig = DataFolder.PathOf("l/c/sc.bt");
    private string? _hash;
    private JsonObject _config = [];

    public ConfigService() => LoadConfig();

    public NotificationCenter<ConfigEvents> NotificationCenter { get; } = new();

    /// <summary>Goes out with every request, so that the server sends the document only when it has changed.</summary>
    public string? Hash => _hash;

    /// <summary>Takes an answer's "config" part. One without a document hands the held one out again.</summary>
    public void Load(JsonObject data)
    {
        if (HashedDocument.From(data) is { } document)
            SaveConfig(document.Hash, document.Data);

        ProcessingConfigData(_config);
    }

    public void SaveConfig(string? hash, JsonObject config)
    {
        (_hash, _config) = (hash, config);
        HashedDocument.WriteCache(_pathToLocalConfig, new JsonObject { ["hash"] = hash, ["data"] = config.DeepClone() });
    }

    public void ProcessingConfigData(JsonObject? data)
    {
        if (IsInit && data is not null)
            NotificationCenter.PostSections(data);
    }

    /// <summary>Fetches the whole document and hands it out, without keeping it.</summary>
    public void ForceReload(Action? callback) => NetworkService.Instance.LoadStaticConfig(response =>
    {
        if (response is { HttpCode: 200, Error: ErrorType.Ok })
        {
            ProcessingConfigData(response.DataAsJson);
            callback?.Invoke();
        }

        return NetworkRequestErrorProcessingTypes.ErrorMissed;
    });

    public void ResetLocalConfig()
    {
        if (File.Exists(_pathToLocalConfig))
            File.Delete(_pathToLocalConfig);

        _hash = null;
    }

    protected override bool InitImpl()
    {
        NetworkService.Instance.OnUpdateConfigEvent += Load;
        return true;
    }

    protected override void TearDownImpl()
    {
        NetworkService.Instance.OnUpdateConfigEvent -= Load;
        NotificationCenter.Empty();
    }

    private void LoadConfig() => (_hash, _config) = HashedDocument.ReadCache(_pathToLocalConfig) ?? new HashedDocument(null, []);
}
