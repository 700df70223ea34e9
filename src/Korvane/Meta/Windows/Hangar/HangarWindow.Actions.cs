/*
 * Answers the hangar's buttons, perk slots and chests with server requests or other windows.
 * Levelling up and unlocking hand their follow-up to BlockUntilSuccess, while PerkChestClick
 * blocks by hand because it needs the response, which BlockUntilSuccess discards. Windows about
 * the selected helicopter and the rewards of a chest open through Preview.LendTo; the shop opens
 * directly with WindowShowType.HidePreview.
 */
using Korvane.Meta.Windows.LevelUp;
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Shop;

namespace Korvane.Meta.Windows.Hangar;

// What the buttons do. An answer's player state is applied before its callback, so by then the selected card is the new one.
public partial class HangarWindow
{
    /// <summary>Shows the loader and disables the button. A failure leaves both to the common error handling.</summary>
    protected static ResultCallback BlockUntilSuccess(Button button, Action succeeded)
    {
        LoaderRequest.Show();
        button.Interactable = false;
        return Answers.OnSuccess(_ =>
        {
            LoaderRequest.Hide();
            button.Interactable = true;
            succeeded();
        });
    }

    protected virtual void OnBackClick() => Close();

    protected virtual void OnLevelUpClick()
    {
        if (!Layout.LevelUpHelicopterButton.CheckPrice())
            return;

        // Read before the request, because in the callback SelectedOwned already has the new level
        // and would give the price of the next one. Without an owned selection or a cost the list
        // is empty.
        List<ItemCost> cost = [.. SelectedOwned?.GetStaticData().UpgradingParameters?.CostParameters?.Items ?? []];
        NetworkService.Instance.UpgradeHelicopter(Helicopter?.Id, BlockUntilSuccess(Layout.LevelUpHelicopterButton.Button, () =>
        {
            UserTasksService.Instance.UpdateTasks();
            SoundsService.PlaySound(SoundsService.SoundsLayout.LevelUpHelicopter);
            // Helicopter is read again here, so the event pairs the id of the new level with the
            // price paid to reach it.
            if (Helicopter is { } upgraded)
                StatisticEvents.HelicopterUpgraded(upgraded.Id, cost);
        }));
    }

    protected virtual void OnUnlockClick() =>
        NetworkService.Instance.CreateHelicopter(Helicopter?.Id, BlockUntilSuccess(Layout.UnlockHelicopterButton, () =>
        {
            if (Helicopter is not { } unlocked)
                return;

            OpenForSelected<UnlockedNewHelicopterWindow>();
            StatisticEvents.HelicopterUnlocked(unlocked.Id);
        }));

    protected virtual void UserPerkSlotClick(PerkSlotView slot, UserHelicopterPerkSlot userSlot) => AbilityPopupView.Show(slot);

    protected void OpenForSelected<TWindow>() where TWindow : WindowView, new() =>
        Preview.LendTo(() => WindowsService.Instance.ShowWindow<TWindow>(WindowShowType.Default, Helicopter?.Id));

    private void StaticPerkSlotClick(PerkSlotView slot, PerkSlotParameters staticSlot) => AbilityPopupView.ShowLock(slot);

    private void OnInfoClick() => OpenForSelected<HelicopterInfoWindow>();

    private void ToShopClick()
    {
        // Null when no unbuilt helicopter lacks anything, and then the click does nothing.
        // RefreshUnlock shows the button only while this same card is selected, so the shop opens
        // at the blueprint that card needs.
        if (_firstNotConstructible?.GetCostItem() is { } blueprint)
            WindowsService.Instance.ShowWindow<ShopWindow>(WindowShowType.HidePreview).SelectProductForItem(blueprint.Type, true);
    }

    private void PerkChestClick(PerkChestView chestView)
    {
        if (chestView.Chest is not { } chest)
            return;

        LoaderRequest.Show();
        chestView.Layout.Button.Interactable = false;
        chest.Collect(response =>
        {
            LoaderRequest.Hide();
            chestView.Layout.Button.Interactable = true;
            var rewards = CollectableRewardParameters.Parse(response.DataAsJson);
            Preview.LendTo(() =>
            {
                var window = BonusCaseWindow.Open(SkipType.case_drop_tree);
                window.Show(rewards, ResourcesList.SmallChestPrefab);
                return window;
            });
            StatisticEvents.CaseOpened(rewards, chest.GetStaticData().DropId);
        });
    }
}
