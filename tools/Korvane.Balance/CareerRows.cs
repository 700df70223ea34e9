/*
 * Plays two groups of simulated careers and turns them into rows that set a measured value against
 * its target. One group builds throughout, while the other stops at a low player level, to show
 * that neglecting the base does not win leagues. Both are started together, and the rows come in a
 * fixed order, with the idlers awaited only where their row is due.
 */
namespace Korvane.Balance;

/// <summary>How the economy and the leagues treat a player over two months.</summary>
internal sealed class CareerRows(GameData data, Squadron squadron, int careers, ulong seed)
{
    private const int IdleBuildersLevel = 4;
    private const string LastHelicopter = "goliath";
    private const int LevelForLastHelicopter = 17;

    private static readonly (int Level, int Minutes)[] LevelsOfFirstHour = [(5, 8), (10, 60)];

    public async IAsyncEnumerable<Row> Measure()
    {
        var playing = (Builders: Play(int.MaxValue), Idlers: Play(IdleBuildersLevel));
        var builders = await playing.Builders;
        yield return Row.OfShare(
            "Raid coins that spill over the store before the base is done",
            builders.Sum(career => career.Coins.Spilt),
            builders.Sum(career => career.Coins.Won),
            under: 15);
        yield return Row.OfShare(
            "The towers' experience at which the top level comes",
            data.PlayerLevels[^1].Experience,
            builders.Average(career => career.Experience),
            least: 70);
        yield return Row.OfShare("Careers that end with an empty pad", builders, career => career.HasEmptyPads, under: 1);

        // A grown hangar beats the strongest base that a rival can have, but not for nothing.
        var raids = builders.SelectMany(career => career.RaidsInDiamond).ToList();
        yield return Row.OfShare("Diamond, won by the ordinary pilot", raids, raid => raid.Won, least: 60);
        // The share is taken of the won raids only, so lost ones do not count towards the cost of
        // winning.
        yield return Row.OfShare(
            "The raids won there that cost a helicopter", raids.FindAll(raid => raid.Won), raid => raid.Lost > 0, least: 50);

        yield return FirstPlaces("Diamond seasons in which the career comes first", builders, least: 5, under: 35);
        yield return FirstPlaces($"The same when it stops building at level {IdleBuildersLevel}", await playing.Idlers, under: 5);

        foreach (var (reached, minutes) in LevelsOfFirstHour)
        {
            // One career that never reaches the level makes MinutesTo throw, so this average
            // always covers all of them.
            var played = builders.Average(career => career.MinutesTo(reached));
            yield return new($"Minutes of play to level {reached}", $"{played:0.0}", $"{minutes} or less", played <= minutes);
        }

        // A career without the helicopter counts as int.MaxValue. A single one therefore makes the
        // maximum "never" and fails the row, even if the others had it by level 12.
        var level = builders.Max(career => career.BuiltAt.GetValueOrDefault(LastHelicopter, int.MaxValue));
        yield return new(
            $"Player level at which the last career has the {LastHelicopter}",
            level == int.MaxValue ? "never" : $"{level}",
            $"{LevelForLastHelicopter} or before",
            level <= LevelForLastHelicopter);
    }

    /// <summary>
    /// Pools the diamond seasons of all careers, so a career with more of them weighs more.
    /// </summary>
    private static Row FirstPlaces(string subject, Commander[] played, int least = 0, int? under = null) =>
        Row.OfShare(subject, [.. played.SelectMany(career => career.DiamondSeasons)], season => season.Place == 1, least, under);

    private Task<Commander[]> Play(int stopsBuildingAt)
    {
        // New dice from the same seed give both groups the same career seeds, so they differ only
        // in when they stop building. The sequence is lazy and draws as it is enumerated, so it
        // must be enumerated only once.
        var dice = new Dice(seed);
        return Commander.PlayAll(Enumerable.Range(0, careers).Select(_ => dice.Next()).Select(career =>
            new Commander(data, career) { StopsBuildingAt = stopsBuildingAt, DiamondRaids = new(squadron, career) }));
    }
}
