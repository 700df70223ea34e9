/*
 * Loses the answer to a chosen start-up request and checks that the game waits for the resend
 * before it goes on. LoseAnswer records the traffic in _sent and drops the first exchange for a
 * path. WaitForResend then waits for a second one in the same list, so LoseAnswer has to run
 * first. The remaining tests cover the curtain over the title picture and the halt at the new
 * version notice.
 */
using Korvane.Meta;
using Korvane.Play;
using Korvane.Server.Data;

namespace Korvane.Tests.Core;

public sealed class StartUpTests
{
    private readonly List<HttpExchange> _sent = [];

    private static IScene? Scene => GameApplication.Instance.CurrentScene;

    [Theory]
    [InlineData("/tokens")]
    [InlineData("/initialize")]
    [InlineData("/task-slots")]
    public void A_lost_answer_keeps_the_loader_up_until_its_resend_lets_the_start_go_on(string path)
    {
        using var game = TestGame.Launched();

        LoseAnswer(game, path);
        game.Runtime.SetFocus(false);
        game.Wait(1);
        Assert.True(game.Ui.LoaderScene.Owner.Active);

        WaitForResend(game, path);
        game.WaitForBase();
        Assert.False(game.Ui.ConnectionErrorLoaderLayout.Owner.Active);
    }

    [Theory]
    [InlineData((int)Act.FirstFlight, typeof(PlayScene))]
    [InlineData((int)Act.BuildTower, typeof(MetaScene))]
    public void The_tutorial_goes_on_only_once_its_act_has_been_reset(int act, Type scene)
    {
        const string reset = "/tutorial/reset-current-act";
        using var game = TestGame.Launched(player => player.Tutorial.JumpTo((Act)act), new() { StartInTutorial = true });

        LoseAnswer(game, reset);
        game.Wait(3);
        Assert.Null(Scene);

        WaitForResend(game, reset);
        game.WaitUntil(() => Scene is not null);
        game.WaitForAnswers();
        Assert.IsType(scene, Scene);
        // A flight needs an opponent, so the play scene must have asked for one exactly once. A
        // start at the base must not ask at all.
        Assert.Equal(Scene is PlayScene ? 1 : 0, CountSent("/match-candidate"));
    }

    [Fact]
    public void The_title_picture_is_there_from_the_start_and_later_comes_up_only_in_a_long_wait()
    {
        using var game = TestGame.Launched();
        var curtain = game.Ui.LoaderScene.Curtain;
        game.Step(2);
        // A curtain that is not shown leaves the title picture in view. After Show it is still up
        // at 0.8 seconds and gone by 1.6.
        Assert.False(game.Shows(curtain));

        game.WaitForBase();
        LoaderScene.Show();
        game.Wait(0.8f);
        Assert.True(game.Shows(curtain));
        game.Wait(0.8f);
        Assert.False(game.Shows(curtain));
    }

    [Fact]
    public void A_client_that_is_too_old_stops_at_the_new_version_notice()
    {
        using var game = TestGame.Launched();
        game.Step();
        NetworkService.Instance.NeedUpdateApplicationFromStore = true;

        game.WaitUntil(() => game.Ui.NewVersionLayout.Owner.Active);
        game.Wait(3);

        Assert.Null(Scene);
    }

    private void LoseAnswer(TestGame game, string path)
    {
        HttpTraffic.Started += _sent.Add;
        // The hold is in place before the wait, so the request cannot finish before it is dropped
        // below. It ends with this method, which leaves the resend free to be answered.
        using var hold = HttpTraffic.Hold(exchange => exchange.Url.EndsWith(path));
        game.WaitUntil(() => CountSent(path) > 0);
        _sent.First(exchange => exchange.Url.EndsWith(path)).Dispose();
    }

    /// <summary>
    /// The lost exchange stays in _sent and counts as one, so the resend is the second.
    /// </summary>
    private void WaitForResend(TestGame game, string path) =>
        game.WaitUntil(() => CountSent(path) > 1, game.Ui.ConnectionErrorLoaderLayout.reconnectionDelaySec);

    private int CountSent(string path) => _sent.Count(exchange => exchange.Url.EndsWith(path));
}
