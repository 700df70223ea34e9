/*
 * Pairs a helicopter id, which stays empty, with an ability that stays null, as neither has a
 * setter.
 */
namespace Korvane.Services.UserData;

public sealed class UserHelicopterPerkSlot
{
    public string HelicopterId { get; } = "";
    public PerkSlotLevelParameters? CurrentAbility { get; }
}
