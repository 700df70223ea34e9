/*
 * Writes a tower's figures into labels in three forms: one level alone, a level with the gains of
 * the next, and a locked type with its numbers masked. Each form sets the heading, the damage
 * kind, the numeric rows and the ability text in turn, and ends with UpdateAttackVisible. The rows
 * are walked through one table that pairs each with its reader, so a new number needs an entry
 * there and no change to the three forms.
 */
namespace Korvane.Meta.Windows.Towers;

public sealed class TowerSpecificationLayout : Behaviour
{
    public required Label TowerName { get; init; }
    public required Label TowerCurrentLevel { get; init; }
    public required Label TowerNextLevel { get; init; }
    public required SpecificationItemLayout AttackType { get; init; }
    public required SpecificationItemLayout Structure { get; init; }
    public required SpecificationItemLayout Dps { get; init; }
    public required SpecificationItemLayout Attack { get; init; }
    public required SpecificationItemLayout Power { get; init; }
    public required Label AbilityDescription { get; init; }
}

/// <summary>A tower's name, level, values and ability.</summary>
public sealed class TowerSpecificationView(TowerSpecificationLayout layout) : IView<TowerSpecificationLayout>
{
    /// <summary>
    /// Replaces only the numbers of a locked type; its name and damage kind stay readable.
    /// </summary>
    private const string Masked = "???";

    private static readonly Color LockedColor = new(0.5754717f, 0.432259f, 0.1601549f, 1);

    public TowerSpecificationLayout Layout => layout;

    /// <summary>The rows of numbers, each with the way to read it from a level.</summary>
    private (SpecificationItemLayout Row, Func<TowerParameters, float> ValueOf)[] Rows =>
    [
        (layout.Structure, tower => tower.HealthParameters?.Structure ?? 0),
        (layout.Dps, tower => tower.GetDps()),
        (layout.Attack, tower => tower.ShotParameters?.Damage ?? 0),
        (layout.Power, tower => tower.GetPower()),
    ];

    public void Init() { }

    public void Update(float dt) { }

    public void Cleanup() { }

    public void ShowStaticTower(TowerParameters tower)
    {
        ShowHeading(tower, current: tower, next: null);
        layout.AttackType.Show(DamageKind(tower), Color.White);
        // The cast drops the fraction, so 12.9 is shown as 12.
        foreach (var (row, valueOf) in Rows)
            row.Show((int)valueOf(tower), Color.White);
        ShowAbilityDescription(tower);
        UpdateAttackVisible(tower);
    }

    public void ShowExistTower(TowerParameters current, TowerParameters next)
    {
        ShowHeading(current, current, next);
        // A damage kind has no gain, so the second label stays empty.
        layout.AttackType.Show(DamageKind(current), "");
        // The gain is taken before the fraction is dropped: going from 10.6 to 12.4 shows 10 and a
        // gain of 1.
        foreach (var (row, valueOf) in Rows)
            row.Show((int)valueOf(current), (int)(valueOf(next) - valueOf(current)));
        ShowAbilityDescription(current);
        UpdateAttackVisible(current);
    }

    public void ShowUnavailableTower(TowerParameters tower)
    {
        ShowHeading(tower, current: null, next: null);
        layout.AttackType.Show(DamageKind(tower), LockedColor);
        foreach (var (row, _) in Rows)
            row.Show(Masked, LockedColor);
        ShowInPlaceOfAbility("ui_unknown_ability_code");
        UpdateAttackVisible(tower);
    }

    /// <summary>
    /// A tower without shot parameters gets the default kind, which the player does not see,
    /// because UpdateAttackVisible hides the row.
    /// </summary>
    private static string DamageKind(TowerParameters tower) => Resist.ToString(tower.ShotParameters?.DamageType ?? default);

    private static void ShowLevel(Label label, TowerParameters? tower)
    {
        // A null tower means that this level is not to be shown, which is how the callers leave
        // out the current or the next one.
        label.Owner.Active = tower is not null;
        label.Text = $"Lvl {tower?.LevelingParameters?.Level}";
    }

    private void ShowHeading(TowerParameters tower, TowerParameters? current, TowerParameters? next)
    {
        layout.TowerName.Text = tower.VisualParameters?.Name ?? "";
        ShowLevel(layout.TowerCurrentLevel, current);
        ShowLevel(layout.TowerNextLevel, next);
    }

    private void ShowAbilityDescription(TowerParameters tower)
    {
        // Only the first ability in the list is described. When the lookup finds none, a localized
        // text takes its place.
        var abilityId = tower.AbilityParameters?.Abilities.FirstOrDefault();
        if (StaticDataService.Instance.AbilitiesService.AbilityForId(abilityId) is { } ability)
            layout.AbilityDescription.Text = ability.Description;
        else
            ShowInPlaceOfAbility("ui_none_ability_code");
    }

    private void ShowInPlaceOfAbility(string key)
    {
        layout.AbilityDescription.Alignment = Align.Center;
        layout.AbilityDescription.Text = LocalizationService.StringWithKey(key);
    }

    /// <summary>
    /// Comparing a missing damage with 0 gives false, so a tower without shot parameters is treated
    /// like one with zero damage: the three attack rows go, while structure and power stay.
    /// </summary>
    private void UpdateAttackVisible(TowerParameters tower) =>
        layout.AttackType.Owner.Active = layout.Dps.Owner.Active = layout.Attack.Owner.Active = tower.ShotParameters?.Damage > 0;
}
