/*
 * Shows what a win would bring in coins, experience and further rewards. Setup is the way in: it
 * reads the difficulty and the player's level, asks RewardForecast for the amounts and passes them
 * to ShowSoft and ShowMore, which also choose the tooltips. It can be called again whenever the
 * helicopter or difficulty changes. Cleanup takes the tooltips off the buttons.
 */
namespace Korvane.Meta.Windows.PreBattle;

public sealed class RewardsLayout : Behaviour
{
    public required UiObject HorizontalGroup { get; init; }

    public required SceneObject Experience { get; init; }
    public required Label ExperienceCount { get; init; }
    public Button? ExperienceButton { get; init; }

    public required SceneObject Soft { get; init; }
    public required VelImage SoftImage { get; init; }
    public required Label SoftCount { get; init; }
    public Button? SoftButton { get; init; }

    /// <summary>Takes the place of <see cref="SoftCount"/> when the coins would not fit into the player's storage.</summary>
    public required Label SoftUnabailableCount { get; init; }

    public required SceneObject SoftBorder { get; init; }

    public required Button MoreButton { get; init; }
    public required Label MoreCount { get; init; }
}

/// <summary>The rewards to expect of a win.</summary>
/// <param name="withMore">Whether to offer the list of the difficulty's further rewards.</param>
public sealed class RewardsView(RewardsLayout layout, bool withMore) : View
{
    /// <summary>
    /// How strongly the coin picture is blended when the reward does not fit; otherwise the blend
    /// is 0.
    /// </summary>
    private const float OverflowBlend = 0.3f;

    public override void Init() =>
        TooltipsService.Instance.SubscribeTextTooltip(layout.ExperienceButton, "experience_name", "experience_description");

    public override void Update(float dt) { }

    /// <summary>
    /// Current may be null, and then there is nothing to unsubscribe from.
    /// </summary>
    public override void Cleanup() =>
        TooltipsService.Current?.UnsubscribeTooltips(layout.SoftButton, layout.ExperienceButton, layout.MoreButton);

    public void Setup(int difficulty, UserHelicopter helicopter, float factor)
    {
        // An unknown difficulty gives null, which the forecast treats as a coefficient of 0, so
        // coins, experience and the button for more are all hidden.
        var record = DifficultyService.Instance.GetParameters(difficulty);
        var level = PlayerStateService.Instance.UserService.Level;
        var forecast = RewardForecast.Of(record, level, helicopter.Parameters.Power, factor);

        ShowSoft(forecast.Soft, level);
        layout.ExperienceCount.Text = forecast.Experience.ToString();
        // Experience is of no use to a helicopter without a next level, so it is hidden there even
        // if the forecast is above 0.
        layout.Experience.Active = forecast.Experience > 0 && helicopter.HasNextLevel;
        ShowMore(difficulty, record?.ExpectedRewards.Count ?? 0);
        // Comes last, because the texts and the hidden parts above change the widths that the
        // group has to arrange.
        UiLayouts.RebuildNow(layout.HorizontalGroup);
    }

    /// <summary>The store grows with the player's level, as long as there is another one.</summary>
    private static string OverflowText(int level) =>
        StaticDataService.Instance.PlayerLevelingService.GetDataForLevel(level + 1) is null
            ? "ui_text_reward_reduced_top_description"
            : "ui_text_reward_reduced_description";

    private void ShowSoft(int amount, int level)
    {
        var coins = UserItemsService.Instance[StaticItems.CurrencySoft];
        // Added as long, since two large int values could wrap to a negative sum and pass as
        // fitting. With 900 coins held and room for 1000, a reward of 100 just fits, while 101
        // overflows.
        var overflows = (long)amount + coins.Value > coins.MaxValue;

        layout.Soft.Active = amount > 0;
        // Both labels get the amount, and the lines below show just one of them, so the full
        // reward is displayed even when part of it would not fit.
        layout.SoftCount.Text = layout.SoftUnabailableCount.Text = amount.ToString();
        layout.SoftCount.Owner.Active = !overflows;
        layout.SoftUnabailableCount.Owner.Active = layout.SoftBorder.Active = overflows;
        layout.SoftImage.BlendOpacity = overflows ? OverflowBlend : 0;
        var tooltips = TooltipsService.Instance;
        if (overflows)
            tooltips.SubscribeTextTooltip(layout.SoftButton, "ui_text_reward_reduced_name", OverflowText(level));
        else
            tooltips.SubscribeItemTooltip(layout.SoftButton, coins);
    }

    private void ShowMore(int difficulty, int count)
    {
        // Setup runs repeatedly, so the tooltip of the previous difficulty is removed before the
        // new one is subscribed.
        TooltipsService.Instance.UnsubscribeTooltip(layout.MoreButton);
        layout.MoreButton.Owner.Active = withMore && count > 0;
        layout.MoreCount.Text = count.ToString();
        TooltipsService.Instance.SubscribeTaskTooltip(layout.MoreButton, difficulty);
    }
}
