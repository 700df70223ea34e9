namespace Korvane.Server.Accounts;

/// <summary>Everything that is saved of one player. Times are Unix seconds, and the timeline has to know each.</summary>
internal sealed class Account
{
    public required string Id { get; init; }
    public required Dice Dice { get; init; }
    public required int CreatedAt { get; set; }
    public required string Name { get; set; }
    public required string AvatarId { get; set; }
    public required int MapId { get; init; }

    public int Experience { get; set; }

    /// <summary>The highest level whose rewards were paid; the level itself follows from the experience.</summary>
    public int RewardedLevel { get; set; } = 1;

    /// <summary>The level that the experience gave when it last changed. Saves from before this was kept have none.</summary>
    public int? EarnedLevel { get; set; }

    /// <summary>The last number given to a tower, building, battle or letter.</summary>
    public int LastId { get; set; }

    public Dictionary<string, int> Items { get; init; } = [];

    /// <summary>The blocks that are unlocked or being unlocked, by id.</summary>
    public Dictionary<int, Timed> Blocks { get; init; } = [];

    /// <summary>The slots that are unlocked or being unlocked, by id.</summary>
    public Dictionary<int, Timed> Slots { get; init; } = [];

    public List<Tower> Towers { get; init; } = [];
    public List<Building> Buildings { get; init; } = [];
    public List<Helicopter> Helicopters { get; init; } = [];

    /// <summary>The item in each consumable slot that holds one.</summary>
    public Dictionary<string, string> Consumables { get; init; } = [];

    public Dictionary<string, Gift> Gifts { get; init; } = [];
    public Dictionary<string, Offer> Offers { get; init; } = [];
    public Dictionary<string, TaskSlot> TaskSlots { get; init; } = [];
    public Dictionary<string, WaitingReward> WaitingRewards { get; init; } = [];
    public List<Letter> Letters { get; init; } = [];

    /// <summary>The scheduled letters that were sent already.</summary>
    public HashSet<string> LettersSent { get; init; } = [];

    public Standing? League { get; set; }
    public Match? Match { get; set; }
    public Raid? Raid { get; set; }

    /// <summary>The island of the raid that was started last.</summary>
    public int? RaidedMapId { get; set; }

    public Act CompletedAct { get; set; }

    /// <summary>Whether the running tutorial act is one with a flight, and that is won.</summary>
    public bool IsFlightWon { get; set; }

    /// <summary>The account as it was when the running tutorial act began.</summary>
    public Account? ActStart { get; set; }

    public ClockReading? LastSaved { get; set; }

    public int NextId() => ++LastId;

    public Account Clone() => Json.Read<Account>(Json.Write(this));
}
