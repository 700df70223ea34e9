/*
 * Keeps the player's name, avatar, level and experience bar up to date. UserDataUpdated writes the
 * name and avatar at once, but hands the experience to the value updater, which reports the amount
 * to show through UpdateExperience. That detour lets the bar move with predicted experience
 * between updates of the real value.
 */
namespace Korvane.Meta.Windows.Hud;

public sealed class UserInfoLayout : Behaviour
{
    public required Button ProfileButton { get; init; }
    public required Image AvatarImage { get; init; }
    public required Label NameText { get; init; }
    public required Label LevelValueText { get; init; }
    public required Slider LevelProgress { get; init; }
}

/// <summary>The player's name, avatar and level, with a bar that fills as experience flies in.</summary>
public sealed class UserInfoView(UserInfoLayout layout) : IView<UserInfoLayout>
{
    private readonly PredictValueUpdater _predictValueUpdater = new(UiEvents.PredictXp, UiEvents.PredictXpProgress);
    /// <summary>
    /// Held from construction, so Cleanup unsubscribes from the same object that Init subscribed
    /// to.
    /// </summary>
    private readonly UserService _user = PlayerStateService.Instance.UserService;

    public UserInfoLayout Layout => layout;

    public void Init()
    {
        _predictValueUpdater.Init();
        // Set before UserDataUpdated hands over the first real value, so that the callback is in
        // place by then.
        _predictValueUpdater.OnUpdateValue = UpdateExperience;
        _user.EventUserUpdated += UserDataUpdated;
        UserDataUpdated();
        layout.ProfileButton.Clicked += OnProfileClick;
    }

    public void Update(float dt) => _predictValueUpdater.Update(dt);

    public void Cleanup()
    {
        _user.EventUserUpdated -= UserDataUpdated;
        layout.ProfileButton.Clicked -= OnProfileClick;
        _predictValueUpdater.Cleanup();
    }

    public void SetEnabled(bool value) => layout.ProfileButton.Enabled = value;

    // The plate takes the tap, which keeps it from the base beneath, and opens nothing.
    private static void OnProfileClick() { }

    private void UserDataUpdated()
    {
        layout.NameText.Text = _user.Nick;
        _predictValueUpdater.UpdateRealValue(_user.Experience);
        ShowUserAvatar();
    }

    private void ShowUserAvatar() => layout.AvatarImage.ShowAvatar(AvatarLooks.Find(_user.Avatar));

    private void UpdateExperience(float experience)
    {
        var levels = StaticDataService.Instance.PlayerLevelingService;
        // A level without data starts from 0.
        var start = levels.GetDataForLevel(_user.Level)?.Experience ?? 0;
        layout.LevelValueText.Text = _user.Level.ToString();
        // Shows the share of the current level: from 100 to 300, an experience of 150 gives 50 /
        // 200 = 0.25. The next level has to need more than this one, or the divisor is not
        // positive. After the last level the bar is full.
        layout.LevelProgress.Value = levels.GetDataForLevel(_user.Level + 1) is { } next
            ? (experience - start) / (next.Experience - start)
            : 1;
    }
}
