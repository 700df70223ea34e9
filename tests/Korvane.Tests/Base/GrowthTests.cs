/*
 * Takes the base from a closed block to a finished tower by taps, checks that it all outlasts a
 * relaunch, and that a refused completion is not reported as done. Each stage opens the next: the
 * block brings its slot, the slot a place for the tower. Finish ends the one running job and lets
 * the caller look at the start of the animation before it waits for the end. Roads, fog, padlocks
 * and tower are judged by what the scene holds.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Towers;
using Korvane.Meta.Windows.Unlocking;

namespace Korvane.Tests.Base;

public sealed class GrowthTests
{
    private const int Block = 2;
    private const int Slot = 201;

    [Fact]
    public void A_block_a_slot_and_a_tower_are_made_by_taps_and_are_there_after_a_relaunch()
    {
        using var game = TestGame.AtBase(player =>
        {
            player.Career.ReachLevel(6);
            player.Wallet["currency_soft"] = 3000;
            player.CatchUp();
            player.SilencePopups();
        });
        // Listening starts before the block opens, or the sound of the new road would be missed.
        var sounds = game.Listen();
        Assert.Equal((0, null), (Roads(game), game.Base.SlotViews[Slot].Layout));

        Assert.True(game.CanTap(game.Base.BlockViews[Block].BlockBubbleView!.Layout!.Empty.Button), "The flag is out of reach.");
        game.TapBlock(Block);
        game.Tap<UnlockBlockLayout>(window => window.UnlockButton.Button);
        // The fog is already partly open here before the block is. The opening has to go on from
        // this width instead of closing first or jumping to full.
        var gapOverTheCamp = FogParting(game);
        Assert.InRange(gapOverTheCamp, 0.1f, 0.3f);
        Finish(game, () =>
        {
            game.TapBlock(Block);
            game.WaitUntil(() => game.Block(Block).State == UserBlockState.unlock);
            Assert.InRange(FogParting(game), gapOverTheCamp - 0.01f, 0.5f);
            Assert.DoesNotContain(PadlocksOn(game, Block), padlock => padlock.IsRunning);
        });
        Assert.Equal(1, FogParting(game), 0.001f);
        Assert.Contains(PadlocksOn(game, Block), padlock => padlock.IsRunning);
        Assert.Contains(SoundsService.SoundsLayout.NewRoad, sounds);
        Assert.Equal((1, UserSlotState.locked), (Roads(game), game.Base.SlotViews[Slot].Layout?.State));

        game.TapSlot(Slot);
        game.Tap<UnlockSlotLayout>(window => window.UnlockButton.Button);
        Finish(game, () => game.TapSlot(Slot));
        Assert.True(game.Base.SlotViews[Slot].SlotBubbleView?.Layout?.Empty.IsRunning);

        game.TapSlot(Slot);
        game.Tap(game.Base.MetaHud.CreateTowerView.Towers[0].GetGameObject().Get<Button>());
        game.Tap<TowerInfoLayout>(window => window.TowerBuildLayout.BuildButton.Button);
        Finish(game, () =>
        {
            game.TapSlot(Slot);
            game.WaitUntil(() => HasTower(game));
            // Seen at the moment the tower appears: it is still below half its height, and the
            // wait in Finish lets it grow to full scale.
            Assert.True(Tower(game)?.Owner.LocalScale.Y < 0.5f && FxService.Instance.Playing.Count > 0);
        });
        Assert.Equal(Vector3.One, Tower(game)?.Owner.LocalScale);

        game.Relaunch();
        game.WaitForBase();
        Assert.Equal((1, true, false), (Roads(game), HasTower(game), game.Base.BlockViews[Block].UnlockObject?.Active));
        Assert.Equal(1, FogParting(game), 0.001f);
        Assert.Empty(game.All<TimingLayout>());
    }

    [Fact]
    public void A_refused_completion_does_not_count_as_done()
    {
        using var game = TestGame.AtBase(player => player.Base.BuildTower(player.Base.EmptySlots.First().Id, "sentry_1"));
        // The view is taken while the tower still exists; clearing the towers next is what makes
        // the completion fail.
        var (view, isDone) = (game.Base.TowerViews.Values.Last(), false);
        game.EditAccount(player => player.Account.Towers.Clear());
        game.ExpectError("");

        view.OnClick(() => isDone = true);
        game.WaitUntil(() => GameApplication.HasShowErrorShow);

        Assert.False(isDone);
    }

    private static void Finish(TestGame game, Action tap)
    {
        game.WaitForAnswers();
        // One timer must be running, so the caller has to have started a single job. Five minutes
        // outlast it, and tap then completes the job.
        Assert.Single(game.All<TimingLayout>());
        game.Skip(TimeSpan.FromMinutes(5));
        tap();
        game.Wait(2);
    }

    /// <summary>How wide the fog is parted over the block, from 0 to 1, by what was drawn into its mask.</summary>
    private static float FogParting(TestGame game)
    {
        var block = game.Block(Block);
        var fullWidth = Assets.Require<BlockVisualSettings>(block.GetStaticData().Visual!).FowMaskWidth;
        // A unit vector along X, sent through the draw's matrix, has the drawn width as its
        // length: 5 of a full 20 gives 0.25. Draws within 16 units of the block count, the widest
        // wins, and none at all gives 0.
        return game.Find<FogOfWarLayout>().RenderTexture.Pending.Draws
            .Where(draw => Vector2.Distance(draw.LocalToWorld.Translation.XZ, block.Position.XZ) < 16)
            .Select(draw => Vector3.TransformNormal(Vector3.UnitX, draw.LocalToWorld).Length() / fullWidth)
            .DefaultIfEmpty()
            .Max();
    }

    private static int Roads(TestGame game) =>
        game.Base.MetaLayout.BlocksContainer.Children.Count(child => child is { Name: "Paved", Active: true });

    private static bool HasTower(TestGame game) => game.Base.SlotViews[Slot].Layout is null && Tower(game) is not null;

    private static TowerLayout? Tower(TestGame game) =>
        game.All<TowerLayout>().Find(tower => tower.Owner.Position == game.Slot(Slot).Position);

    /// <summary>
    /// OfType drops the nulls of slots that have no bubble or layout.
    /// </summary>
    private static IEnumerable<BubbleStateLayout> PadlocksOn(TestGame game, int block) => game.Base.SlotViews.Values
        .Where(view => view.UserBlock.Id == block)
        .Select(view => view.SlotBubbleView?.Layout?.Locked)
        .OfType<BubbleStateLayout>();
}
