/*
 * Answers lookups of map data by map, block or slot id, and manages the visual assets of roads and
 * slots. The tables must be filled from the level files before a requirements section is posted:
 * the handlers only complete blocks and slots that are already there, and throw on an unknown id.
 * The lists by map and the tables by id share the same objects, so what a handler sets through an
 * id is seen through the list too. Road looks are loaded and unloaded for a map on request, while
 * slot looks follow the slots section.
 */
namespace Korvane.Services.StaticData;

/// <summary>The level maps, read from the packaged level files; two sections add the rules of their blocks and slots.</summary>
public sealed partial class MapsService : CatalogueService
{
    private readonly SortedList<int, string> _mapsScene = [];
    private readonly SortedList<int, PlayerParameters> _playersParams = [];
    private readonly SortedList<int, CameraParameters> _camerasParams = [];
    private readonly SortedList<int, List<BlockParameters>> _blocksForMapId = [];
    private readonly SortedList<int, BlockParameters> _blocksParamsForBlockKey = [];
    private readonly SortedList<int, List<SlotParameters>> _slotsForMapId = [];
    private readonly SortedList<int, SlotParameters> _slotsParamsSlotKey = [];
    private readonly SortedList<int, List<CameraTargetParameters>> _cameraTargetsForMapId = [];
    private readonly SortedList<int, List<DwellingParameters>> _dwellingsForMapId = [];
    private readonly SortedList<int, PreCalculateWayParameters> _wayForBlockId = [];
    private readonly SortedList<int, VirtualCameraSettingsParameters> _virtualCamerasForMapId = [];
    /// <summary>
    /// Paths of the slot looks named by the latest slots section. Being a set, it has a look shared
    /// by several slots loaded once and unloaded once.
    /// </summary>
    private readonly HashSet<string> _visualSettingsKeys = [];

    /// <summary>
    /// Like the other lookups by id here, gives null when nothing is filed under the id.
    /// </summary>
    public string? MapSceneForMapId(int mapId) => _mapsScene.GetValueOrDefault(mapId);

    public PlayerParameters? PlayerParametersForMapId(int mapId) => _playersParams.GetValueOrDefault(mapId);

    public CameraParameters? CameraParametersForMapId(int mapId) => _camerasParams.GetValueOrDefault(mapId);

    public BlockParameters? BlockParametersForBlockId(int blockId) => _blocksParamsForBlockKey.GetValueOrDefault(blockId);

    /// <summary>In ascending id, which is the order in which they are unlocked and attacked.</summary>
    public List<BlockParameters>? AllBlocksForMapId(int mapId) => _blocksForMapId.GetValueOrDefault(mapId);

    public SlotParameters? SlotParametersForSlotId(int slotId) => _slotsParamsSlotKey.GetValueOrDefault(slotId);

    public List<SlotParameters>? AllSlotsForMapId(int mapId) => _slotsForMapId.GetValueOrDefault(mapId);

    /// <summary>The way whose start point lies in that block.</summary>
    public PreCalculateWayParameters? WayForBlockId(int blockId) => _wayForBlockId.GetValueOrDefault(blockId);

    public List<CameraTargetParameters>? AllCameraTargetsForMapId(int mapId) => _cameraTargetsForMapId.GetValueOrDefault(mapId);

    public List<DwellingParameters>? AllDwellingsForMapId(int mapId) => _dwellingsForMapId.GetValueOrDefault(mapId);

    /// <summary>Takes a map id, in spite of its name.</summary>
    public VirtualCameraSettingsParameters? VirtualCamerasForBlockId(int mapId) =>
        _virtualCamerasForMapId.GetValueOrDefault(mapId);

    public void PreloadRoadsVisualSettingsForMapIn(int mapId)
    {
        foreach (var path in BlockVisuals(mapId))
        {
            ResourceManager.Load<SettingsAsset>(path);
            // The road is reached through the asset, which must therefore be loaded first;
            // settings without a road add no pools.
            ResourceManager.FindSettings<BlockVisualSettings>(path)?.Road?.AddPools();
        }
    }

    public void UnloadRoadsVisualSettingsForMapIn(int mapId)
    {
        foreach (var path in BlockVisuals(mapId))
        {
            if (ResourceManager.FindSettings<BlockVisualSettings>(path)?.Road is { } road)
            {
                // The pools are cleared before the asset that holds the road is unloaded.
                road.ClearPools();
                ResourceManager.UnloadScriptableObject(path);
            }
        }
    }

    /// <summary>
    /// The second handler is registered only if the first registration returns true, and the result
    /// is true only when both do.
    /// </summary>
    protected override bool InitImpl() =>
        Observe(ConfigEvents.BlocksRequirements, OnBlocksRequirementsData)
        && Observe(ConfigEvents.SlotsRequirements, OnSlotsRequirementsData);

    protected override void CleanupImpl() => CleanupMapData();

    /// <summary>The entries of a requirements section, which groups them in one list for each map.</summary>
    private static IEnumerable<(int Id, JsonObject Entry)> Entries(
        Notification<ConfigEvents> section, string list, string idKey) =>
        from map in section.Records(map => map)
        from entry in map.Records(list, entry => entry)
        where entry.ContainsKey(idKey)
        select (entry.GetValue<int>(idKey), entry);

    private static KeyNotFoundException NotFound(int id, string table) =>
        new($"MapsService, key {id} not found in {table} dictionary!");

    /// <summary>
    /// A map without a list of blocks gives no paths, so preloading and unloading do nothing for
    /// it.
    /// </summary>
    private IEnumerable<string> BlockVisuals(int mapId) =>
        VisualAssets.Named(AllBlocksForMapId(mapId)?.Select(block => block.Visual) ?? []);

    private void OnBlocksRequirementsData(Notification<ConfigEvents> notification)
    {
        // Entries are applied as they are read: when an unknown id throws, those before it have
        // already taken effect. An entry without the id key is passed over.
        foreach (var (id, entry) in Entries(notification, "blocks", "block_id"))
        {
            var block = BlockParametersForBlockId(id) ?? throw NotFound(id, nameof(_blocksParamsForBlockKey));
            // Requirements or a cost missing from the entry leave the block's earlier ones in
            // place, while the unlocking time is replaced each time.
            block.SetRequirements(entry);
        }
    }

    private void OnSlotsRequirementsData(Notification<ConfigEvents> notification)
    {
        // Must come before the loop, which adds the new paths to the same set that this call walks
        // and empties.
        UnloadSlotLooks();
        foreach (var (id, entry) in Entries(notification, "slots", "slot_id"))
        {
            var slot = SlotParametersForSlotId(id) ?? throw NotFound(id, nameof(_slotsParamsSlotKey));
            // The returned path is that of the slot's look; a null or empty one leaves nothing to
            // load.
            if (slot.SetRequirements(entry) is { Length: > 0 } path)
                _visualSettingsKeys.Add(path);
        }

        // Loading waits until the entries are all read, so that each distinct path is loaded once.
        foreach (var path in _visualSettingsKeys)
        {
            ResourceManager.Load<SettingsAsset>(path);
            ResourceManager.FindSettings<SlotVisualSettings>(path)?.Load(path);
        }
    }

    private void UnloadSlotLooks()
    {
        foreach (var path in _visualSettingsKeys)
        {
            // The settings release what they loaded before their own asset is unloaded.
            ResourceManager.FindSettings<SlotVisualSettings>(path)?.Unload();
            ResourceManager.UnloadScriptableObject(path);
        }

        // Emptied so that a second call in a row has nothing left to unload.
        _visualSettingsKeys.Clear();
    }

    /// <summary>
    /// Runs before each rebuild and when the service is cleaned up. Blocks and slots are cleared
    /// through the tables by id, which hold every object that the lists by map hold, so the lists
    /// are simply emptied.
    /// </summary>
    private void CleanupMapData()
    {
        _mapsScene.Clear();
        _playersParams.Clear();
        _camerasParams.Clear();
        _blocksForMapId.Clear();
        _blocksParamsForBlockKey.Clear(block => block.Clear());
        _slotsForMapId.Clear();
        _slotsParamsSlotKey.Clear(slot => slot.Clear());
        _wayForBlockId.Clear(way => way.Clear());
        _cameraTargetsForMapId.Clear();
        _dwellingsForMapId.Clear();
        _virtualCamerasForMapId.Clear(rig => rig.Clear());
        UnloadSlotLooks();
    }
}
