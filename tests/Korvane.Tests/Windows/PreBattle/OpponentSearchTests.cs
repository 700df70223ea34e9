/*
 * Follows the search for an opponent from the attack button to the raid, with the server's answer
 * held back, refused or lacking its usual settings. The overlay rolls faces until a match arrives,
 * then shows the opponent before the battle is created. The tests read the overlay in those stages
 * and compare it with the match on the server. The last test deals from AvatarBag alone, without a
 * game.
 */
using Korvane.Content.SettingsAssets;
using Korvane.Play.Battles;

namespace Korvane.Tests.Windows;

public sealed class OpponentSearchTests
{
    /// <summary>The mean of the two rates. The server scales an opponent's defence by it, which the overlay undoes.</summary>
    private const int DefenceRate = 2;

    [Fact]
    public void The_faces_roll_until_the_server_answers_and_then_its_opponent_is_shown_and_attacked()
    {
        using var game = TestGame.AtBase();
        var overlay = game.Ui.LoaderOpponentSearchLayout;
        HashSet<Sprite?> faces = [];
        game.OpenPreBattle();
        // While the request is held the search cannot end, so the 200 frames see nothing but
        // rolling faces. Leaving the block lets the answer through.
        using (HttpTraffic.Hold(request => request.Url.EndsWith("/match-candidate")))
        {
            game.TapAttack();
            for (var frame = 0; frame < 200; frame++, game.Step())
                faces.Add(overlay.AvatarChanged.Sprite);
            // The set keeps distinct sprites, so equal counts mean that every avatar came up.
            Assert.Equal((AvatarService.Instance.Avatars.Count, null), (faces.Count, BattlesService.Instance.CurrentBattle));
            Assert.Equal((true, false), (overlay.FindSound.Active, overlay.Avatar.IsRunning));
        }

        game.WaitUntil(() => overlay.Avatar.IsRunning);
        var opponent = game.OnServer.Account.Match!.Opponent;
        Assert.Equal(
            (opponent.Name, $"{opponent.Level}", $"{opponent.Defence}", AvatarAssets.Face(opponent.AvatarId)),
            (overlay.NickNameValue[0].Text, overlay.LevelValue.Text, overlay.DefenceValue.Text, overlay.Avatar.Sprite));
        Assert.Equal((false, null), (overlay.FindSound.Active, BattlesService.Instance.CurrentBattle));

        game.WaitForRaid();
        var battle = BattlesService.Instance.CurrentBattle;
        // The overlay showed the plain defence, while the battle uses the scaled one: a shown 100
        // is fought as 200.
        Assert.Equal((opponent.Id, opponent.Defence * DefenceRate), (battle?.EnemyId, battle?.EnemyDefence));
    }

    [Fact]
    public void A_refused_start_restarts_to_a_base_that_the_overlay_does_not_cover()
    {
        using var game = TestGame.AtBase();
        game.ExpectError("fuel");
        game.OpenPreBattle();
        game.TapAttack();
        // The fuel goes after the tap, so the client still lets the attack begin and it is the
        // server that refuses it.
        game.EditAccount(player => player.Wallet["fuel"] = 0);

        game.WaitUntil(() => GameApplication.HasShowErrorShow);
        game.Tap(game.Ui.ErrorLayout.RestartButton);
        game.WaitForBase();

        Assert.False(game.Ui.LoaderOpponentSearchLayout.Owner.Active);
        game.OpenPreBattle();
    }

    [Fact]
    public void A_search_survives_parameters_without_avatars_or_defence_rates()
    {
        using var game = TestGame.AtBase();
        var overlay = game.Ui.LoaderOpponentSearchLayout;
        var face = overlay.Avatar.Sprite;
        game.OpenPreBattle();
        game.Configure(ConfigEvents.Avatars, "[]");
        game.Configure(ConfigEvents.StaticParameters, "{}");

        game.TapAttack();
        game.WaitUntil(() => overlay.Avatar.IsRunning);

        // Without rates the overlay cannot undo the scaling, so it shows the doubled defence, and
        // without avatars it keeps the face it had.
        Assert.Equal($"{game.OnServer.Account.Match?.Opponent.Defence * DefenceRate}", overlay.DefenceValue.Text);
        Assert.Same(face, overlay.Avatar.Sprite);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void The_bag_deals_every_face_before_any_comes_back_and_none_twice_in_a_row(int count)
    {
        var bag = new AvatarBag();
        bag.Fill(Enumerable.Range(0, count).Select(_ => new Sprite(Texture.White)));

        var dealt = Enumerable.Range(0, 100).Select(_ => bag.Draw()).ToList();

        Assert.Equal(count, dealt.Take(count).OfType<Sprite>().Distinct().Count());
        // A hundred draws make 99 neighbouring pairs. A single face must repeat in all of them;
        // with two or more, none may repeat, even where one round of the bag meets the next.
        Assert.Equal(count == 1 ? 99 : 0, dealt.Zip(dealt.Skip(1)).Count(pair => pair.First == pair.Second));
    }
}
