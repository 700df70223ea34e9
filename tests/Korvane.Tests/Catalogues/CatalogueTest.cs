using Korvane.Tests.Content;

namespace Korvane.Tests.Catalogues;

/// <summary>The catalogues alone, fed section by section. A logged error that the test did not take fails it.</summary>
public abstract class CatalogueTest : IDisposable
{
    private readonly Sandbox _sandbox = new();
    private readonly ConfigService _config;

    protected CatalogueTest(AssetLibrary? library = null)
    {
        Library = library ?? new();
        Runtime = new(new(_sandbox.Folder) { Assets = Library });
        _config = new();
        _ = new PlayerStateService();
        Data = new();
        Data.Init();
    }

    protected Runtime Runtime { get; }

    protected AssetLibrary Library { get; }

    protected StaticDataService Data { get; }

    public void Dispose()
    {
        Data.TearDown();
        Runtime.Dispose();
        _sandbox.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static T Present<T>(T? value)
        where T : class
    {
        Assert.NotNull(value);
        return value;
    }

    protected static Template Blank(string name) => new(name, () => new SceneObject());

    protected static SlotVisualSettings SlotLook() => new()
    {
        mapSlotLocked = Blank("locked"),
        mapSlotUnlocked = Blank("unlocked"),
        mapSlotUnlocking = Blank("unlocking"),
        mapSlotConstructing = Blank("constructing"),
        mapSlotConstruct = Blank("construct"),
    };

    protected void Post(ConfigEvents section, string json) => _config.NotificationCenter.PostNotification(section, NodeOf(json));

    /// <summary>Builds the maps and hands out the whole document, as the start-up does.</summary>
    protected void LoadPackagedData()
    {
        // The looks that are loaded while a section is parsed.
        foreach (var (path, type) in DataReferences.AssetPaths())
        {
            if (type == typeof(AbilitySettings))
                Library.Add(path, () => new AbilitySettings());
            else if (type == typeof(SlotVisualSettings))
                Library.Add(path, SlotLook);
        }

        Data.MapsService.OnMapsDataInit();
        _config.NotificationCenter.PostSections(DataReferences.Document);
    }

    protected string[] TakeErrors() => _sandbox.TakeErrors();
}
