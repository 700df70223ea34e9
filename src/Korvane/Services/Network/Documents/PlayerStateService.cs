/*
 * Spreads the account part of the server's answers over the services that look after the player's
 * progress. NetworkService raises its player-state event, Load keeps the id and the creation time
 * for itself, and PostSections posts the known sections through NotificationCenter. InitImpl
 * starts the child services before it subscribes, and TearDownImpl unsubscribes before it stops
 * them, so answers come in only between those two points.
 */
namespace Korvane.Services.Network;

/// <summary>Owns the services of the player's account and hands them the sections of each partial update.</summary>
public sealed class PlayerStateService : Service<PlayerStateService>
{
    /// <summary>
    /// A new service has to be created here and also listed in LaterServices, or in both orders,
    /// since Init, Cleanup and TearDown reach the services only through those lists.
    /// </summary>
    public PlayerStateService()
    {
        UserService = new UserService();
        UserLevelService = new UserLevelService();
        UserBlocksService = new UserBlocksService();
        UserSlotsService = new UserSlotsService();
        UserTowersService = new UserTowersService();
        UserBuildingsService = new UserBuildingsService();
        UserHelicoptersService = new UserHelicoptersService();
        UserItemsService = new UserItemsService();
        UserSpecialOffersService = new UserSpecialOffersService();
        UserProductService = new UserProductService();
        UserLeagueService = new UserLeagueService();
        UserCollectableRewardsService = new UserCollectableRewardsService();
        UserConsumablesService = new UserConsumablesService();
    }

    public string? PlayerId { get; set; }
    public int CreatedAt { get; set; }
    public NotificationCenter<PlayerStateEvents> NotificationCenter { get; } = new();
    public UserService UserService { get; }
    public UserBlocksService UserBlocksService { get; }
    public UserSlotsService UserSlotsService { get; }
    public UserTowersService UserTowersService { get; }
    public UserBuildingsService UserBuildingsService { get; }
    public UserLevelService UserLevelService { get; }
    public UserHelicoptersService UserHelicoptersService { get; }
    public UserItemsService UserItemsService { get; }
    public UserProductService UserProductService { get; }
    public UserSpecialOffersService UserSpecialOffersService { get; }
    public UserLeagueService UserLeagueService { get; }
    public UserCollectableRewardsService UserCollectableRewardsService { get; }
    public UserConsumablesService UserConsumablesService { get; }

    private Service[] StartOrder => [UserService, UserLevelService, UserBlocksService, .. LaterServices];

    // The blocks go before the level service whose event they listen to.
    private Service[] TearDownOrder => [UserService, UserBlocksService, UserLevelService, .. LaterServices];

    private Service[] LaterServices =>
    [
        UserSlotsService, UserTowersService, UserBuildingsService, UserHelicoptersService, UserItemsService,
        UserSpecialOffersService, UserProductService, UserLeagueService, UserCollectableRewardsService, UserConsumablesService,
    ];

    public void Update(float dt) => UserSpecialOffersService.Update(dt);

    /// <summary>Takes an answer's "player_state" part.</summary>
    public void Load(JsonObject data)
    {
        // An update without "player_id" keeps the known one, and the same goes for "created_at"
        // below.
        PlayerId = data.GetValue<string>("player_id") ?? PlayerId;
        if (data.TryGetValue("created_at", out int createdAt))
            CreatedAt = createdAt;

        // Posted last, so that listeners already see the new PlayerId and CreatedAt. An answer
        // with only "items" posts PlayerItems and nothing else.
        NotificationCenter.PostSections(data);
    }

    protected override bool InitImpl()
    {
        foreach (var service in StartOrder)
            service.Init();

        NetworkService.Instance.OnUpdatePlayerStateEvent += Load;
        return true;
    }

    /// <summary>
    /// Leaves Load subscribed; only TearDownImpl removes it.
    /// </summary>
    protected override void CleanupImpl()
    {
        foreach (var service in StartOrder)
            service.Cleanup();
    }

    protected override void TearDownImpl()
    {
        // Unsubscribing first keeps an answer from reaching services that are already torn down.
        NetworkService.Instance.OnUpdatePlayerStateEvent -= Load;
        foreach (var service in TearDownOrder)
            service.TearDown();

        NotificationCenter.Empty();
    }
}
