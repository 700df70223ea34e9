/*
 * Lets a ScriptedPlayer play from the base to a level within two hours of game time, then checks
 * the level, the longest wait and how many raids led to building.
 */
namespace Korvane.Tests.Endurance;

public sealed class PacingTests
{
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, TestLength.Of(1, whenLong: 5))];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Ordinary_play_climbs_the_levels_with_something_to_build_after_nearly_every_raid(int seed)
    {
        var level = TestLength.Of(6, whenLong: 10);
        using var game = TestGame.AtBase(options: new() { Seed = seed });
        var player = new ScriptedPlayer(game);

        player.PlayToLevel(level, limit: TimeSpan.FromHours(2));

        // The time limit ends the play without an exception, so falling short shows up here.
        Assert.Equal(level, game.OnServer.Level);
        Assert.InRange(player.LongestWait, TimeSpan.Zero, TimeSpan.FromMinutes(10));
        // Average throws on an empty list, so a first hour without raids fails as well. With ten
        // raids, eight that led to building give 0.8 and pass.
        var firstHour = player.Raids.FindAll(raid => raid.Began < TimeSpan.FromHours(1));
        Assert.InRange(firstHour.Average(raid => raid.LedToBuilding ? 1 : 0), 0.8, 1);
    }
}
