namespace Korvane.Services.UserData;

public enum UserPerkSlotStatus
{
    /// <summary>The server has not sent the slot yet.</summary>
    Locked,
    Unlocked,
}

/// <summary>One perk. Each of its levels is an ability that replaces the one before.</summary>
public sealed class UserHelicopterPerkSlot(
    string helicopterId,
    string perkId,
    int branchIndex,
    int slotIndex,
    UserHelicopterPerkSlot? prevSlot,
    PerkSlotParameters staticData) : PerkTreeNode(helicopterId)
{
    private PerkSlotParameters _staticData = staticData;

    public event Action? EventHelicopterPerkSlotUpdated;

    /// <summary>Whether a research request is in flight.</summary>
    public bool Locked { get; private set; }

    /// <summary>The id of the tree.</summary>
    public string PerkId => perkId;

    public int BranchIndex => branchIndex;

    public int SlotIndex => slotIndex;

    public UserHelicopterPerkSlot? PrevSlot => prevSlot;

    /// <summary>The researched level; 0 for none.</summary>
    public int LevelIndex { get; private set; }

    public int LevelsCount { get; } = staticData.GetLevelsCount();

    public UserPerkSlotStatus Status { get; private set; }

    /// <summary>The researched level, or the first one for a slot that has none yet.</summary>
    public PerkSlotLevelParameters? CurrentAbility => _staticData.GetLevelParametersForLevelIndex(IsZeroLevel ? 1 : LevelIndex);

    public PerkSlotLevelParameters? NextAbility => _staticData.GetLevelParametersForLevelIndex(LevelIndex + 1);

    public bool IsZeroLevel => LevelIndex == 0;

    public bool IsMaxLevel => LevelIndex == LevelsCount;

    public bool IsResearched => Status == UserPerkSlotStatus.Unlocked && !IsZeroLevel;

    public int GetRequirementHelicopterLevel => _staticData.Requirement.HelicopterLevel;

    public bool IsHelicopterLevelReceived => HelicopterLevel >= GetRequirementHelicopterLevel;

    public PerkSlotParameters GetStaticData() => _staticData;

    /// <summary>Whether the slot before this one, if any, is researched.</summary>
    public bool IsAbilityReceived() => PrevSlot?.IsResearched ?? true;

    /// <summary>Whether the next level can be researched and paid for now.</summary>
    public bool IsCanUnlock() =>
        Status == UserPerkSlotStatus.Unlocked
        && IsAbilityReceived()
        && IsHelicopterLevelReceived
        && NextAbility is { } next
        && Requirements.CheckCost(next.Cost);

    /// <param name="exchange">Lets the server make up missing blueprints with hard currency.</param>
    /// <param name="callback">Runs only on success.</param>
    public void Research(bool exchange, Action<INetworkResponse>? callback = null)
    {
        Locked = true;
        NetworkService.Instance.ActivatePerkHelicopter(HelicopterId, BranchIndex, SlotIndex, LevelIndex + 1, exchange, response =>
        {
            if (response.Error == ErrorType.Ok)
            {
                callback?.Invoke(response);
                Locked = false;
                UserTasksService.Instance.UpdateTasks();
            }

            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
    }

    public void UpdateData(JsonObject entry)
    {
        if (entry.Optional<int>("level") is not { } level)
            return;

        Status = UserPerkSlotStatus.Unlocked;
        LevelIndex = level;
        EventHelicopterPerkSlotUpdated?.Invoke();
    }

    public void RefreshStaticData(PerkSlotParameters record) => _staticData = record;
}
