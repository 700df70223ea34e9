/*
 * Creates and resets accounts, turns experience into levels and level rewards, and checks level
 * and building requirements. Begin builds a temporary player around a blank account and lets
 * StartOver furnish it. Level changes made here go through SetExperience, which CatchUp and
 * ReachLevel call with the experience that a level asks for. State lives in the player's account,
 * which StartOver replaces as a whole.
 */
using System.Text.RegularExpressions;

namespace Korvane.Server.Rules;

/// <summary>Who the player is: the start of the account, the profile and the level.</summary>
internal sealed partial class Career(Player player)
{
    /// <summary>
    /// Read through the player on each use, so that it follows the new account after StartOver.
    /// </summary>
    private Account Account => player.Account;

    public Profile Profile => new(
        Account.Id,
        Account.Name,
        Account.AvatarId,
        player.Level,
        Account.Experience,
        player.Hangar.BestPower,
        player.Base.Defence);

    public static Account Begin(GameData data, Dice dice, int now, bool inTutorial)
    {
        // This blank account only carries the id and dice; StartOver puts a second one in its
        // place, so the account has to be read from the player afterwards.
        var player = new Player(Blank(data, dice.NewId(), dice, now), data, now) { StartsInTutorial = inTutorial };
        player.Career.StartOver(inTutorial);
        return player.Account;
    }

    /// <summary>Forgets everything but the player's id.</summary>
    public void StartOver(bool inTutorial)
    {
        var start = player.Data.Start;
        // The old id and dice are read before the assignment, and the gifts below have to come
        // after it to land in the new account.
        player.Account = Blank(player.Data, Account.Id, Account.Dice, player.Now);
        player.Wallet.Add(start.Items);
        player.Base.Furnish(start.Blocks, start.Slots, start.Buildings, start.Towers);
        player.Tutorial.BeginAct();
        if (!inTutorial)
            player.Tutorial.Skip();
    }

    /// <summary>A level is kept when the data come to ask more experience for it.</summary>
    public void CatchUp()
    {
        // Without an earned level on record, the last rewarded level stands in for it.
        var earned = Account.EarnedLevel ?? Account.RewardedLevel;
        if (player.Level < earned)
            ReachLevel(earned);
    }

    public void Rename(string name) => Account.Name = ValidName().IsMatch(name)
        ? name
        : throw Refusal.Malformed("A name is 3 to 64 letters, digits, hyphens or underscores.");

    public void ChooseAvatar(string avatarId) =>
        Account.AvatarId = player.Data.Avatars.Contains(avatarId) ? avatarId : throw Refusal.Unknown("avatar", avatarId);

    public void SetExperience(int experience)
    {
        Account.Experience = experience;
        Account.EarnedLevel = player.Level;
        // With rewards given up to level 1 and level 3 reached, entries 1 and 2 of the list
        // (levels 2 and 3) are paid and the mark ends at 3. Experience set lower later does not
        // pay them again.
        while (Account.RewardedLevel < player.Level)
        {
            var reached = player.Data.PlayerLevels[Account.RewardedLevel++];
            foreach (var (itemId, count) in reached.Rewards?.Items ?? [])
                player.Wallet.Add(itemId, count);
        }
    }

    public void ReachLevel(int level) => SetExperience(player.Data.PlayerLevels[level - 1].Experience);

    /// <summary>
    /// One building of the type at the needed level or above is enough; an empty list of buildings
    /// asks only for the player level.
    /// </summary>
    public bool Meets(Requirements requirements) =>
        player.Level >= requirements.PlayerLevel && requirements.Buildings.All(needed => Account.Buildings
            .Select(building => player.Data.Buildings[building.RecordId])
            .Any(record => record.Type == needed.Type && record.Leveling.Level >= needed.Level));

    public Profile ProfileOf(string playerId)
    {
        // Only the player, the season's rivals and the opponents of the current match and raid can
        // be looked up; absent ones are null and match no id.
        var rivals = Account.League?.Season.Rivals.Select(rival => player.Opponents.Meet(rival.Profile).Opponent) ?? [];
        Profile?[] known = [Profile, .. rivals, Account.Match?.Opponent, Account.Raid?.Match.Opponent];
        return known.FirstOrDefault(profile => profile?.Id == playerId) ?? throw Refusal.Unknown("player", playerId);
    }

    private static Account Blank(GameData data, string id, Dice dice, int now) => new()
    {
        Id = id,
        Dice = dice,
        CreatedAt = now,
        Name = $"{data.Text("server_default_name")}-{dice.Between(100, 999)}",
        AvatarId = data.Start.AvatarId,
        MapId = data.Start.MapId,
    };

    [GeneratedRegex(@"\A[\p{L}0-9_-]{3,64}\z")]
    private static partial Regex ValidName();
}
