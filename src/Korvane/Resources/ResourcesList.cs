/*
 * Keeps each asset path in one constant, so that the code that loads an asset and the lists that
 * preload it use the same string. The constants are compiled into their callers, while the
 * dictionary and the lists are built from them once, when the class is initialised. Nothing here
 * loads or checks a path, so a mistyped one compiles and shows up only when something tries to
 * load it. A new constant joins no list by itself: it must also be added to the list of each scene
 * that needs it, and one path may stand in several lists or in none.
 */
namespace Korvane.Resources;

/// <summary>The fixed resource paths, and the lists of them that the scenes preload.</summary>
public static class ResourcesList
{
    /// <summary>
    /// Stands in both MetaUi and BattleUi, so taking it out of one list leaves the other scene's
    /// preload as it was.
    /// </summary>
    public const string UiCommonItemReward = "UIPrefabs/UniversalElements/ItemReward";
    /// <summary>
    /// The old folder is part of the path, so moving the prefab out of it means changing this
    /// string as well.
    /// </summary>
    public const string UiAvatar300 = "UIPrefabs/UniversalElements/old/avatar_300";
    public const string UiWindowHangarWindow = "UIPrefabs/Hangar/HangarWindow";
    /// <summary>
    /// This path and the next two, UiPerkPassiveAbilityItem and UiPerkChest, are kept out of MetaUi
    /// and make up MetaPerks instead. Code that walks MetaUi alone does not cover the ability tree.
    /// </summary>
    public const string UiPerkActiveAbilityItem = "UIPrefabs/Hangar/AbilityTree_v2/Items/ActiveAbilityItem";
    public const string UiPerkPassiveAbilityItem = "UIPrefabs/Hangar/AbilityTree_v2/Items/PassiveAbilityItem";
    public const string UiPerkChest = "UIPrefabs/Hangar/AbilityTree_v2/Chest";
    /// <summary>
    /// The normal item is listed for both the base and the battle, while the construction item
    /// below is listed only in MetaUi.
    /// </summary>
    public const string UiHelicopterNormalItem = "UIPrefabs/Hangar/HelicopterItem/HelicopterNormalItem";
    public const string UiHelicopterConstructionItem = "UIPrefabs/Hangar/HelicopterItem/HelicopterConstructionItem";

    public const string UiMailsWindow = "UIPrefabs/Mail/MailsWindow";
    public const string UiMailItem = "UIPrefabs/Mail/MailItem";
    public const string UiMailSystemMessageWindow = "UIPrefabs/Mail/MailSystemMessageWindow";
    public const string UiMailEnemyAttackWindow = "UIPrefabs/Mail/MailEnemyAttackWindow";
    public const string UiMailSeasonResultsWindow = "UIPrefabs/Mail/MailSeasonResultsWindow";

    public const string UiTasksWindow = "UIPrefabs/Tasks/TasksWindow";
    public const string UiTaskSlotItem = "UIPrefabs/Tasks/TaskSlot";

    public const string UiPrebattleWindow = "UIPrefabs/Prebattle/PrebattleWindow";
    /// <summary>
    /// The constant says League where the prefab says Leagues. The string has to follow the asset,
    /// so it cannot be worked out from the constant's name.
    /// </summary>
    public const string UiPrebattleLeagueWindow = "UIPrefabs/Prebattle/PrebattleLeaguesWindow";

    public const string UiSwitchHelicopterWindow = "UIPrefabs/SwitchHelicopter/SwitchHelicopterWindow";

    /// <summary>
    /// Listed in MetaUi and BattleUi alike, whereas the league variant below is in MetaUi only.
    /// </summary>
    public const string UiResultsWindow = "UIPrefabs/BattleResults/BattleResultsWindow";
    public const string UiBattleResultsLeagueWindow = "UIPrefabs/BattleResults/BattleResultsLeagueWindow";

    public const string UiUnlockSlotWindow = "UIPrefabs/Slot/UnlockSlotWindow";
    public const string UiUnlockBlockWindow = "UIPrefabs/Block/UnlockBlockWindow";

    public const string UiBuildingSoftProductionWindow = "UIPrefabs/BuildingInfo/BuildingSoftProductionWindow";
    public const string UiBuildingFuelProductionWindow = "UIPrefabs/BuildingInfo/BuildingFuelProductionWindow";

    public const string UiUnlockedNewHelicopterWindow = "UIPrefabs/UnlockedNewWindows/UnlockedHelicopter";
    public const string UiUnlockedNewTowerWindow = "UIPrefabs/UnlockedNewWindows/UnlockedTower";
    public const string UiUnlockedNewAbilityWindow = "UIPrefabs/UnlockedNewWindows/UnlockedAbility";

    public const string UiHelicopterInfoWindow = "UIPrefabs/HelicopterInfo/HelicopterInfoWindow";
    public const string UiHelicopterInfoAbilityPrefab = "UIPrefabs/HelicopterInfo/HelicopterInfoAbility";

    public const string UiPlayerLevelUpWindow = "UIPrefabs/PlayerLevelUp/PlayerLevelUp";

    /// <summary>
    /// The brackets are literal characters of the folder name. UiChangeAvatarWindow shares that
    /// folder, so renaming it means editing both strings together.
    /// </summary>
    public const string UiPublicProfileWindow = "UIPrefabs/PublicProfile(old)/PublicProfileWindow";
    public const string UiChangeAvatarWindow = "UIPrefabs/PublicProfile(old)/AvatarChoosing";

    public const string UiSpeedUpWindow = "UIPrefabs/SpeedUp/SpeedUpWindow";

    public const string UiLimitedOfferHelicopter = "UIPrefabs/SpecialOffers/LimitedOfferHelicopter";
    public const string UiLimitedOfferItems = "UIPrefabs/SpecialOffers/LimitedOfferItems";
    public const string UiOfferHelicopterAbility = "UIPrefabs/SpecialOffers/OfferHelicopterAbility";
    public const string UiSpecialOffersMetaButton = "UIPrefabs/SpecialOffers/btn_limited_offer_meta";

    public const string UiEnterNameWindow = "UIPrefabs/EnterName/EnterNameWindow";
    public const string UiBonusCaseWindow = "UIPrefabs/BonusCase/BonusCaseWindow";
    public const string UiTowerInfoWindow = "UIPrefabs/Tower/TowerInfoWindow";

    /// <summary>
    /// The dialogue and video windows sit in the Tutorial folder but are listed for both scenes.
    /// The portraits are separate textures, listed in DialoguesSprites.
    /// </summary>
    public const string UiDialogueWindow = "UIPrefabs/Tutorial/tutorial_dialogue_window";
    public const string UiVideoWindow = "UIPrefabs/Tutorial/VideoWindow";

    public const string UiConfirmWindow = "UIPrefabs/ConfirmWindow/ConfirmWindow";
    public const string UiCheatWindow = "UIPrefabs/Cheat/CheatWindow";
    public const string UiGameSettingsWindow = "UIPrefabs/GameSettings/GameSettingsWindow";

    public const string UiShopWindow = "UIPrefabs/Shop/ShopWindow";
    public const string UiShopTab = "UIPrefabs/Shop/ShopTab";
    /// <summary>
    /// Has no Ui prefix, like the Slot constants below, yet belongs to MetaUi with the rest of the
    /// shop.
    /// </summary>
    public const string SlotsVerticalContainerPrefab = "UIPrefabs/Shop/VerticalContainer";
    public const string UiAdditionalPurchaseWindow = "UIPrefabs/Shop/AdditionalPurchaseWindow";
    public const string UiChestInfoWindow = "UIPrefabs/Shop/ChestInfoWindow";
    public const string UiDropInfoWindow = "UIPrefabs/Shop/DropInfoWindow";
    /// <summary>
    /// A table line is a prefab of its own, so listing its window does not name it. MetaUi
    /// therefore holds both windows and both lines.
    /// </summary>
    public const string UiChestInfoTableLine = "UIPrefabs/Shop/ChestInfoWindowTableLine";
    public const string UiDropInfoTableLine = "UIPrefabs/Shop/DropInfoWindowTableLine";
    /// <summary>
    /// This and the six Slot constants after it are used twice: ProductPrefabs picks one by product
    /// type, and MetaUi preloads them. A new kind of slot needs an entry in both places.
    /// </summary>
    public const string SlotGiftPrefab = "UIPrefabs/Shop/SlotGift";
    public const string SlotChestPrefab = "UIPrefabs/Shop/SlotChest";
    public const string SlotDropPrefab = "UIPrefabs/Shop/SlotDrop";
    public const string SlotSoftPrefab = "UIPrefabs/Shop/SlotSoft";
    public const string SlotHardPrefab = "UIPrefabs/Shop/SlotHard";
    public const string SlotFuelPrefab = "UIPrefabs/Shop/SlotFuel";
    /// <summary>
    /// ProductPrefabs reaches this one through ProductVisualType.Offer, the only key there whose
    /// name differs from the end of its prefab's name.
    /// </summary>
    public const string SlotSpecialOfferPrefab = "UIPrefabs/Shop/SlotSpecialOffer";

    public const string UiLeaguesBaseDefenseWindow = "UIPrefabs/LeaguesBaseDefense/LeaguesBaseDefenseWindow";
    public const string UiLeagueSeasonResultsWindow = "UIPrefabs/LeagueSeasonResults/LeagueSeasonResultsWindow";

    public const string UiLeaguesWindow = "UIPrefabs/Leagues/LeaguesWindow";
    public const string UiLeaguePlayerMe = "UIPrefabs/Leagues/PlayerLeagueMe";
    public const string UiLeaguePlayerNotMe = "UIPrefabs/Leagues/PlayerLeagueNotMe";
    public const string UiLeaguePlayerBlankFake = "UIPrefabs/Leagues/PlayerLeagueBlankFake";
    public const string UiLeaguePlayerBlankZeroFake = "UIPrefabs/Leagues/PlayerLeagueBlankZeroFake";
    public const string UiLeagueDividerGreen = "UIPrefabs/Leagues/LeagueDividerGreen";
    public const string UiLeagueDividerRed = "UIPrefabs/Leagues/LeagueDividerRed";

    public const string UiWarningWindow = "UIPrefabs/Warning/WarningWindow";

    /// <summary>
    /// The only path from the Tooltips folder that BattleUi lists; the others there are preloaded
    /// through MetaUi alone.
    /// </summary>
    public const string UiSimpleTooltip = "UIPrefabs/Tooltips/SimpleTooltip";
    public const string UiInfoTooltip = "UIPrefabs/Tooltips/InfoTooltip";
    public const string UiAbilityTooltip = "UIPrefabs/Tooltips/AbilityTooltip";
    public const string UiAbilityTooltipValue = "UIPrefabs/Tooltips/AbilityTooltipValue";
    public const string UiTaskTooltip = "UIPrefabs/Tooltips/Task/TaskTooltip";
    public const string UiTaskTooltipValue = "UIPrefabs/Tooltips/Task/TaskTooltipValue";
    public const string UiTaskTooltipSeparator = "UIPrefabs/Tooltips/Task/TaskTooltipSeparator";
    public const string UiPrebattleResultsTooltip = "UIPrefabs/Tooltips/PrebattleResults/PrebattleResultsTooltip";
    public const string UiPrebattleResultsTooltipValue = "UIPrefabs/Tooltips/PrebattleResults/PrebattleResultsTooltipValue";
    public const string UiPrebattleResultsTooltipSeparator =
        "UIPrefabs/Tooltips/PrebattleResults/PrebattleResultsTooltipSeparator";

    /// <summary>
    /// The path ends in Prafab although the constant ends in Prefab. The string is what gets looked
    /// up, so correcting its spelling without renaming the asset would break the load. The same
    /// holds for DwellingUiHealthBarPrefab.
    /// </summary>
    public const string EnemyUiHealthBarPrefab = "UIPrefabs/BattleHUD/EnemyUiHealthBarPrafab";
    /// <summary>
    /// Listed only in BattleUi, unlike the enemy bar above, which MetaUi lists too.
    /// </summary>
    public const string DwellingUiHealthBarPrefab = "UIPrefabs/BattleHUD/DwellingUiHealthBarPrafab";
    public const string AimReadyPrefab = "UIPrefabs/BattleHUD/AimCrossReady";
    public const string AoeAimAreaPrefab = "UIPrefabs/BattleHUD/AoeAimArea";
    /// <summary>
    /// This and TargetPrefab stand in none of the lists below, so preloading from the lists does
    /// not make them ready.
    /// </summary>
    public const string AmmoPrefab = "UIPrefabs/BattleHUD/Ammo";
    public const string TargetPrefab = "UIPrefabs/BattleHUD/Target";
    public const string HitPrefab = "UIPrefabs/BattleHUD/Hit";
    public const string HitAbilityPrefab = "UIPrefabs/BattleHUD/HitAbility";
    public const string HitCriticalPrefab = "UIPrefabs/BattleHUD/HitCritical";
    /// <summary>
    /// One of the few Ui constants missing from MetaUi: only BattleUi lists it.
    /// </summary>
    public const string UiEffectItem = "UIPrefabs/BattleHUD/EffectIconItem";
    /// <summary>
    /// Neither this nor TargetTutorialPrefab is in a list, so walking BattleUi does not load the
    /// two battle tutorial prefabs.
    /// </summary>
    public const string AimingTutorialPrefab = "UIPrefabs/BattleHUD/Tutorial/AimingTutorial";
    public const string TargetTutorialPrefab = "UIPrefabs/BattleHUD/Tutorial/TargetTutorial";

    public const string UiTowerNormalItem = "UIPrefabs/MetaHud/TowerNormalItem";
    public const string UiTowerLockedItem = "UIPrefabs/MetaHud/TowerLockedItem";
    public const string UiTowerStashItem = "UIPrefabs/MetaHud/TowerStashItem";
    public const string UiNotificationItem = "UIPrefabs/MetaHud/NotificationItem";
    public const string UiGeneratorPrefab = "UIPrefabs/MetaHud/Bubbles/BubbleGenerator";
    public const string UiTimingPrefab = "UIPrefabs/MetaHud/Bubbles/BubbleTiming";
    public const string UiTimingBlockPrefab = "UIPrefabs/MetaHud/Bubbles/BubbleBlockTiming";
    /// <summary>
    /// The constant says Waiting and the prefab says Loading. UiTowerBubblePrefab differs in the
    /// same way, its prefab being BubbleBuildingName, so look for these assets by path and not by
    /// the constant's name.
    /// </summary>
    public const string UiWaitingPrefab = "UIPrefabs/MetaHud/Bubbles/BubbleLoading";
    public const string UiSlotBubblePrefab = "UIPrefabs/MetaHud/Bubbles/BubbleSlot";
    public const string UiBlockBubblePrefab = "UIPrefabs/MetaHud/Bubbles/BubbleBlock";
    public const string UiTowerBubblePrefab = "UIPrefabs/MetaHud/Bubbles/BubbleBuildingName";

    public const string UiFlyingObjectPrefab = "UIPrefabs/Effects/FlyingObject";
    public const string UiTextTooltipPrefab = "UIPrefabs/Effects/TextTooltip";

    public const string UiConsumablesWindow = "UIPrefabs/Consumables/ConsumablesWindow";
    public const string UiConsumablesItem = "UIPrefabs/Consumables/ConsumablesItem";
    public const string UiConsumable = "UIPrefabs/Consumables/Consumable";

    /// <summary>
    /// This and the three Vfx constants after it make up BattleVfx, and no other list holds them.
    /// </summary>
    public const string VfxDefaultExplosionPrefab = "Prefabs/VFX/Explosion/fx_tower_explosion_1";
    public const string VfxRepairPrefab = "Prefabs/VFX/fx_repair";
    public const string VfxAoeAttackPointPrefab = "Prefabs/VFX/fx_aoe_attack_point";
    /// <summary>
    /// The spelling missle is part of the asset's path and must stay the same on both sides.
    /// </summary>
    public const string VfxMissleTestBulletPrefab = "Prefabs/VFX/fx_missle_test_bullet";
    /// <summary>
    /// Lies under Prefabs/Towers but is preloaded through BattleUi, not through a list of prefabs.
    /// </summary>
    public const string ActivePrefab = "Prefabs/Towers/active";
    public const string FogOfWarMaskPrefab = "Prefabs/Terrains/Blocks/fow_mask";
    public const string BigChestPrefab = "Prefabs/Chests/big_chest";
    public const string SmallChestPrefab = "Prefabs/Chests/small_chest";
    public const string CaseChestPrefab = "Prefabs/Chests/case_chest";
    /// <summary>
    /// A separate asset from SmallChestPrefab, despite the near-identical path. MetaPrefabs lists
    /// both, so neither stands in for the other.
    /// </summary>
    public const string SmallChestTaskPrefab = "Prefabs/Chests/small_chest_tasks";

    /// <summary>
    /// The three FxParams constants fill the list of the same name, which belongs to neither the
    /// Meta nor the Battle group.
    /// </summary>
    public const string FxParamsFxSimple = "ScriptableObjects/Fx/fx_simple";
    public const string FxParamsFxAnimProjectile = "ScriptableObjects/Fx/fx_anim_projectile";
    public const string FxParamsFxLineProjectile = "ScriptableObjects/Fx/fx_line_projectile";
    /// <summary>
    /// The three ability settings and ExperienceSettings are in none of the lists, so code that
    /// needs them has to load them by path itself.
    /// </summary>
    public const string AoeAbilitySettings = "ScriptableObjects/Abilities/AoeAbilitySettings";
    public const string RepairAbilitySettings = "ScriptableObjects/Abilities/RepairAbilitySettings";
    public const string RocketAbilitySettings = "ScriptableObjects/Abilities/RocketAbilitySettings";
    public const string ExperienceSettings = "ScriptableObjects/Items/experience";

    /// <summary>
    /// The two portraits keep this order in DialoguesSprites: character_preview1 is at index 0 and
    /// character_preview2 at index 1.
    /// </summary>
    public const string DialogueCharacterAvatar1 = "UITextures/Tutorial/character_preview1";
    public const string DialogueCharacterAvatar2 = "UITextures/Tutorial/character_preview2";
    /// <summary>
    /// A texture and not a prefab, which is why it goes into BattleSprites despite its Ui prefix.
    /// </summary>
    public const string UiMasteryIcon = "UITextures/BattleHUD/icon_effect_mastery";

    /// <summary>
    /// Maps a product's visual type to the slot prefab that shows it, for example Fuel to
    /// UIPrefabs/Shop/SlotFuel. The indexer throws KeyNotFoundException for a type without an
    /// entry, so a new type needs a line here before it is looked up that way. The dictionary can
    /// be changed by its callers and is shared by them, so treat it as read-only.
    /// </summary>
    public static readonly Dictionary<ProductVisualType, string> ProductPrefabs = new()
    {
        [ProductVisualType.Gift] = SlotGiftPrefab,
        [ProductVisualType.Drop] = SlotDropPrefab,
        [ProductVisualType.Chest] = SlotChestPrefab,
        [ProductVisualType.Soft] = SlotSoftPrefab,
        [ProductVisualType.Hard] = SlotHardPrefab,
        [ProductVisualType.Fuel] = SlotFuelPrefab,
        [ProductVisualType.Offer] = SlotSpecialOfferPrefab,
    };

    /// <summary>
    /// Windows, items, shop slots, tooltips and bubbles for the base. Each prefab in ProductPrefabs
    /// is repeated here, because the dictionary only chooses a path and preloads nothing. Ten of
    /// these paths also occur in BattleUi, so code that joins the two lists meets duplicates.
    /// </summary>
    public static readonly IReadOnlyList<string> MetaUi =
    [
        UiCommonItemReward, UiAvatar300, UiWindowHangarWindow, UiHelicopterNormalItem, UiHelicopterConstructionItem,
        UiMailsWindow, UiMailItem, UiMailSystemMessageWindow, UiMailEnemyAttackWindow, UiMailSeasonResultsWindow,
        UiTasksWindow, UiTaskSlotItem, UiPrebattleWindow, UiPrebattleLeagueWindow, UiSwitchHelicopterWindow, UiResultsWindow,
        UiBattleResultsLeagueWindow, UiUnlockSlotWindow, UiUnlockBlockWindow, UiBuildingSoftProductionWindow,
        UiBuildingFuelProductionWindow, UiUnlockedNewHelicopterWindow, UiUnlockedNewTowerWindow, UiUnlockedNewAbilityWindow,
        UiHelicopterInfoWindow, UiHelicopterInfoAbilityPrefab, UiPlayerLevelUpWindow, UiPublicProfileWindow,
        UiChangeAvatarWindow, UiSpeedUpWindow, UiLimitedOfferHelicopter, UiLimitedOfferItems, UiOfferHelicopterAbility,
        UiSpecialOffersMetaButton, UiEnterNameWindow, UiBonusCaseWindow, UiTowerInfoWindow, UiDialogueWindow, UiVideoWindow,
        UiConfirmWindow, UiCheatWindow, UiGameSettingsWindow, UiShopWindow, UiShopTab, SlotsVerticalContainerPrefab,
        UiAdditionalPurchaseWindow, UiChestInfoWindow, UiDropInfoWindow, UiChestInfoTableLine, UiDropInfoTableLine,
        SlotGiftPrefab, SlotChestPrefab, SlotDropPrefab, SlotSoftPrefab, SlotHardPrefab, SlotFuelPrefab,
        SlotSpecialOfferPrefab, UiLeaguesBaseDefenseWindow, UiLeagueSeasonResultsWindow, UiLeaguesWindow, UiLeaguePlayerMe,
        UiLeaguePlayerNotMe, UiLeaguePlayerBlankFake, UiLeaguePlayerBlankZeroFake, UiLeagueDividerGreen, UiLeagueDividerRed,
        UiWarningWindow, UiSimpleTooltip, UiInfoTooltip, UiAbilityTooltip, UiAbilityTooltipValue, UiTaskTooltip,
        UiTaskTooltipValue, UiTaskTooltipSeparator, UiPrebattleResultsTooltip, UiPrebattleResultsTooltipValue,
        UiPrebattleResultsTooltipSeparator, EnemyUiHealthBarPrefab, UiTowerNormalItem, UiTowerLockedItem, UiTowerStashItem,
        UiNotificationItem, UiGeneratorPrefab, UiTimingPrefab, UiTimingBlockPrefab, UiWaitingPrefab, UiSlotBubblePrefab,
        UiBlockBubblePrefab, UiTowerBubblePrefab, UiFlyingObjectPrefab, UiTextTooltipPrefab, UiConsumablesWindow,
        UiConsumablesItem, UiConsumable,
    ];

    /// <summary>
    /// The ability tree's prefabs, apart from MetaUi so that they can be loaded on their own.
    /// </summary>
    public static readonly IReadOnlyList<string> MetaPerks = [UiPerkActiveAbilityItem, UiPerkPassiveAbilityItem, UiPerkChest];

    /// <summary>
    /// Empty but not null, so a loop over it simply does nothing.
    /// </summary>
    public static readonly IReadOnlyList<string> MetaSprites = [];

    /// <summary>
    /// World objects for the base, not interface prefabs: the fog mask and the four chests.
    /// </summary>
    public static readonly IReadOnlyList<string> MetaPrefabs =
    [
        FogOfWarMaskPrefab, BigChestPrefab, SmallChestPrefab, SmallChestTaskPrefab, CaseChestPrefab,
    ];

    /// <summary>
    /// A much shorter list than MetaUi. It repeats the ten interface prefabs that both scenes use,
    /// such as the confirm and results windows, and adds eight that only the battle lists, such as
    /// the aim and hit markers. Removing a shared path from MetaUi does not affect this list.
    /// </summary>
    public static readonly IReadOnlyList<string> BattleUi =
    [
        UiHelicopterNormalItem, EnemyUiHealthBarPrefab, DwellingUiHealthBarPrefab, AimReadyPrefab, AoeAimAreaPrefab,
        ActivePrefab, UiEffectItem, HitPrefab, HitAbilityPrefab, HitCriticalPrefab, UiCommonItemReward,
        UiSwitchHelicopterWindow, UiResultsWindow, UiDialogueWindow, UiConfirmWindow, UiVideoWindow, UiCheatWindow,
        UiSimpleTooltip,
    ];

    /// <summary>
    /// Textures are listed apart from prefabs, so that a loader can ask for each list with the
    /// asset type it holds.
    /// </summary>
    public static readonly IReadOnlyList<string> BattleSprites = [UiMasteryIcon];

    public static readonly IReadOnlyList<string> BattleVfx =
    [
        VfxDefaultExplosionPrefab, VfxRepairPrefab, VfxAoeAttackPointPrefab, VfxMissleTestBulletPrefab,
    ];

    public static readonly IReadOnlyList<string> FxParams =
    [
        FxParamsFxSimple, FxParamsFxAnimProjectile, FxParamsFxLineProjectile,
    ];

    /// <summary>
    /// Neither a Meta nor a Battle list, although the dialogue window that goes with it is in both.
    /// </summary>
    public static readonly IReadOnlyList<string> DialoguesSprites = [DialogueCharacterAvatar1, DialogueCharacterAvatar2];
}
