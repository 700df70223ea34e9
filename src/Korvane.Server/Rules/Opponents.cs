namespace Korvane.Server.Rules;

/// <summary>Makes up the bases that the player raids, and their owners.</summary>
internal sealed class Opponents(Player player)
{
    private GameData Data => player.Data;

    private Dice Dice => player.Dice;

    public Match Find(int difficulty)
    {
        var scale = ScaleOf(Data.Difficulties.Requested(difficulty));
        var level = LevelAt(scale);
        var layout = MakeBase(level, scale);
        return Propose(new(RaidKind.Ordinary, difficulty, Owner(Dice.Pick(Data.Opponents.Names), level, layout), layout));
    }

    public Match FindBot(string botId)
    {
        Refusal.Unless(player.Tutorial.IsRunning, "Bots are raided in the tutorial only.");
        var layout = Data.Bots.Requested(botId).Base;
        var owner = Owner(Data.Text("server_bot_name"), player.Level, layout) with { AvatarId = GameData.BotAvatar };
        return Propose(new(RaidKind.Tutorial, Data.MiddleDifficulty.Difficulty, owner, layout));
    }

    /// <summary>One of the player's league rivals. The base keeps up with the player over the season.</summary>
    public Match FindRival()
    {
        var rival = Dice.Pick(player.League.Season.Rivals).Profile;
        var scale = ScaleOf(Data.MiddleDifficulty);
        var level = Math.Max(LevelAt(scale), player.League.LeastRivalLevel);
        var layout = MakeBase(level, scale);
        var owner = rival with { Level = level, Defence = DefenceOf(layout) };
        return Propose(new(RaidKind.League, Data.MiddleDifficulty.Difficulty, owner, layout));
    }

    public IEnumerable<Profile> MakeRivals(int count, int leastLevel)
    {
        var scale = ScaleOf(Data.MiddleDifficulty);
        foreach (var name in Dice.Shuffle(Data.Opponents.Names).Take(count))
        {
            var level = Math.Clamp(LevelAt(scale) + Dice.Between(-1, 1), leastLevel, Data.PlayerLevels.Count);
            yield return Owner(name, level, MakeBase(level, scale));
        }
    }

    /// <summary>The highest level of the unit's type that a player of this level may own.</summary>
    private static string BestAt(int level, UnitRecord unit, Catalogue<string, UnitRecord> records) =>
        (records.Where(r => r.Type == unit.Type && r.Requirements.PlayerLevel <= level).MaxBy(r => r.Leveling.Level) ?? unit).Id;

    private Match Propose(Match match) => player.Account.Match = match;

    private OpponentScale ScaleOf(DifficultyRecord difficulty) => Data.Opponents.Difficulties[difficulty.Difficulty];

    private int LevelAt(OpponentScale scale) => Math.Clamp(player.Level + scale.LevelOffset, 1, Data.PlayerLevels.Count);

    private int DefenceOf(BaseLayout layout) => layout.Towers.Sum(tower => Data.Towers[tower.Id].Leveling.Power);

    private Profile Owner(string name, int level, BaseLayout layout)
    {
        var attack = (int)(Forecast.TargetPower(Data.Static, level) * (0.9 + 0.2 * Dice.Fraction()));
        var experience = Data.PlayerLevels[level - 1].Experience;
        return new(Dice.NewId(), name, Dice.Pick(Data.Avatars), level, experience, attack, DefenceOf(layout));
    }

    /// <summary>
    /// A raid starts at the first defended block and flies over all later ones, so a small base fills the last blocks.
    /// It never lies on the island of the raid before.
    /// </summary>
    private BaseLayout MakeBase(int level, OpponentScale scale)
    {
        var model = Dice.Pick(
            [.. Data.Opponents.Layouts.Select(id => Data.Bots[id].Base).Where(bot => bot.MapId != player.Account.RaidedMapId)]);
        var count = scale.Towers + (int)(scale.TowersPerLevel * (level - 1));
        var slots = Dice.Shuffle(model.Towers.Select(tower => Data.Slots[tower.SlotId]))
            .OrderByDescending(slot => slot.BlockId)
            .Take(count)
            .OrderBy(slot => slot.Id);

        var known = Data.Towers.Where(t => t.Construction is not null && t.Requirements.PlayerLevel <= level).ToList();
        List<Placement> towers = [];
        foreach (var slot in slots)
        {
            if (known.FindAll(slot.Takes) is { Count: > 0 } fitting)
                towers.Add(new(BestAt(level, Dice.Pick(fitting), Data.Towers), slot.Id));
        }

        var buildings = model.Buildings.Select(b => b with { Id = BestAt(level, Data.Buildings[b.Id], Data.Buildings) });
        return new(model.MapId, [.. buildings], towers);
    }
}
