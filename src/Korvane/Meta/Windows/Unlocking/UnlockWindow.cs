/*
 * Runs the common flow of the unlock windows, while subclasses supply the price, the time and the
 * unlocking itself. OnInit prepares the items plate, OnShow fills in the price and chooses between
 * the time and the busy-builders notice, and OnUpdate keeps the plate running. A click on the
 * unlock button checks the price, then calls the subclass's Unlock and closes the window. The
 * subscription to item changes lasts from OnShow to OnHide.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.Unlocking;

public abstract class UnlockLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Button CloseBack { get; init; }
    public required ButtonBuyLayout UnlockButton { get; init; }
    public required ItemsPlateLayout ItemsPlateLayout { get; init; }
    public required SceneObject BuildersLimitObject { get; init; }
    public required Label BuildersLimitValue { get; init; }
    public required SceneObject TimeObject { get; init; }
    public required Label TimeValue { get; init; }
}

/// <summary>Names the price and the time of unlocking a part of the base, and sets a builder to it.</summary>
public abstract class UnlockWindow<TLayout> : BoundWindow<TLayout> where TLayout : UnlockLayout
{
    private ItemsPlateView? _itemsPlateView;

    /// <summary>
    /// Read on every show, so a subclass must have its block or slot by then; null is allowed and
    /// goes on to ShowRequirements.
    /// </summary>
    protected abstract CostParameters? Price { get; }

    protected abstract int UnlockingTime { get; }

    protected override (Button, Action)[] Bindings =>
        [(Layout.CloseButton, Close), (Layout.CloseBack, Close), (Layout.UnlockButton.Button, OnUnlockClick)];

    /// <summary>
    /// Created from the layout on first use and then kept, so Init, Update and Cleanup all reach
    /// the same view.
    /// </summary>
    private ItemsPlateView ItemsPlate => _itemsPlateView ??= new(Layout.ItemsPlateLayout);

    protected abstract void Unlock();

    protected override void OnInit(SceneObject template, object?[] args) => ItemsPlate.Init();

    protected override void OnShow()
    {
        Layout.UnlockButton.ShowRequirements(Price);
        // Paired with the removal in OnHide; without that, each new show would add another
        // handler.
        UserItemsService.Instance.EventUserItemsUpdated += UserItemsUpdated;

        // This class reads the builder state only here, so a builder freed while the window is
        // open is not noticed until the next show. With no free builder the button is disabled,
        // the time is hidden and the limit notice appears in its place.
        var hasBuilder = BuildersService.Instance.CanBuild();
        Layout.UnlockButton.Button.Interactable = hasBuilder;
        Layout.TimeObject.Active = hasBuilder;
        Layout.BuildersLimitObject.Active = !hasBuilder;
        if (hasBuilder)
            Layout.TimeValue.Text = UiUtils.GetTimeLeftString(UnlockingTime, withZeroNumbers: true);
        else
            Layout.BuildersLimitValue.Text = Counts.BusyBuilders;
        base.OnShow();
    }

    protected override void OnUpdate(float dt) => ItemsPlate.Update(dt);

    protected override void OnHide()
    {
        base.OnHide();
        // Goes through Current with a null check, so hiding the window does nothing here when no
        // service exists.
        UserItemsService.Current?.EventUserItemsUpdated -= UserItemsUpdated;
    }

    protected override void OnCleanup() => ItemsPlate.Cleanup();

    private void UserItemsUpdated() => Layout.UnlockButton.RefreshRequirements();

    private void OnUnlockClick()
    {
        // A failed price check leaves the window open and unlocks nothing.
        if (!Layout.UnlockButton.CheckPrice())
            return;

        // Unlock comes before Close, so if it throws, the window stays open.
        Unlock();
        Close();
    }
}
