using Korvane.Meta.Windows.Shop;

namespace Korvane.Services.UserData;

/// <summary>Whether the player may build, upgrade, research or buy something.</summary>
public static class Requirements
{
    /// <summary>True when the requirement is <b>not</b> met.</summary>
    public static bool CheckPlayerLevel(int requiredLevel) => PlayerStateService.Instance.UserService.Level < requiredLevel;

    /// <summary>The text that names the first unmet requirement; null when all are met.</summary>
    public static string? CheckRequirements(RequirementParameters? parameters)
    {
        if (parameters is null)
            return null;
        if (CheckPlayerLevel(parameters.PlayerLevel))
            return LocalizationService.FormattedStringWithKey("ui_message_player_level", parameters.PlayerLevel);

        foreach (var (type, level) in parameters.BuildingRequirements)
        {
            if (PlayerStateService.Instance.UserBuildingsService.BuildingForType(type)?.GetStaticData() is not { } building)
                return "Logic error!";
            if ((building.LevelingParameters?.Level ?? 0) < level)
                return LocalizationService.FormattedStringWithKey("ui_message_building", building.VisualParameters?.Name, level);
        }

        return null;
    }

    public static bool CheckCost(CostParameters cost) => CanPay(cost.Items);

    public static bool CheckCost(NewCostParameters cost) => CanPay(cost.Items);

    public static bool CheckItem(string? itemId, int amount) => CheckItem(UserItemsService.Instance.ItemForType(itemId), amount);

    /// <summary>Of no item the player holds none.</summary>
    public static bool CheckItem(UserItem? item, int amount) => (item?.Value ?? 0) >= amount;

    /// <summary>Opens the window that offers what the player lacks.</summary>
    public static void ShowResourceMessage(UserItem? item, int lacking) =>
        WindowsService.Instance.ShowWindow<AdditionalPurchaseWindow>(WindowShowType.Default).Init(item, lacking);

    private static bool CanPay(List<ItemCost> items) => items.TrueForAll(item => CheckItem(item.ItemId, item.Cost));
}
