/*
 * Shoots the base in three parts, each in a game of its own that is disposed before the next
 * starts, so nothing carries over between them. Within a part the order counts, as each shot shows
 * what the steps before it left behind.
 */
using Korvane.Meta.Views;
using Korvane.Server.Rules;

namespace Korvane.Tour;

/// <summary>The base itself: as a new player finds it, at work, growing, and fully grown.</summary>
internal sealed class BaseLeg : Leg
{
    protected override void Play()
    {
        NewBase();
        BusyBase();
        GrownBase();
    }

    private static void AtWork(Player player)
    {
        player.Career.ReachLevel(6);
        player.Wallet["currency_soft"] = 3000;
        // Slot 202 is opened without a tower, which leaves it free for the BuildTower call below.
        player.Base.Furnish([2], [107, 201, 202, 203], [], [new("flak_2", 107), new("sentry_3", 201), new("mender_1", 203)]);
        player.Base.UnlockBlock(3);
        player.Base.BuildTower(202, "flak_1");
        player.CatchUp();
        player.SilencePopups();
    }

    private void NewBase()
    {
        using var game = TestGame.AtBase(options: Options);
        Shoot(game);

        game.Skip(TimeSpan.FromHours(1));
        game.Press(game.OpenGround());
        Shoot(game, "MetaScene.Held");
        // The pointer is still where the press put it, so the drag sets out from there.
        game.Drag(Input.PointerPosition, Input.PointerPosition + new Vector2(30, 0));

        game.TapBubble(game.Find<GeneratorLayout>());
        Shoot(game, "MetaScene.Collecting", settle: 0.4f);
        game.TurnWheel(Screen.Size / 2, 4);
        Shoot(game, "MetaScene.Near", settle: 2);

        // Adding exactly the room that is left fills the wallet to its limit, so the hour skipped
        // next finds the store with nowhere to empty into.
        game.EditAccount(player => player.Wallet["currency_soft"] += player.Wallet.RoomFor("currency_soft"));
        game.Synchronise();
        game.Skip(TimeSpan.FromHours(1));
        game.TapBuilding(BuildingAction.ShowMine);
        Shoot(game, "MetaScene.StoreFull");
    }

    private void BusyBase()
    {
        using var game = TestGame.AtBase(AtWork, Options);
        var block = game.Block(3);
        game.TurnWheel(Screen.Size / 2, -5);
        game.PanTo(new(36, 0, -20));
        Shoot(game, "MetaScene.AtWork");

        // Leaves 40 seconds on the block's timer: with 3600 left, 3560 are skipped.
        game.Skip(TimeSpan.FromSeconds(block.GetTimeLeft() - 40));
        Shoot(game, "MetaScene.Ready");

        game.TapTimer(block);
        game.WaitUntil(() => block.State == UserBlockState.unlock);
        // The same change is shot twice, soon after it starts and again once it has settled.
        Shoot(game, "MetaScene.FogLifting", settle: 0.4f);
        Shoot(game, "MetaScene.Expanded", settle: 2);
    }

    private void GrownBase()
    {
        using var game = TestGame.AtBase(player => player.MakeRich(), Options);
        game.TurnWheel(Screen.Size / 2, -10);
        game.PanTo(new(-8, 0, -12));
        Shoot(game, "MetaScene.Far", settle: 1);
    }
}
