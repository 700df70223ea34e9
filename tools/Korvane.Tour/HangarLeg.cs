/*
 * Seeds an account so that one visit to the hangar can show a locked perk, one ready for research,
 * a level-up, a perk chest and a helicopter that still lacks blueprints. The shots follow that
 * order in a single game, and they rely on the numbers in Seed.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Rewards;
using Korvane.Server.Rules;

namespace Korvane.Tour;

internal sealed class HangarLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(Seed, Options);
        var hangar = game.OpenHangar("wasp").Layout;
        Shoot(game);

        var popup = game.TapPerk(3, 3);
        Shoot(game, "AbilityPopupView.Locked");
        game.TapPerk(3, 2);
        Shoot(game, nameof(AbilityPopupView));
        game.Tap(popup.ResearchEnoughButton.Button);
        Shoot(game, "AbilityPopupView.Researched", settle: 0.3f);
        game.Tap(hangar.AbilityBackButton);

        game.Tap(hangar.LevelUpHelicopterButton.Button);
        Shoot(game, "HangarWindow.LevelUp", settle: 0.3f);
        // Looks for a chest that can be opened; Seed has marked chest 1 as opened already.
        game.Tap(game.Find<PerkChestLayout>(chest => chest.Available.Active).Button);
        game.WaitForWindow<BonusCaseWindow>();
        game.CollectRewards();

        game.TapHangarCard("salamander");
        Shoot(game, nameof(BlueprintsRequirementView));
    }

    private static void Seed(Player player)
    {
        player.MakeRich();
        // Must follow MakeRich, so that the salamander is missing when its card is tapped.
        player.Account.Helicopters.RemoveAll(owned => player.Hangar.RecordOf(owned).Type is "salamander" or "goliath");
        player.Wallet["blueprint_salamander"] = 17;
        player.Wallet["blueprint_equip_02"] = 3;

        var wasp = player.Hangar["wasp_6"];
        wasp.Experience = 100_000;
        wasp.OpenedChests.Add(1);
        // Branch, slot and level: the two perks of branch 3 tapped above start at level 0.
        foreach (var (branchIndex, slotIndex, level) in new[] { (1, 1, 3), (1, 2, 2), (2, 1, 2), (3, 2, 0), (3, 3, 0) })
        {
            var (branch, slot) = player.Perks.Find(wasp, branchIndex, slotIndex);
            wasp.SetPerkLevel(branch, slot, level);
        }
    }
}
