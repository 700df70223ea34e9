/*
 * Holds the three looks of an owned helicopter's card and the code that fills one of them.
 * RefreshCommon writes power, level and icon, and the caller adds either RefreshExperience for the
 * plain bar or RefreshResultExperience for the bar with a battle's gain. These two set the same
 * widgets, so the later call wins. Which look is visible is decided by the card's view.
 */
using Korvane.Play.Battles;

namespace Korvane.Views;

public sealed class HelicopterNormalItemLayout : Behaviour
{
    public required HelicopterNormalItemStateLayout Selected { get; init; }
    public required HelicopterNormalItemStateLayout Unselected { get; init; }
    public required HelicopterNormalItemStateLayout Used { get; init; }
    public required UiGroup CanvasGroup { get; init; }

    public UiObject RectTransform => (UiObject)Owner;
}

/// <summary>One whole look of an owned helicopter's card.</summary>
public sealed class HelicopterNormalItemStateLayout : Behaviour
{
    public required Button ActionButton { get; init; }
    public required Label Power { get; init; }
    public required Label Level { get; init; }
    public required Image Icon { get; init; }
    public required Slider ExperienceSlider { get; init; }

    /// <summary>Lies behind <see cref="ExperienceSlider"/>, so that what shows of it is what a battle earned.</summary>
    public Slider? ExperienceAchievedSlider { get; init; }

    /// <summary>
    /// This and the other nullable parts may be missing from a look. The assignments through ?.
    /// then do nothing, so one class serves looks with and without them.
    /// </summary>
    public SceneObject? ExperienceAchievedPlate { get; init; }
    public Label? ExperienceAchievedValue { get; init; }

    public SceneObject? LevelUpContainer { get; init; }
    public SceneObject? NotifierContainer { get; init; }
    public SceneObject? LevelUpNotifier { get; init; }
    public SceneObject? AbilityNotifier { get; init; }

    public void RefreshCommon(UserHelicopter helicopter)
    {
        var record = helicopter.GetStaticData();
        Power.Text = helicopter.Parameters.Power.ToString();
        // A record without leveling parameters shows level 0.
        Level.Text = (record.LevelingParameters?.Level ?? 0).ToString();
        Icon.Sprite = HelicopterCards.IconOf(record);
        LevelUpContainer?.Active = helicopter.CanUpgrade();
    }

    public void RefreshExperience(UserHelicopter helicopter)
    {
        ExperienceSlider.Value = Progress(helicopter, helicopter.Parameters.Experience);
        // Hides the gain as well, since the same look may have shown a battle's result before.
        ExperienceAchievedSlider?.Owner.Active = false;
        ExperienceAchievedPlate?.Active = false;
    }

    /// <param name="before">The helicopter as it went into the battle.</param>
    public void RefreshResultExperience(UserHelicopter helicopter, ResultHelicopterParameters before)
    {
        var gain = before.GainOf(helicopter);
        // The front bar stops at the old experience and the one behind it at the new, so the gain
        // shows as the strip between them. With 200 required, 50 before and 80 now, they stand at
        // 0.25 and 0.4. Both are measured against the helicopter's present requirement.
        ExperienceSlider.Value = Progress(helicopter, before.Experience);
        ExperienceAchievedSlider?.Owner.Active = true;
        ExperienceAchievedSlider?.Value = Progress(helicopter, helicopter.Parameters.Experience);
        ExperienceAchievedPlate?.Active = gain > 0;
        ExperienceAchievedValue?.Text = $"+{gain}";
    }

    public void SetNotifierContainerActive(bool value) => NotifierContainer?.Active = value;

    public void SetLevelUpNotifierActive(bool value) => LevelUpNotifier?.Active = value;

    public void SetAbilityNotifierActive(bool value) => AbilityNotifier?.Active = value;

    /// <summary>
    /// Without upgrading parameters there is nothing to measure against, and the bar is full.
    /// Otherwise the cast keeps the fraction that whole-number division would drop.
    /// </summary>
    private static float Progress(UserHelicopter helicopter, int experience) =>
        helicopter.GetStaticData().UpgradingParameters is { } upgrade ? (float)experience / upgrade.Experience : 1;
}
