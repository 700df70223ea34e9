/*
 * Fills a window with one helicopter's values and a row for each of its active abilities. OnInit
 * turns the id into a helicopter, OnShow writes the labels and takes the rows from the pool, and
 * OnCleanup gives the rows back. The list of rows is the state that showing and cleaning up share.
 * The values are read when the window is shown and do not follow later changes.
 */
namespace Korvane.Views;

/// <summary>An owned helicopter's fighting values and active abilities. Its one argument is the helicopter's id.</summary>
public sealed class HelicopterInfoWindow : BoundWindow<HelicopterInfoLayout>
{
    /// <summary>
    /// The rows now on loan from the pool. Each one taken must be entered here, as ReleaseAbilities
    /// returns what this list holds.
    /// </summary>
    private readonly List<SceneObject> _abilities = [];
    private UserHelicopter? _helicopter;

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, Close), (Layout.CloseBack, Close)];

    protected override bool HidesHud => false;

    /// <summary>A fraction as whole percent, halves going to the even neighbour; no resistance is a bare zero.</summary>
    public static string GetRoundResist(float value) => value > 0 ? $"{Maths.RoundToInt(value * 100)}%" : "0";

    protected override string GetPrefabPath() => ResourcesList.UiHelicopterInfoWindow;

    /// <summary>
    /// Without a string as the first argument the helicopter is null, and OnShow then leaves the
    /// labels and rows as they are.
    /// </summary>
    protected override void OnInit(SceneObject template, object?[] args) =>
        _helicopter = args is [string id, ..] ? PlayerStateService.Instance.UserHelicoptersService.Helicopters[id] : null;

    protected override void OnShow()
    {
        if (_helicopter is not null)
        {
            ShowSpecificationView(_helicopter.Parameters);
            ShowAbilityView(_helicopter.PerkTree?.GetAbilityParameters(AbilityActivationTypes.Active) ?? []);
        }

        base.OnShow();
    }

    protected override void OnCleanup() => ReleaseAbilities();

    // Rounded to a tenth, or a sum of bonuses would read 15.000001%.
    private static string Percent(float value) => UiUtils.GetValueString(MathF.Round(value * 100, 1)) + "%";

    private void ShowSpecificationView(HelicopterParameters values)
    {
        // A helicopter without shot parameters is shown with the damage type none.
        Layout.AttackType.Text = Resist.ToString(values.StaticData.ShotParameters?.DamageType ?? ResistType.none);
        Layout.Structure.Text = UiUtils.GetValueString(values.MaxStructure);
        Layout.Dps.Text = UiUtils.GetValueString(values.Dps);
        Layout.Attack.Text = UiUtils.GetValueString(values.Damage);
        Layout.CritChance.Text = Percent(values.CritChance);
        Layout.CritMult.Text = Percent(values.CritMult);
        // Resistances go through the whole-percent format, unlike the critical values above: 0.125
        // becomes 12.5 and reads 12%, while 0.375 becomes 37.5 and reads 38%. A negative
        // resistance reads 0, like a missing one.
        Layout.KineticResist.Text = GetRoundResist(values.ResistForType(ResistType.kinetic));
        Layout.ThermalResist.Text = GetRoundResist(values.ResistForType(ResistType.thermal));
        Layout.ExplosiveResist.Text = GetRoundResist(values.ResistForType(ResistType.explosive));
    }

    private void ShowAbilityView(List<AbilityParameters> abilities)
    {
        // Returns the rows of an earlier showing first, or a second OnShow would add the abilities
        // again below them.
        ReleaseAbilities();
        // The title and the parent of the rows go together, so no heading stands over an empty
        // list.
        Layout.AbilitiesTitle.Owner.Active = Layout.Abilities.Active = abilities.Count > 0;
        foreach (var ability in abilities)
        {
            var row = ResourceManager.PoolOf(ResourcesList.UiHelicopterInfoAbilityPrefab)
                .Take<HelicopterInfoAbilityLayout>(Layout.Abilities);
            _abilities.Add(row.Owner);
            row.AnilityName.Text = ability.Name;
            row.AnilityDesciription.Text = ability.Description;
            if (ResourceManager.FindSettings<AbilitySettings>(ability.Visual) is { } look)
                row.AbilityImage.Sprite = look.Icon;
        }
    }

    private void ReleaseAbilities()
    {
        _abilities.ForEach(ResourceManager.Release);
        // Emptied after the release, so that a further call, such as the one from OnCleanup, does
        // not give the same row back twice.
        _abilities.Clear();
    }
}
