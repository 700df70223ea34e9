namespace Korvane.Meta.Windows.Hangar;

public sealed class HangarLayout : Behaviour
{
    public required Button BackButton { get; init; }
    public required PerkTreeLayout PerkTreeLayout { get; init; }
    public required AbilityPopupLayout AbilityPopupLayout { get; init; }

    /// <summary>Closes the ability popup.</summary>
    public required Button AbilityBackButton { get; init; }

    public required ScrollView HelicopterScroll { get; init; }
    public required Button InfoButton { get; init; }

    /// <summary>Tints the preview of a helicopter that the player does not own.</summary>
    public required Color UnavailableColor { get; init; }

    public required TargetImage HelicopterImage { get; init; }
    public required BlueprintsRequirementLayout BlueprintsRequirementLayout { get; init; }
    public required UiObject RotateArea { get; init; }
    public required HierarchyButton UnlockHelicopterButton { get; init; }
    public required HierarchyButton ToShopButton { get; init; }
    public required ButtonBuyLayout LevelUpHelicopterButton { get; init; }
    public required Label NameHelicopter { get; init; }
    public required Label PowerHelicopter { get; init; }
    public required Label LevelTextHelicopter { get; init; }
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required SchemesResourcePanelLayout SchemesResourcePanelLayout { get; init; }

    /// <summary>Tells of a helicopter that can be unlocked, beyond the right edge of the list.</summary>
    public required SceneObject NewUnlocks { get; init; }
}
