/*
 * Tracks a helicopter's perk tree: its branches and slots, its chests, its mastery and the
 * abilities that these yield. Create finds the catalogue record, and the constructor builds the
 * whole structure from it before it applies the server's data. UpdateData changes the progress but
 * not the list of abilities, so RefreshAvailableAbilities has to follow before
 * GetAbilityParameters reflects the change. Catalogue updates swap the records inside the existing
 * objects, and Clear ends that subscription.
 */
namespace Korvane.Services.UserData;

/// <summary>How far the player has come in a helicopter's perk tree.</summary>
public sealed class UserHelicopterPerkTree : PerkTreeNode
{
    private readonly Dictionary<int, UserHelicopterPerkBranch> _branches = [];
    private readonly List<string> _availableAbilities = [];
    /// <summary>
    /// The same slot objects that the branches hold, gathered once at construction, so they show
    /// later progress without being collected again.
    /// </summary>
    private readonly List<UserHelicopterPerkSlot> _allSlots = [];
    private PerkTreeParameters _staticData;

    private UserHelicopterPerkTree(string helicopterId, PerkTreeParameters staticData, JsonObject dataObject) : base(helicopterId)
    {
        _staticData = staticData;
        PerksTreeService.Instance.EventStaticDataUpdated += RefreshStaticData;
        // No branches exist yet, so this call only takes the record and sets ExtraBonusValueNeed.
        RefreshStaticData();
        PresetBranches();
        PresetChests();
        // Needs the branches in place, since it reads their slots.
        PresetAllSlots();
        // Comes last because it looks up branches and chests by id and creates none.
        UpdateData(dataObject);
    }

    public event Action? EventPerkTreeUpdated;

    public string PerkTreeId => _staticData.Id;

    /// <summary>Whether the tree is mastered. Only the server says so.</summary>
    public bool ExtraBonus { get; private set; }

    /// <summary>What <see cref="GetExtraBonusValueCurrent"/> comes to at mastery.</summary>
    public int ExtraBonusValueNeed { get; private set; }

    public List<UserHelicopterPerkBranch> BranchesSequence { get; } = [];

    public Dictionary<int, UserHelicopterPerkChest> Chests { get; } = [];

    /// <summary>None for a tree that the catalogue does not know.</summary>
    public static UserHelicopterPerkTree? Create(string helicopterId, JsonObject dataObject)
    {
        var id = dataObject.GetValue<string>("perk_tree_id");
        if (PerksTreeService.Instance.GetPerkTreeForId(id) is { } record)
            return new UserHelicopterPerkTree(helicopterId, record, dataObject);

        Log.Warning($"Unknown perk tree {id}");
        return null;
    }

    public PerkTreeParameters GetStaticData() => _staticData;

    public List<UserHelicopterPerkSlot> GetAllSlots() => _allSlots;

    /// <summary>The abilities of the researched slots, followed by those of every mastered tree.</summary>
    public List<string> GetAvailableAbilities() => _availableAbilities;

    /// <param name="type"><see cref="AbilityActivationTypes.None"/> for all of them.</param>
    public List<AbilityParameters> GetAbilityParameters(AbilityActivationTypes type) =>
    [
        .. _availableAbilities
            .Select(id => StaticDataService.Instance.AbilitiesService.AbilityForId(id))
            .OfType<AbilityParameters>()
            .Where(ability => type == AbilityActivationTypes.None || ability.ActivationType == type),
    ];

    public bool CanUnlockAbility() => _allSlots.Exists(static slot => slot.IsCanUnlock());

    /// <summary>
    /// Slots at levels 2, 3 and 1 on a helicopter of level 5 give 6 + 5 = 11.
    /// </summary>
    public int GetExtraBonusValueCurrent() => _allSlots.Sum(slot => slot.LevelIndex) + HelicopterLevel;

    public void UpdateData(JsonObject dataObject)
    {
        foreach (var entry in dataObject["branches"].Objects())
        {
            var index = entry.GetValue<int>("branch_index");
            if (_branches.TryGetValue(index, out var branch))
                branch.UpdateData(entry);
            else
                Log.Warning($"Unknown branch {index}");
        }

        // Without the array the chests keep their status, whereas an empty array means that none
        // is waiting.
        if (dataObject["available_chests"] is JsonArray chests)
            RefreshChestStatus(chests);

        ExtraBonus = dataObject.Optional<bool>("mastery") ?? ExtraBonus;
        EventPerkTreeUpdated?.Invoke();
    }

    public void RefreshAvailableAbilities(List<string> extraBonusAbilities)
    {
        _availableAbilities.Clear();
        foreach (var slot in _allSlots)
        {
            // The check for research is needed because CurrentAbility falls back to the first
            // level for a slot at level 0, which would grant a perk that the player has not
            // researched.
            if (slot is { IsResearched: true, CurrentAbility: { } level })
                _availableAbilities.Add(level.AbilityId);
        }

        // Repeats are kept on purpose of the count: the parameters apply a bonus once for each
        // time it is listed.
        _availableAbilities.AddRange(extraBonusAbilities);
    }

    public void Clear()
    {
        PerksTreeService.Current?.EventStaticDataUpdated -= RefreshStaticData;
        _branches.Clear(branch => branch.Clear());
        BranchesSequence.Clear();
        _availableAbilities.Clear();
        _allSlots.Clear();
    }

    private void RefreshStaticData()
    {
        // A tree that is gone from the new catalogue keeps its last record.
        if (PerksTreeService.Instance.GetPerkTreeForId(PerkTreeId) is not { } record)
            return;

        _staticData = record;
        ExtraBonusValueNeed = record.GetExtraBonusValueNeed(GetHelicopterData()?.Type ?? "");
        // Only branches that were built at construction take the new record; an index without one
        // is passed over.
        foreach (var branch in record.Branches)
            _branches.GetValueOrDefault(branch.Index)?.RefreshStaticData(branch);
    }

    private void PresetBranches()
    {
        foreach (var record in _staticData.Branches)
        {
            var branch = new UserHelicopterPerkBranch(HelicopterId, PerkTreeId, record.Index, record);
            _branches.Add(record.Index, branch);
            BranchesSequence.Add(branch);
        }
    }

    private void PresetChests()
    {
        foreach (var (id, record) in _staticData.Chests)
            Chests.Add(id, new UserHelicopterPerkChest(HelicopterId, PerkTreeId, record));
    }

    private void PresetAllSlots() => _allSlots.AddRange(BranchesSequence.SelectMany(branch => branch.SlotsSequence));

    private void RefreshChestStatus(JsonArray availableChests)
    {
        var available = availableChests.PlainValues<int>();
        foreach (var id in available.Except(Chests.Keys))
            Log.Warning($"Unknown chest {id}");

        foreach (var chest in Chests.Values)
        {
            // With chests 1, 2 and 3 and a list of 1 and 3, those two become unlocked, while chest
            // 2 becomes collected if the helicopter's level reaches it and locked if not.
            if (available.Contains(chest.ChestId))
                chest.SetUnlockStatus();
            else
                chest.SetLockStatus();
        }
    }
}
