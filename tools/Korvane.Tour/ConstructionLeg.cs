/*
 * Takes one game through production, unlocking, building, stashing and levelling up, and shoots
 * the windows on the way. The five steps share that game and its account, so each starts from the
 * base that the last one left, and their order matters. A step taps through the real layouts,
 * waits for the server's answers and skips time where work has to advance.
 */
using Korvane.Meta.Windows.LevelUp;
using Korvane.Meta.Windows.Production;
using Korvane.Meta.Windows.SpeedUp;
using Korvane.Meta.Windows.Towers;
using Korvane.Meta.Windows.Unlocking;

namespace Korvane.Tour;

/// <summary>Every window through which the base grows.</summary>
internal sealed class ConstructionLeg : Leg
{
    private const string TowerWindow = nameof(TowerInfoWindow);

    protected override void Play()
    {
        // The level must stay below the 9 that LevelUp reaches for, or no level would be gained
        // there.
        using var game = TestGame.AtBase(player => player.MakeBuilder(level: 8), Options);
        Produce(game);
        Unlock(game);
        Build(game);
        Stash(game);
        LevelUp(game);
    }

    private void Produce(TestGame game)
    {
        game.TapBuilding(BuildingAction.ShowWorkshop);
        Shoot(game);
        game.Tap<BuildingFuelProductionLayout>(window => window.CloseButton);

        game.TapBuilding(BuildingAction.ShowMine);
        game.WaitForWindow<BuildingSoftProductionWindow>();
        game.Skip(TimeSpan.FromMinutes(45));
        Shoot(game);
        game.Tap<BuildingSoftProductionLayout>(window => window.CollectButton);
        game.Tap<BuildingSoftProductionLayout>(window => window.CloseButton);
    }

    private void Unlock(TestGame game)
    {
        // Both are picked before any work begins, because the timers tapped at the end must belong
        // to this same block and slot.
        var (block, slot) = (game.NextBlock, game.FirstLockedSlot);
        game.TapBlock(block);
        Shoot(game);
        game.Tap<UnlockBlockLayout>(window => window.UnlockButton.Button);
        game.WaitForAnswers();

        game.TapSlot(slot);
        Shoot(game);
        game.Tap<UnlockSlotLayout>(window => window.UnlockButton.Button);
        game.WaitForAnswers();

        // Comes while the block and the slot are still being worked on, which is what keeps the
        // builders busy for this shot.
        game.OpenTower(game.FirstTowerSlot);
        Shoot(game, $"{TowerWindow}.NoBuilder");
        game.Tap<TowerInfoLayout>(window => window.CloseButton);
        game.Skip(TimeSpan.FromMinutes(1));
        game.WaitForAnswers();
        Shoot(game, "MetaHudView.WorkDone", settle: 1.5f);

        game.TapTimer(game.Slot(slot));
        game.TapTimer(game.Block(block));
        // Build needs a free builder, so this step does not end until they are all back.
        game.WaitUntil(() => game.FreeBuilders == BuildersService.Instance.Max);
        game.Wait(4);
    }

    private void Build(TestGame game)
    {
        var slot = game.FirstEmptySlot;
        // This layout is kept and used again after the window has been closed and reopened, so it
        // has to stay the same object throughout.
        var window = game.ChooseTower(slot, "spire_1");
        Shoot(game, $"{TowerWindow}.Locked");
        game.Tap(window.CloseButton);

        game.Tap(game.TowerCard("harpoon_1"));
        Shoot(game, $"{TowerWindow}.Build");
        game.Tap(window.TowerBuildLayout.BuildButton.Button);
        game.WaitForAnswers();
        // The work must outlast these 100 seconds, since its timer is shot next and then cut short
        // by paying.
        game.Skip(TimeSpan.FromSeconds(100));

        game.OpenTower(slot);
        Shoot(game, $"{TowerWindow}.Timer");
        game.Tap(window.TowerUpgradingLayout.SpeedUpState.Button);
        Shoot(game);
        game.Tap<SpeedUpLayout>(speedUp => speedUp.PaidButton);
        game.WaitForAnswers();
        game.Wait(3);

        // The tower is finished by now, so the same slot opens on the upgrade instead of the
        // timer.
        game.OpenTower(slot);
        Shoot(game);
        game.Tap(window.TowerBuildLayout.UpgradeButtom.Button);
        game.WaitForAnswers();
    }

    private void Stash(TestGame game)
    {
        var slot = game.FirstTowerSlot;
        // The tower put away here has to leave a sentry_1 in the stash, whose card is tapped
        // below.
        game.Tap(game.OpenTower(slot).TowerStashLayout.ToStashButton);
        Shoot(game);
        game.Tap<ConfirmLayout>(dialog => dialog.ConfirmButton);
        game.WaitForAnswers();

        game.TapSlot(slot);
        game.Tap(game.Hud.Layout.TowerPanel.StashButton);
        Shoot(game, "CreateTowerView.Stash");
        game.Tap(game.TowerCard("sentry_1"));
        Shoot(game, $"{TowerWindow}.Stashed");
        game.Tap<TowerInfoLayout>(window => window.UnstashButton);
        game.WaitForAnswers();
    }

    private void LevelUp(TestGame game)
    {
        game.EditAccount(player => player.Career.ReachLevel(9));
        game.Synchronise();
        Shoot(game);
        game.Tap<PlayerLevelUpLayout>(window => window.NextButton);
        Shoot(game);
        game.Tap<UnlockedNewTowerLayout>(window => window.OkButton);

        // This window and the next are opened directly, without the play that would lead to them.
        WindowsService.Instance.ShowWindow<UnlockedNewHelicopterWindow>(WindowShowType.Default, "wasp_2");
        Shoot(game, settle: 3);
        game.Tap<UnlockedNewHelicopterLayout>(window => window.OkButton);

        WindowsService.Instance.ShowWindow<UnlockedNewAbilityWindow>(WindowShowType.Default, "cluster_bombs_1");
        Shoot(game);
    }
}
