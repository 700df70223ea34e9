namespace Korvane.Services.UserData;

/// <summary>
/// The player's standing in the leagues. The server sends nothing unasked, so the service fetches the player state
/// whenever one of the league's moments has come. Its values outlive a restart.
/// </summary>
public sealed class UserLeagueService : Service<UserLeagueService>
{
    private int _leagueEndsAt;
    private bool _awaitsTicketRestore;
    private bool _awaitsRewardRestore;
    private bool _awaitsLeagueStart;
    private bool _awaitsLeagueEnd;
    private int? _generatorTicketLastAmount;

    /// <summary>Raised when the standing changes, and when the contest starts.</summary>
    public event Action? EventUserLeagueUpdated;

    public string? LeagueConfigId { get; set; }

    /// <summary>The group of players that the player competes with.</summary>
    public string? LeagueBucketId { get; set; }

    public int LeagueSeason { get; set; }

    // These three are a second later than the server said, so that it has passed them by the time it is asked again.
    public int LeagueStartedAt { get; set; }

    public int TicketRestoreAt { get; set; }

    public int RewardRestoreAt { get; set; }

    /// <summary>For a league that the catalogue does not know, its start.</summary>
    public int LeagueEndsAt => TimeUtils.After(LeagueStartedAt, GetLeagueStaticParameter()?.ContestDuration ?? 0);

    /// <summary>The level of the extra-ticket generator.</summary>
    public int GenerationItemLevel { get; set; }

    /// <summary>Only ever appended to, so an id can repeat.</summary>
    public List<string> PrevLeagueBucketIds { get; } = [];

    /// <inheritdoc cref="PrevLeagueBucketIds"/>
    public List<string> PlayerLeagues { get; } = [];

    public PrevLeagueInfoParameters? PrevLeagueInfoParameters { get; set; }

    /// <summary>Set by a league battle, so that the base opens the leagues again on the way back.</summary>
    public bool LeagueBattleStart { get; set; }

    private static int GeneratorTickets =>
        UserItemsService.Instance.AmountOf(LeaguesService.Instance.LeagueConfigParameters.GeneratorTicketItem);

    public bool LeagueAvailable() => GetLeagueStaticParameter() is not null;

    public LeagueParameters? GetLeagueStaticParameter() => LeaguesService.Instance.GetParameters(LeagueConfigId);

    public int GetNextLeagueDailyRewardTime() => SecondsUntil(RewardRestoreAt);

    public int GetLeagueTicketsRestoreTime() => SecondsUntil(TicketRestoreAt);

    public int GetNextLeagueStartTime() => SecondsUntil(LeagueStartedAt);

    /// <summary>The progress towards an extra ticket as the player last saw it.</summary>
    public int GetGeneratorTicketLastAmount() => _generatorTicketLastAmount ??= GeneratorTickets;

    public void ResetGeneratorTicketLastAmount() => _generatorTicketLastAmount = GeneratorTickets;

    /// <summary>The last seen and the current progress, both within the generator level of the last seen.</summary>
    public ExtraTicketGeneratorInfo GetGeneratorTicketAmount()
    {
        var last = GetGeneratorTicketLastAmount();
        var (lower, upper) = GetLeagueStaticParameter()?.GetGeneratorValue(last) ?? (0, 0);
        return upper > lower
            ? new(upper, Maths.InverseLerp(lower, upper, last), Maths.InverseLerp(lower, upper, GeneratorTickets))
            : default;
    }

    public void Update(float dt)
    {
        if (IsInit)
            CheckUpdateUser();
    }

    /// <summary>Refreshes for at most one moment that has come; another waits for the next frame.</summary>
    public void CheckUpdateUser()
    {
        if (HasCome(ref _awaitsTicketRestore, TicketRestoreAt) || HasCome(ref _awaitsRewardRestore, RewardRestoreAt))
        {
            UpdateUser();
        }
        else if (HasCome(ref _awaitsLeagueStart, LeagueStartedAt))
        {
            EventUserLeagueUpdated?.Invoke();
            UpdateUser();
        }
        else if (HasCome(ref _awaitsLeagueEnd, _leagueEndsAt))
        {
            UpdateUser();
        }
    }

    public void UpdateUser()
    {
        LoaderRequest.Show();
        NetworkService.Instance.UpdateUser(static _ =>
        {
            LoaderRequest.Hide();
            return NetworkRequestErrorProcessingTypes.ErrorMissed;
        });
        Log.Debug("UpdateUser");
    }

    protected override bool InitImpl()
    {
        UserCollectableRewardsService.Instance.EventCollectableRewardsUpdated += OnEventCollectableRewardsUpdated;
        return SectionHubs.Observe(PlayerStateEvents.League, Update);
    }

    protected override void TearDownImpl()
    {
        UserCollectableRewardsService.Current?.EventCollectableRewardsUpdated -= OnEventCollectableRewardsUpdated;
        SectionHubs.Leave(this);
    }

    /// <summary>True once for each time that the moment is awaited.</summary>
    private static bool HasCome(ref bool isAwaited, int moment)
    {
        if (!isAwaited || NetworkService.Instance.ServerTime < moment)
            return false;

        isAwaited = false;
        return true;
    }

    private static void OnEventCollectableRewardsUpdated(List<string> removeRewards, List<string> addRewards)
    {
        foreach (var id in addRewards)
        {
            WindowsService.Instance.ScheduleWindow(id switch
            {
                StaticItems.FirstEnterLeagueReward => LeagueRewardTask.Create(WindowQueueTaskTypes.ShowInMetaScene),
                StaticItems.LeagueTransition => LeagueTransitionTask.Create(WindowQueueTaskTypes.ShowInMetaScene),
                _ => null,
            });
        }
    }

    private int SecondsUntil(int moment) => LeagueAvailable() ? moment - NetworkService.Instance.ServerTime : 0;

    private void Update(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        var before = CurrentStanding();
        Merge(section);
        if (CurrentStanding() == before)
            return;

        _awaitsTicketRestore |= TicketRestoreAt != before.TicketRestoreAt;
        _awaitsRewardRestore |= RewardRestoreAt != before.RewardRestoreAt;
        _awaitsLeagueStart |= LeagueStartedAt != before.StartedAt;
        _awaitsLeagueEnd |= LeagueStartedAt != before.StartedAt || LeagueConfigId != before.LeagueId;
        _leagueEndsAt = LeagueEndsAt;
        EventUserLeagueUpdated?.Invoke();
    }

    private void Merge(JsonObject section)
    {
        LeagueConfigId = section.TryGetValue("league_config_id", out string? leagueId) ? leagueId : LeagueConfigId;
        LeagueBucketId = section.TryGetValue("league_bucket_id", out string? bucketId) ? bucketId : LeagueBucketId;
        LeagueSeason = section.Optional<int>("league_season") ?? LeagueSeason;
        GenerationItemLevel = section.Optional<int>("league_generation_item_level") ?? GenerationItemLevel;
        LeagueStartedAt = (section.Optional<int>("league_started_at") + 1) ?? LeagueStartedAt;
        TicketRestoreAt = (section.Optional<int>("ticket_restore_at") + 1) ?? TicketRestoreAt;
        RewardRestoreAt = (section.Optional<int>("reward_restore_at") + 1) ?? RewardRestoreAt;
        PrevLeagueBucketIds.AddRange(section["prev_league_bucket_ids"].PlainValues<string>());
        PlayerLeagues.AddRange(section["player_leagues"].PlainValues<string>());

        var result = section.Record("prev_league_info", PrevLeagueInfoParameters.Parse);
        if (result is not null && result != PrevLeagueInfoParameters)
            PrevLeagueInfoParameters = result;
    }

    private Standing CurrentStanding() => new(
        LeagueConfigId, LeagueBucketId, LeagueSeason, GenerationItemLevel,
        LeagueStartedAt, TicketRestoreAt, RewardRestoreAt, PrevLeagueInfoParameters);

    /// <summary>The values whose change is news.</summary>
    private readonly record struct Standing(
        string? LeagueId, string? BucketId, int Season, int GeneratorLevel,
        int StartedAt, int TicketRestoreAt, int RewardRestoreAt, PrevLeagueInfoParameters? PreviousResult);
}

/// <summary>Where the extra-ticket bar ends, and its fill before and after, from 0 to 1.</summary>
public readonly record struct ExtraTicketGeneratorInfo(int MaxValueInLevel, float PrevPercent, float CurrentPercent);
