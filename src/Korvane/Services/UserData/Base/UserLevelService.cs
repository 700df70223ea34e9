namespace Korvane.Services.UserData;

/// <summary>The map that the player's base stands on, which decides what blocks and slots there are.</summary>
public sealed class UserLevelService : Service
{
    private const int NoMap = -1;

    public event Action? EventUserLevelUpdated;

    public int MapId { get; private set; } = NoMap;

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.PlayerMapId, OnMapId);

    protected override void CleanupImpl() => MapId = NoMap;

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void OnMapId(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonValue value || value.To<int>() == MapId)
            return;

        MapId = value.To<int>();
        EventUserLevelUpdated?.Invoke();
    }
}
