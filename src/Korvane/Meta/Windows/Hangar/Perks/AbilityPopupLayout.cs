/*
 * Gathers the scene parts of the perk popup and the names of its animation states for the code
 * that drives it. It holds no state of its own, and its parts are required, so whoever creates the
 * layout has to supply them all.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class AbilityPopupLayout : Behaviour
{
    public const string EnterState = "ability_popup_enter";
    public const string ExitState = "ability_popup_exit";
    public const string ShowState = "ability_popup_show";
    public const string ResearchState = "ability_popup_research";

    /// <summary>Only the animator hides a popup that has been opened, so it starts in a hidden state.</summary>
    public required Animator Animator { get; init; }

    public required ButtonBuyLayout ResearchNotEnoughButton { get; init; }
    public required ButtonBuyLayout ResearchEnoughButton { get; init; }
    public required Button AbilityInfoButton { get; init; }
    public required SceneObject MaxLevelState { get; init; }
    public required Label RestrictionHelicopterLevel { get; init; }
    public required Label RestrictionAbility { get; init; }
    /// <summary>
    /// A list, because several objects may mark an active perk; SetObjectsState can switch such a
    /// group together.
    /// </summary>
    public required IReadOnlyList<SceneObject> ActiveAbility { get; init; }
    public required IReadOnlyList<SceneObject> PassiveAbility { get; init; }
    public required Label AbilityName { get; init; }
    public required Label AbilityDescription { get; init; }
    public required Image AbilityIcon { get; init; }
    public required AbilityLevelsLayout AbilityLevelsLayout { get; init; }
    public required SceneObject CurrentEffectObject { get; init; }

    /// <summary>Marks a perk that is not researched, with one of the two marks in it.</summary>
    public required SceneObject LockObject { get; init; }

    /// <summary>
    /// Lies inside LockObject, so it is visible only while that object is active too.
    /// </summary>
    public required SceneObject ResearchableMark { get; init; }
    public required SceneObject BarredMark { get; init; }

    /// <summary>
    /// Gives the whole group one value, so two opposite groups need two calls with opposite values.
    /// An empty group changes nothing.
    /// </summary>
    public static void SetObjectsState(IEnumerable<SceneObject> objects, bool value)
    {
        foreach (var item in objects)
            item.Active = value;
    }
}
