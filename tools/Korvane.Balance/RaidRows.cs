namespace Korvane.Balance;

/// <summary>
/// How the two pilots fare. Rates are pooled over four player levels and every island, with each helicopter flying first
/// that a career favouring it owns on reaching that level. The last rows leave the favourites out: there the strongest
/// helicopter of ordinary careers flies first.
/// </summary>
/// <param name="raids">The least number of raids for each pilot and difficulty.</param>
internal sealed class RaidRows(GameData data, Squadron squadron, int raids, ulong seed)
{
    private const int Easy = 0;
    private const int Normal = 1;
    private const int Hard = 2;
    private const int MostHullLeft = 80;
    private const int OrdinaryCareers = 4;

    private static readonly int[] Levels = [5, 10, 15, 20];
    private static readonly int[] LateLevels = [15, 20];

    private readonly int[] _islands = [.. data.Opponents.Layouts.Select(id => data.Bots[id].Base.MapId)];
    private readonly Dice _dice = new(seed);

    public async IAsyncEnumerable<Row> Measure()
    {
        var hangars = await Hangars();
        yield return Won("Easy, won by the poor pilot", await Fly(hangars, Flier.Poor, Easy, raids), least: 95);
        yield return Won("Normal, won by the ordinary pilot", await Fly(hangars, Flier.Ordinary, Normal, raids), least: 95);
        yield return Won("Normal, won by the poor pilot", await Fly(hangars, Flier.Poor, Normal, raids), least: 65, under: 95);

        var hard = await Fly(hangars, Flier.Ordinary, Hard, raids);
        yield return Won("Hard, won by the ordinary pilot", hard, least: 65, under: 90);
        yield return Won("Hard, won by the poor pilot", await Fly(hangars, Flier.Poor, Hard, raids), under: 60);
        yield return Row.OfShare("Hard, the ordinary pilot sends a second helicopter", hard, raid => raid.Sent > 1, least: 20);

        // No helicopter may be worse than one that comes earlier.
        var best = 0.0;
        foreach (var hangar in hangars.Where(hangar => hangar.Player.Level == Levels[^1]))
        {
            var subject = $"Hard at level {Levels[^1]}, the ordinary pilot's hull left: {hangar.Type}";
            var (row, hull) = HullLeft(subject, await Fly([hangar], Flier.Ordinary, Hard, raids / 4), best, MostHullLeft);
            yield return row;
            best = Math.Max(best, hull);
        }

        var strongest = await StrongestOfOrdinaryCareers();
        foreach (var level in LateLevels)
        {
            var subject = $"Strongest first, Hard at level {level}";
            var then = strongest.FindAll(hangar => hangar.Player.Level == level);
            var (ordinary, poor) =
                (await Fly(then, Flier.Ordinary, Hard, raids / 4), await Fly(then, Flier.Poor, Hard, raids / 4));
            yield return HullLeft($"{subject}: ordinary pilot's hull left", ordinary, 20, 55).Row;
            yield return Row.OfShare($"{subject}: poor pilot sends a second", poor, raid => raid.Sent > 1, least: 50);
        }
    }

    private static Row Won(string subject, Outcome[] outcomes, int least = 0, int? under = null) =>
        Row.OfShare(subject, outcomes, raid => raid.Won, least, under);

    private static (Row Row, double Hull) HullLeft(string subject, Outcome[] outcomes, double least, double most)
    {
        var hull = 100 * outcomes.Average(raid => raid.Hull);
        return (new(subject, $"{hull:0.0}%", $"{least:0} to {most}%", least <= hull && hull <= most), hull);
    }

    private static Match Search(Player player, int difficulty, int island)
    {
        player.Account.RaidedMapId = null;
        while (true)
        {
            if (player.Opponents.Find(difficulty) is var match && match.Base.MapId == island)
                return match;
        }
    }

    private async Task<List<FirstChoice>> Hangars()
    {
        var types = data.Helicopters.Select(record => record.Type).Distinct();
        var careers = await Commander.PlayAll(types.Select(type => new Commander(data, seed) { Favourite = type }), Levels[^1]);
        return
        [
            .. from career in careers
               from player in Levels.Select(career.ArrivalAt)
               let helicopter = player.Hangar.OfType(career.Favourite ?? "")
               where helicopter is not null
               select new FirstChoice(player, helicopter),
        ];
    }

    private async Task<List<FirstChoice>> StrongestOfOrdinaryCareers()
    {
        var ordinary = Enumerable.Range(0, OrdinaryCareers).Select(_ => new Commander(data, _dice.Next()));
        return
        [
            .. from career in await Commander.PlayAll(ordinary, LateLevels[^1])
               from player in LateLevels.Select(career.ArrivalAt)
               select new FirstChoice(player, player.Account.Helicopters.MaxBy(player.Hangar.PowerOf)!),
        ];
    }

    /// <summary>Flies each hangar over each island equally often, and at least so many raids in all.</summary>
    private Task<Outcome[]> Fly(List<FirstChoice> hangars, Flier flier, int difficulty, int least) => squadron.FlyAll(
        from round in Enumerable.Range(0, (int)Math.Ceiling((double)least / (hangars.Count * _islands.Length)))
        from hangar in hangars
        from island in _islands
        select Sortie.Of(flier, hangar.Player, hangar.Helicopter, Search(hangar.Player, difficulty, island), (int)_dice.Next()));

    /// <summary>A player's hangar, and the helicopter of it that flies first.</summary>
    private sealed record FirstChoice(Player Player, Helicopter Helicopter)
    {
        public string Type => Player.Hangar.RecordOf(Helicopter).Type;
    }
}
