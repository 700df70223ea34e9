namespace Korvane.Services.Network;

/// <summary>The sections of the player state with their JSON keys, in the order they are handed out.</summary>
public enum PlayerStateEvents
{
    [EnumValues("completed_tutorial_act")] CompletedTutorialAct,
    [EnumValues("player")] Player,
    [EnumValues("items")] PlayerItems,
    [EnumValues("gifts")] PlayerGifts,
    [EnumValues("special_offers")] PlayerSpecialOffers,
    [EnumValues("helicopters")] PlayerHelicopters,
    [EnumValues("map_id")] PlayerMapId,
    [EnumValues("blocks")] PlayerBlocks,
    [EnumValues("slots")] PlayerSlots,
    [EnumValues("towers")] PlayerTowers,
    [EnumValues("buildings")] PlayerBuildings,
    [EnumValues("generators")] Generators,
    [EnumValues("league_info")] League,
    [EnumValues("collectable_rewards")] CollectableRewards,
    [EnumValues("consumable_slots")] Consumables,
}
