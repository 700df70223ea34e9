/*
 * Places a pooled chest on its level bar and shows it as locked, ready to collect or gone. A chest
 * the player owns is followed through its update event, while one from a locked tree stays locked.
 * Cleanup must run once the chest is no longer needed, to return the layout to the pool and detach
 * the event.
 */
namespace Korvane.Meta.Windows.Hangar;

public sealed class PerkChestLayout : Behaviour
{
    public required SceneObject Unavailable { get; init; }
    public required SceneObject Available { get; init; }

    /// <summary>Collects the chest. It belongs inside <see cref="Available"/>: the server refuses a locked one.</summary>
    public required Button Button { get; init; }

    public Button? UnavailableButton { get; init; }
}

/// <summary>A chest on a level bar, at the level that unlocks it.</summary>
public sealed class PerkChestView : IView<PerkChestLayout>
{
    public PerkChestView(UserHelicopterPerkChest chest, SceneObject parent, ExperienceBarView barView)
        : this(chest.GetStaticData(), parent, barView)
    {
        Chest = chest;
        chest.EventHelicopterPerkChestUpdated += RefreshStatus;
        RefreshStatus();
    }

    public PerkChestView(PerkTreeChestParameters chest, SceneObject parent, ExperienceBarView barView)
    {
        Layout = ResourceManager.PoolOf(ResourcesList.UiPerkChest).Take<PerkChestLayout>(parent);
        // The bar must already have its range: on a bar from 3 to 7, a chest at level 5 sits in
        // the middle.
        Layout.Owner.Position = barView.PositionOf(chest.Requirements.HelicopterLevel);
        RefreshStatus();
        TooltipsService.Instance.SubscribeTextTooltip(
            Layout.UnavailableButton, "ui_text_hangar_chest_name", "ui_text_hangar_chest_description");
    }

    public PerkChestLayout Layout { get; }

    /// <summary>Null in a locked tree.</summary>
    public UserHelicopterPerkChest? Chest { get; private set; }

    public void Init() { }

    public void Update(float dt) { }

    public void Cleanup()
    {
        TooltipsService.Current?.UnsubscribeTooltips(Layout.UnavailableButton);
        ResourceManager.Release(Layout.Owner);
        // Detached before Chest is set to null, which would lose the way to the event.
        Chest?.EventHelicopterPerkChestUpdated -= RefreshStatus;
        Chest = null;
    }

    private void RefreshStatus()
    {
        // Without a player's chest the status counts as Locked. Collected hides the whole object,
        // and the other two each switch on their own half.
        var status = Chest?.Status ?? UserPerkChestStatus.Locked;
        Layout.Owner.Active = status != UserPerkChestStatus.Collected;
        Layout.Available.Active = status == UserPerkChestStatus.Unlocked;
        Layout.Unavailable.Active = status == UserPerkChestStatus.Locked;
    }
}
