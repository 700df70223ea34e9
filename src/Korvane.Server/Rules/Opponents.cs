namespace Korvane.Server.Rules;

/// <summary>Makes up the bases that the player raids, and their owners.</summary>
internal sealed class Opponents(Player player)
{
    private GameData Data => player.Data;

    private Dice Dice => player.Dice;

    public Match Find(int difficulty)
    {
        var scale = Data.Opponents.Difficulties[Data.Difficulties.Requested(difficulty).Difficulty];
        var level = LevelAt(scale);
        var layout = MakeBase(level, scale, Dice, player.Account.RaidedMapId);
        return Propose(new(RaidKind.Ordinary, difficulty, Owner(Dice.Pick(Data.Opponents.Names), level, layout), layout));
    }

    public Match FindBot(string botId)
    {
        Refusal.Unless(player.Tutorial.IsRunning, "Bots are raided in the tutorial only.");
        var layout = Data.Bots.Requested(botId).Base;
        var owner = Owner(Data.Text("server_bot_name"), player.Level, layout) with { AvatarId = GameData.BotAvatar };
        return Propose(new(RaidKind.Tutorial, Data.MiddleDifficulty.Difficulty, owner, layout));
    }

    /// <summary>One of the player's league rivals, if possible on another island than the raid before.</summary>
    public Match FindRival() => Propose(
        Dice.Shuffle(player.League.Season.Rivals)
            .Select(rival => Meet(rival.Profile))
            .MaxBy(match => match.Base.MapId != player.Account.RaidedMapId)!);

    /// <summary>A rival of the season as it is now, since all keep up with the player.</summary>
    public Match Meet(Profile rival)
    {
        var (level, layout) = HomeOf(rival.Id, player.League.Rank);
        var owner = rival with { Level = level, Defence = DefenceOf(layout) };
        return new(RaidKind.League, Data.MiddleDifficulty.Difficulty, owner, layout);
    }

    public IEnumerable<Profile> MakeRivals(int count, int leagueRank)
    {
        foreach (var name in Dice.Shuffle(Data.Opponents.Names).Take(count))
        {
            var id = Dice.NewId();
            var (level, layout) = HomeOf(id, leagueRank);
            yield return Owner(name, level, layout) with { Id = id };
        }
    }

    /// <summary>The highest level of the unit's type that a player of this level may own.</summary>
    private static string BestAt(int level, UnitRecord unit, Catalogue<string, UnitRecord> records) =>
        (records.Where(r => r.Type == unit.Type && r.Requirements.PlayerLevel <= level).MaxBy(r => r.Leveling.Level) ?? unit).Id;

    private Match Propose(Match match) => player.Account.Match = match;

    private int LevelAt(OpponentScale scale, int difference = 0) =>
        Math.Clamp(player.Level + scale.LevelOffset + difference, scale.LeastLevel, Data.PlayerLevels.Count);

    private int DefenceOf(BaseLayout layout) => layout.Towers.Sum(tower => Data.Towers[tower.Id].Leveling.Power);

    private Profile Owner(string name, int level, BaseLayout layout)
    {
        var attack = (int)(Forecast.TargetPower(Data.Static, level) * (0.9 + 0.2 * Dice.Fraction()));
        var experience = Data.PlayerLevels[level - 1].Experience;
        return new(Dice.NewId(), name, Dice.Pick(Data.Avatars), level, experience, attack, DefenceOf(layout));
    }

    /// <summary>Follows from the rival's id, so that the league's table names the very base that a search finds.</summary>
    private (int Level, BaseLayout Base) HomeOf(string rivalId, int leagueRank)
    {
        var scale = Data.Opponents.Leagues[leagueRank];
        var dice = new Dice(Convert.ToUInt64(rivalId, 16));
        var level = LevelAt(scale, dice.Between(-1, 1));
        return (level, MakeBase(level, scale, dice));
    }

    /// <summary>
    /// A raid starts at the first defended block and flies over all later ones, so a small base fills the last blocks. Once
    /// every slot has a tower, each further one takes the place of a weaker kind.
    /// </summary>
    private BaseLayout MakeBase(int level, OpponentScale scale, Dice dice, int? exceptMapId = null)
    {
        var model = dice.Pick(
            [.. Data.Opponents.Layouts.Select(id => Data.Bots[id].Base).Where(bot => bot.MapId != exceptMapId)]);
        var count = scale.Towers + (int)(scale.TowersPerLevel * (level - 1));
        var slots = dice.Shuffle(model.Towers.Select(tower => Data.Slots[tower.SlotId]))
            .OrderByDescending(slot => slot.BlockId)
            .Take(count)
            .ToList();

        // Opponents like each kind as much as they may build of it, so the strongest kinds are rare in a small base.
        var known = Data.Towers.Where(t => t.Construction is not null && t.Requirements.PlayerLevel <= level).ToList();
        var built = new SortedDictionary<int, UnitRecord>();
        for (var turn = 0; turn < count; turn++)
        {
            var slot = slots[turn % slots.Count];
            var fitting = known.FindAll(slot.Takes);
            if (fitting.Count == 0)
                continue;

            var tower = dice.Pick(fitting, tower => tower.Construction!.BuildLimit);
            if (!built.TryGetValue(slot.Id, out var present) || tower.Leveling.Power > present.Leveling.Power)
                built[slot.Id] = tower;
        }

        var towers = built.Select(tower => new Placement(BestAt(level, tower.Value, Data.Towers), tower.Key));
        var buildings = model.Buildings.Select(b => b with { Id = BestAt(level, Data.Buildings[b.Id], Data.Buildings) });
        return new(model.MapId, [.. buildings], [.. towers]);
    }
}
