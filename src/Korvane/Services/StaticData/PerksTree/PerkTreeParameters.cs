namespace Korvane.Services.StaticData;

/// <summary>The perks of one or more types of helicopter: branches of slots, each slot a chain of levels.</summary>
public sealed class PerkTreeParameters
{
    private readonly Dictionary<int, PerkBranchParameters> _branches;

    private PerkTreeParameters(JsonObject json)
    {
        Id = json.Identifier("perk_tree_id");
        HelicoptersType = json.Member("helicopter_types").PlainValues<string>();
        _branches = json.Records("branches", PerkBranchParameters.Parse).ToDictionary(branch => branch.Index);
        BranchesSequence = [.. _branches.Keys.Order()];
        Chests = json.Records("chests", PerkTreeChestParameters.Parse).ToDictionary(chest => chest.ChestId);
        ExtraBonus = json.Record("extra_bonus", PerkTreeExtraBonusParameters.Parse);
    }

    public string Id { get; }
    public List<string> HelicoptersType { get; }

    /// <summary>The indices of the branches, ascending.</summary>
    public List<int> BranchesSequence { get; }

    public IEnumerable<PerkBranchParameters> Branches => BranchesSequence.Select(index => _branches[index]);
    public Dictionary<int, PerkTreeChestParameters> Chests { get; }
    public PerkTreeExtraBonusParameters? ExtraBonus { get; }

    private IEnumerable<PerkSlotParameters> Slots => Branches.SelectMany(branch => branch.Slots);

    public static PerkTreeParameters Parse(JsonObject json) => new(json);

    public PerkBranchParameters? GetBranchForIndex(int index) => _branches.GetValueOrDefault(index);

    /// <summary>Of branches with equally many slots, the one that the section lists first.</summary>
    public PerkBranchParameters? GetBranchWithMaxSlots() => _branches.Values.MaxBy(branch => branch.SlotsSequence.Count);

    /// <summary>The mastery that earns the extra bonus: one point for each level of a perk or of the helicopter.</summary>
    public int GetExtraBonusValueNeed(string helicopterType) =>
        Slots.Sum(slot => slot.GetLevelsCount())
        + StaticDataService.Instance.HelicoptersService.MaxLevelHelicopters.GetValueOrDefault(helicopterType);

    /// <summary>The abilities of that kind that the slots grant at their first level.</summary>
    public List<AbilityParameters> GetAllAbilities(AbilityActivationTypes type) =>
    [
        .. Slots.Select(slot => StaticDataService.Instance.AbilitiesService.AbilityForId(slot.GetFirstLevelData()?.AbilityId))
            .OfType<AbilityParameters>()
            .Where(ability => ability.ActivationType == type),
    ];

    public void Clear()
    {
        HelicoptersType.Clear();
        _branches.Clear(branch => branch.Clear());
        BranchesSequence.Clear();
    }
}

public sealed record PerkTreeExtraBonusParameters(string? Visual, string AbilityId)
{
    public static PerkTreeExtraBonusParameters Parse(JsonObject json) =>
        new(json.GetValue<string>("visual"), json.Reference("ability_id"));
}
