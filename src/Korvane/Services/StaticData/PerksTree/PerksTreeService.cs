/*
 * Keeps the perk trees of the game parameters and finds them by id or by helicopter type. Each
 * notification replaces the whole content: the old trees are cleared, both dictionaries are filled
 * and then the event is raised. A tree that serves several types is one object under several keys.
 */
namespace Korvane.Services.StaticData;

public sealed class PerksTreeService : CatalogueService<PerksTreeService>
{
    private readonly Dictionary<string, PerkTreeParameters> _treesById = [];
    private readonly Dictionary<string, PerkTreeParameters> _treesByHelicopterType = [];

    public event Action? EventStaticDataUpdated;

    /// <summary>
    /// Evaluated on each use, so preloading and unloading both go by the trees held at that moment.
    /// </summary>
    private IEnumerable<string?> VisualKeys =>
        _treesById.Values.SelectMany(tree => tree.Branches.Select(branch => branch.Visual).Append(tree.ExtraBonus?.Visual));

    public PerkTreeParameters? GetPerkTreeForId(string? id) => _treesById.Find(id);

    public PerkTreeParameters? GetPerkTreeForHelicopterType(string? helicopterHype) =>
        _treesByHelicopterType.Find(helicopterHype);

    public void PreloadVisualSettings() => VisualAssets.Preload(VisualKeys);

    public void UnloadVisualSettings() => VisualAssets.Unload(VisualKeys);

    protected override bool InitImpl() => Observe(ConfigEvents.PerksTree, OnPerksTreeData);

    protected override void CleanupImpl()
    {
        // The trees are cleared through this dictionary alone, as the other one refers to the same
        // objects.
        _treesById.Clear(tree => tree.Clear());
        _treesByHelicopterType.Clear();
    }

    private void OnPerksTreeData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        foreach (var tree in notification.Records(PerkTreeParameters.Parse))
        {
            _treesById.Add(tree.Id, tree);
            // Add throws on a type that is already present, so a type may belong to one tree only.
            tree.HelicoptersType.ForEach(type => _treesByHelicopterType.Add(type, tree));
        }

        EventStaticDataUpdated?.Invoke();
    }
}
