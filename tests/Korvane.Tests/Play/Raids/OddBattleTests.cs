using Korvane.Play.Battles;
using Korvane.Play.Systems;
using Korvane.Play.Views;
using Korvane.Play.Windows;

namespace Korvane.Tests.Play;

/// <summary>Battle data that no ordinary search gives.</summary>
public sealed class OddBattleTests
{
    [Fact]
    public void A_base_with_nothing_on_it_counts_as_destroyed()
    {
        using var game = TestGame.AtBase();

        BeginOnAnEmptyBase(game, mapId: 1);
        game.WaitForWindow<ResultsWindow>();

        Assert.Equal("100", game.BattleHud.Layout.ProgressValue.Text);
        Assert.True(game.RaidResult!.IsWin);
    }

    [Fact]
    public void An_unknown_map_stops_with_an_error_instead_of_a_loader()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("Map 99 has no scene");

        BeginOnAnEmptyBase(game, mapId: 99);

        game.WaitUntil(() => game.Shows<ErrorContentLayout>());
        game.Wait(1);
    }

    [Fact]
    public void An_unknown_reserve_helicopter_and_an_unknown_camera_target_are_passed_over()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("Helicopter with id = phantom not found");
        BattlesService.Instance.Begin(new PlayBattleLocal("kestrel_1", ["phantom", "kestrel_1"], "Bots/atoll_fortress.json"));
        game.WaitForBattle();
        game.Wait(0.5f);

        var shot = World.Game.CreateEntity();
        shot.ReplaceVirtualCameraModifier("Combat", 999, 999);
        game.Step(2);

        var camera = World.Layout.Camera.Owner.Get<CameraBrain>().LiveCamera!;
        Assert.Equal("Combat", camera.Owner.Name);
        Assert.Same(game.Flying.View<HelicopterView>()!.CameraTargetTransform, camera.LookAt);
    }

    private static void BeginOnAnEmptyBase(TestGame game, int mapId)
    {
        var raid = game.FindRaid();
        game.EditAccount(player => player.Account.Match = player.Account.Match! with { Base = new(mapId, [], []) });
        BattlesService.Instance.Begin(raid);
    }
}
