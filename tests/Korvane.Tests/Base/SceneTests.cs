/*
 * Checks the base as a whole scene: entering and leaving it, its cost per frame, coming back from
 * a pause, a reload wanted by the server, the raising of buildings and the models of roads. Most
 * tests drive a running game and compare what is on show before and after. The road test builds
 * its views by hand and calls Init, Update and Cleanup itself, so it decides how much time passes.
 */
using Korvane.Meta;
using Korvane.Meta.Views;

namespace Korvane.Tests.Base;

public sealed class SceneTests
{
    [Fact]
    public void Leaving_the_base_leaves_nothing_behind_and_each_visit_is_counted()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        // The census is taken while the base is full and serves as the measure for the second
        // visit. The counter already stands at 1, for the visit that AtBase made.
        var (shown, visits) = (Census(game), Preferences.GetInt(MetaScene.MetaSceneShowCounterKey));

        // As for a player, the loading is spread over more frames.
        Loading.Lockstep = false;
        GameApplication.LoadScene(new PreBattleEmptyScene());
        game.WaitUntil(() => GameApplication.Instance.CurrentScene is PreBattleEmptyScene);
        // Nothing of the base may be left once the empty scene is current, neither mesh renderers
        // nor bubbles. A leftover would also make the count too high on the next visit.
        Assert.Equal((0, 0), Census(game));

        GameApplication.LoadScene(new MetaScene());
        game.WaitForBase();
        Assert.Equal(shown, Census(game));
        Assert.Equal((1, 2), (visits, Preferences.GetInt(MetaScene.MetaSceneShowCounterKey)));
    }

    [Fact]
    public void Dragging_a_full_base_about_allocates_in_next_to_no_frame()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        var from = game.OpenGround();
        game.Press(from);
        // The wait lets the work that follows entry and the press settle, so that it is not
        // counted against the drag.
        game.Wait(2);

        // The clocks on the screen change their texts once a second. Frames are counted and not bytes, because now and then
        // the runtime itself needs a larger piece.
        Assert.InRange(Enumerable.Range(0, 100).Count(Allocates), 0, 5);

        // Moves the finger and tells whether this thread allocated anything meanwhile. The
        // position grows by 3 pixels a frame, from 0 in the first to 297 in the last, so the drag
        // goes on throughout.
        bool Allocates(int frame)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.MoveTo(from + new Vector2(3 * frame, 0));
            return GC.GetAllocatedBytesForCurrentThread() != before;
        }
    }

    [Fact]
    public void Coming_back_to_the_game_fetches_what_changed_meanwhile()
    {
        using var game = TestGame.AtBase();
        var slot = game.FirstEmptySlot;

        // The account changes while the game is paused. One step after the pause ends the request
        // loader is up, and the new tower appears only once the answers are in.
        game.Runtime.SetPaused(true);
        game.EditAccount(player => player.Base.Furnish([], [], [], [new("sentry_1", slot)]));
        game.Runtime.SetPaused(false);
        game.Step();
        Assert.True(game.Ui.RequestLoader.Active);
        game.WaitForAnswers();

        Assert.False(game.Ui.RequestLoader.Active);
        // The slot gives up its own layout when a tower stands on it.
        Assert.Null(game.Base.SlotViews[slot].Layout);
        Assert.Contains(game.All<TowerLayout>(), tower => tower.Owner.Position == game.Slot(slot).Position);
    }

    [Fact]
    public void The_base_stands_still_once_the_server_wants_a_reload()
    {
        using var game = TestGame.AtBase();
        var focus = game.CameraFocus;

        // The flag is up for one step only. The notice must stay and the camera must refuse to
        // move even after the flag is down again.
        NetworkService.Instance.NeedReloadApplication = true;
        game.Step();
        NetworkService.Instance.NeedReloadApplication = false;
        game.Base.SetCameraPosition(Vector3.Zero);
        game.Wait(0.5f);

        Assert.True(game.Ui.NeedReloadContentLayout.IsRunning);
        Assert.Equal(focus, game.CameraFocus);
    }

    [Fact]
    public void The_buildings_are_put_up_on_the_first_entry_only()
    {
        using var game = TestGame.AtBase();
        var (hangar, bubbles) = (game.Building(BuildingAction.ShowHangar).Layout, game.Base.GetHudLayout().TimingContainer);

        game.Base.CheckToConstruct();
        // Halfway through the delay the building site stands in for the hangar and the timers are
        // hidden. The four health bars have filled to about half, hence the range from 0.4 to 0.6.
        game.Wait(GameApplication.Instance.GameSettings.MetaVisualSettings.ConstructDelay / 2);
        Assert.Equal((false, true, false), (hangar?.Normal?.Active, hangar?.Construct?.Active, bubbles.Active));
        Assert.Equal(4, game.All<EnemyHealthBarLayout>().Count(bar => bar.Structure.Value is > 0.4f and < 0.6f));

        game.WaitUntil(() => bubbles.Active);
        // A second call after the work is done must change nothing: the hangar stays up and no
        // health bar comes back.
        game.Base.CheckToConstruct();
        Assert.Equal((true, false, true), (hangar?.Normal?.Active, hangar?.Construct?.Active, bubbles.Active));
        Assert.Empty(game.All<EnemyHealthBarLayout>());
    }

    [Fact]
    public void A_road_rises_once_and_never_gives_back_another_roads_model()
    {
        using var game = TestGame.AtBase();
        var settings = Assets.Require<BlockVisualSettings>("ScriptableObjects/Blocks/block").Road ?? new();
        var (first, second) = (new SceneObject(), new SceneObject());
        var road = new RoadView(-1, settings, Vector3.Zero, Quaternion.Identity, first, isComplete: false);
        // An unfinished road puts two models under its parent: first the paved one, then the one
        // that rises.
        var (paved, rising) = (first.Children[0], first.Children[1]);
        // Reads the height from the material of the rising model, because the shader moves it and
        // not its transform.
        float Offset() => rising.FindInChildren<Renderer>()?.Material.GetFloat(ShaderConstants.YOffset) ?? 0;

        road.Init();
        Assert.Equal((false, false, settings.RoadMaxYOffset), (paved.Active, rising.Active, Offset()));

        road.AnimateRoadCompletion();
        // At 0.6 of the duration the road is still rising. The update with no time that follows
        // must neither finish it nor break it, so the offset has left its maximum and the paved
        // model is still hidden.
        road.Update(settings.RoadInDuration * 0.6f);
        road.Update(0);
        Assert.Equal((false, true), (paved.Active, rising.Active));
        Assert.InRange(Offset() / settings.RoadMaxYOffset, -0.5f, 0.9f);

        road.Update(settings.RoadInDuration);
        Assert.Equal((true, false), (paved.Active, rising.Active));

        // The first road is done with its rising model, and the second takes that same object
        // over. Cleaning up the first must therefore leave it under its new parent.
        _ = new RoadView(-1, settings, Vector3.Zero, Quaternion.Identity, second, isComplete: false);
        road.Cleanup();
        Assert.Same(second, rising.Parent);
    }

    /// <summary>
    /// Counts what the base puts on show, so that two visits can be compared by a single pair.
    /// </summary>
    private static (int Renderers, int Bubbles) Census(TestGame game) =>
        (game.All<MeshRenderer>().Count, game.All<BubbleLayout>().Count);
}
