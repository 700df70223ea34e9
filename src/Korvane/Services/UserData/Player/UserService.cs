namespace Korvane.Services.UserData;

/// <summary>The player's profile. It outlives a restart, so that loading the same level again is no level-up.</summary>
public sealed class UserService : Service
{
    public event Action? EventUserUpdated;

    /// <summary>Also raised by the first section of a run, which lifts the level from 0.</summary>
    public event Action? EventUserLevelUp;

    public string? Nick { get; set; }

    public string? Avatar { get; set; }

    public int Experience { get; set; }

    public int DefencePower { get; set; }

    public int Level { get; set; }

    protected override bool InitImpl() => SectionHubs.Observe(PlayerStateEvents.Player, Update);

    protected override void TearDownImpl() => SectionHubs.Leave(this);

    private void Update(Notification<PlayerStateEvents> notification)
    {
        if (!IsInit || notification.Data is not JsonObject section)
            return;

        var before = (Nick, Avatar, Experience, Level, DefencePower);
        Nick = section.TryGetValue("name", out string? nick) ? nick : Nick;
        Avatar = section.TryGetValue("avatar_id", out string? avatar) ? avatar : Avatar;
        Experience = section.Optional<int>("experience") ?? Experience;
        Level = section.Optional<int>("level") ?? Level;
        if (Level > before.Level)
            EventUserLevelUp?.Invoke();

        DefencePower = section.Optional<int>("defence_power") ?? DefencePower;
        if ((Nick, Avatar, Experience, Level, DefencePower) != before)
            EventUserUpdated?.Invoke();
    }
}
