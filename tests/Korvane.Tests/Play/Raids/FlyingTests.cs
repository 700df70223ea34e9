using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Systems;

namespace Korvane.Tests.Play;

/// <summary>The maps, the cameras and the numbers together: what a pilot can and cannot win.</summary>
public sealed class FlyingTests
{
    // Each helicopter flies in an ordinary window and in one of another shape.
    [Theory]
    [InlineData("kestrel", 1280, 720, 30)]
    [InlineData("kestrel", 640, 1080, 60)]
    [InlineData("wasp", 1280, 720, 30)]
    [InlineData("wasp", 1080, 1920, 60)]
    [InlineData("mantis", 1280, 720, 30)]
    [InlineData("mantis", 1024, 768, 60)]
    [InlineData("salamander", 1280, 720, 30)]
    [InlineData("salamander", 3440, 1440, 60)]
    [InlineData("goliath", 1280, 720, 30)]
    [InlineData("goliath", 640, 1080, 60)]
    public void One_helicopter_wins_an_easy_raid_on_each_map_in_a_row(string helicopter, int width, int height, int frameRate)
    {
        using var game = TestGame.AtBase(AccountSeeds.MakeVeteran, new() { ScreenSize = (width, height), FrameRate = frameRate });

        for (var map = 1; map <= 3; map++)
        {
            game.StartRaid(helicopter, difficulty: 0, map);
            var lastBlock = game.Enemies.Max(enemy => enemy.enemy.BlockId);
            game.FlySortie();

            // The base falls with its last building, beside which towers may still stand.
            Assert.True(game.RaidResult?.IsWin, $"The raid on map {map} was not won.");
            Assert.DoesNotContain(game.Enemies, enemy => !enemy.isDwelling && enemy.enemy.BlockId != lastBlock);
            game.LeaveResults();
        }
    }

    [Fact]
    public void A_flight_under_fire_stands_still_while_the_player_is_in_another_window()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var full = game.Flying.structureCurrent.Value;
        game.WaitUntil(() => game.Flying.structureCurrent.Value < full);

        // Whatever was about to hit does so.
        game.Runtime.SetFocus(false);
        game.Step(3);
        var left = game.Flying.structureCurrent.Value;
        game.Wait(60);
        Assert.Equal(left, game.Flying.structureCurrent.Value);

        game.Runtime.SetFocus(true);
        game.WaitUntil(() => game.Flying.structureCurrent.Value < left);
    }

    [Fact]
    public void Both_sides_fire_as_much_at_every_frame_rate()
    {
        var (player, enemies) = Fight(frameRate: 120);
        var (slowPlayer, slowEnemies) = Fight(frameRate: 15);

        Assert.InRange(slowPlayer / player, 0.95f, 1.05f);
        Assert.InRange(slowEnemies / enemies, 0.95f, 1.05f);
    }

    // An enemy that is off the screen or under the HUD would hold the helicopter until the time-out.
    [Theory]
    [InlineData("atoll_fortress")]
    [InlineData("gannet_sound_fortress")]
    [InlineData("cinder_key_fortress")]
    public void On_a_narrow_screen_every_enemy_of_a_full_base_is_in_clear_view_and_can_be_shot(string bot)
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), new() { ScreenSize = (960, 720) });
        BattlesService.Instance.Begin(new PlayBattleLocal("kestrel_6", ["kestrel_6"], $"Bots/{bot}.json"));
        game.WaitForBattle();
        game.Flying.Hardened().ReplaceDamage(500);
        game.Pilot = new() { ShootsDwellings = true, UsesAbilities = false };
        var clearView = Rect.Between(Screen.Size * new Vector2(0.05f, 0.25f), Screen.Size * new Vector2(0.95f, 0.85f));

        foreach (var block in game.Enemies.GroupBy(enemy => enemy.enemy.BlockId).OrderBy(block => block.Key))
        {
            game.Pilot.LetGo();
            game.Flying.isHelicopterCanAttack = false;
            game.WaitUntil(() =>
                game.Flying.isHelicopterStop && World.IsBlockActive(block.Key) && block.All(enemy => enemy.isEnemyActivated));
            game.Wait(2);
            Assert.DoesNotContain(block.Select(enemy => game.CentreOf(enemy)), point => !clearView.Contains(point));

            game.Flying.isHelicopterCanAttack = true;
            game.FlyUntil(() => !game.Enemies.Exists(enemy => enemy.enemy.BlockId == block.Key), seconds: 30);
        }

        Assert.True(World.Player.isEnemyBaseDestroyed);
    }

    /// <summary>The damage that each side sends the other within half a minute over the first block of a full base.</summary>
    private static (float Player, float Enemies) Fight(int frameRate)
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), new() { FrameRate = frameRate });
        BattlesService.Instance.Begin(new PlayBattleLocal("salamander_6", ["salamander_6"], "Bots/atoll_fortress.json"));
        game.WaitForBattle();
        game.Enemies.ForEach(enemy => enemy.Hardened());
        game.Pilot = new() { UsesAbilities = false };

        // Perks and abilities together make the gun fire more often than a slow computer draws.
        game.Flying.Hardened().ReplaceRateOfFire(20);
        game.FlyUntil(() => game.Flying.isHelicopterStop);
        game.Fly(3);

        var sent = new Dictionary<WhoShot, float> { [WhoShot.Player] = 0, [WhoShot.Enemy] = 0 };
        World.Group(GameMatcher.BulletCreate).Added +=
            (request, _) => sent[request.bulletCreate.WhoShot] += request.bulletCreate.Damage;
        game.Fly(30);
        return (sent[WhoShot.Player], sent[WhoShot.Enemy]);
    }
}
