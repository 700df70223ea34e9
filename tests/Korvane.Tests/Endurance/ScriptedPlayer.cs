/*
 * Plays the game by taps in rounds until a level or a time limit is reached. PlayToLevel finishes
 * timers, collects, invests and raids, and skips a minute when the last two came to nothing. Every
 * choice is first tried with the server's rules on the account from game.OnServer, where a Refusal
 * means no, and only then tapped. Settle has to follow the taps, so that the next look at the
 * account finds the answers in and the screen back at the base. Raids and LongestWait keep the
 * record that a test judges afterwards.
 */
using Korvane.Meta.Views;
using Korvane.Meta.Windows.Unlocking;
using Korvane.Play.Windows;
using Korvane.Server;
using Korvane.Server.Rules;

namespace Korvane.Tests.Endurance;

/// <summary>
/// Plays as the game intends, by taps alone: it collects, builds what it can afford, raids for more, and spends no gems.
/// What it can afford it learns by trying the server's rules on a copy of its account.
/// </summary>
internal sealed class ScriptedPlayer(TestGame game)
{
    private static readonly TimeSpan Break = TimeSpan.FromMinutes(1);

    private readonly DateTimeOffset _start = game.Time.GetUtcNow();
    /// <summary>
    /// When the last round that built or raided ended; until there is one, the moment this player
    /// was made.
    /// </summary>
    private DateTimeOffset _lastDeed = game.Time.GetUtcNow();

    public List<Outing> Raids { get; } = [];

    public TimeSpan TimePlayed => game.Time.GetUtcNow() - _start;

    /// <summary>The longest that it had nothing to build and no fuel to raid.</summary>
    public TimeSpan LongestWait { get; private set; }

    /// <summary>
    /// Returns quietly on reaching either the level or the limit, so the caller has to check which
    /// it was. Both are looked at between rounds only, and a raid under way can overrun the limit.
    /// </summary>
    public void PlayToLevel(int level, TimeSpan limit)
    {
        while (game.OnServer.Level < level && TimePlayed < limit)
        {
            FinishWork();
            Collect();
            // The single bar runs both sides. With a double one, a round that built something
            // would skip its raid.
            if (Invest() | Raid())
            {
                _lastDeed = game.Time.GetUtcNow();
                continue;
            }

            game.Skip(Break);
            Settle();
            // _lastDeed stands still during idle rounds, so three breaks in a row count as one
            // wait of at least three minutes, not as three of one minute.
            LongestWait = TimeSpan.FromTicks(Math.Max(LongestWait.Ticks, (game.Time.GetUtcNow() - _lastDeed).Ticks));
        }
    }

    /// <summary>
    /// Runs the deed on the copy and compares the coins: 500 before and 380 after make a price of
    /// 120. A deed that costs no coins gives 0, and one that brings some gives a negative price. A
    /// refusal becomes int.MaxValue, while any other exception goes through and fails the test.
    /// </summary>
    private static int PriceOf(Action<Player> deed, Player copy)
    {
        var coins = copy.Wallet["currency_soft"];
        try
        {
            deed(copy);
            return coins - copy.Wallet["currency_soft"];
        }
        catch (Refusal)
        {
            return int.MaxValue;
        }
    }

    private bool Can(Action<Player> deed) => PriceOf(deed, game.OnServer) != int.MaxValue;

    private void FinishWork()
    {
        var player = game.OnServer;
        // Gathered into a list first, because the taps below change the account. The plot is a
        // function, so it is looked up only when its turn comes.
        List<(int? FinishTs, Func<ITiming> Plot)> works =
        [
            .. player.Account.Blocks.Select(block => Work(block.Value.FinishTs, () => game.Block(block.Key))),
            .. player.Account.Slots.Select(slot => Work(slot.Value.FinishTs, () => game.Slot(slot.Key))),
            .. player.Account.Towers.Select(tower => Work(tower.FinishTs, () => game.Slot(tower.SlotId.GetValueOrDefault()))),
        ];
        // Takes the work whose remaining time is below the free border. If that were 300, work
        // ending at 1,200 would qualify at 1,000 but not at 800. Without a finish time the
        // comparison with null is false, which leaves the work out.
        foreach (var (_, plot) in works.Where(work => work.FinishTs - player.Now < player.Data.Static.FinishNowFreeBorder))
        {
            game.TapTimer(plot());
            Settle();
        }

        static (int?, Func<ITiming>) Work(int? finishTs, Func<ITiming> plot) => (finishTs, plot);
    }

    private void Collect()
    {
        // With a full wallet there is no room for the coins, so the tap is spared.
        if (game.All<GeneratorLayout>().Count > 0 && game.OnServer.Wallet.RoomFor("currency_soft") > 0)
        {
            game.TapBuilding(BuildingAction.ShowMine);
            Settle();
        }

        // The filter is evaluated lazily: each id is tried only after the task before it has been
        // collected and settled.
        foreach (var slotId in game.OnServer.Account.TaskSlots.Keys.Where(id => Can(player => player.Tasks.Complete(id))))
        {
            game.Tap(game.OpenTasks().Slots[slotId].Layout.CollectButton);
            Settle();
        }

        if (Can(player => player.Tasks.OpenChest()))
        {
            game.Tap(game.OpenTasks().Layout.CollectButton);
            game.CollectRewards();
            Settle();
        }
    }

    /// <summary>Takes the cheapest step until none is left that it can pay for.</summary>
    private bool Invest()
    {
        var invested = false;
        // Prices all steps afresh on each pass, since the last one changed both coins and choices.
        // Of 300, 120 and a refusal it takes the 120. Equal prices keep the order of Steps, blocks
        // first. When no step is left, FirstOrDefault gives a tuple whose Take is null, the
        // pattern fails and the loop ends.
        while (Steps(game.OnServer).Select(step => (step.Take, Price: PriceOf(step.OnServer, game.OnServer)))
            .Where(step => step.Price != int.MaxValue)
            .OrderBy(step => step.Price)
            .FirstOrDefault() is { Take: { } take, Price: var price })
        {
            var coins = game.Coins;
            take();
            Settle();
            // Taps that miss their button would leave the same step cheapest and repeat it
            // forever. Free steps are exempt, as their coins rightly stay the same.
            if (game.Coins == coins && price > 0)
                throw new PlayException($"The taps for a step of {price} coins bought nothing.");

            invested = true;
            // Credits the latest raid; before the first one there is nothing to mark. The record
            // is immutable, so a changed copy takes its place.
            if (Raids is [.., var last])
                Raids[^1] = last with { LedToBuilding = true };
            // Work just begun may already be within the free border, and finishing it now lets the
            // next pass count on it.
            FinishWork();
        }

        return invested;
    }

    /// <summary>
    /// Lists candidates without asking whether they are allowed or affordable; PriceOf sorts that
    /// out. Both halves of a step must describe the same deed, or Invest would tap something other
    /// than what it priced.
    /// </summary>
    private IEnumerable<Step> Steps(Player player)
    {
        foreach (var id in player.Base.AllBlocks.Select(block => block.Id).Except(player.Account.Blocks.Keys))
            yield return new(copy => copy.Base.UnlockBlock(id), () => UnlockBlock(id));

        foreach (var id in player.Base.AllSlots.Select(slot => slot.Id).Except(player.Account.Slots.Keys))
            yield return new(copy => copy.Base.UnlockSlot(id), () => UnlockSlot(id));

        foreach (var slot in player.Base.EmptySlots)
        {
            // Towers without a Construction are not offered for building.
            foreach (var tower in player.Data.Towers.Where(tower => tower.Construction is not null))
                yield return new(copy => copy.Base.BuildTower(slot.Id, tower.Id), () => game.BuildTower(slot.Id, tower.Id));
        }

        foreach (var tower in player.Account.Towers)
            yield return new(copy => copy.Base.UpgradeTower(tower.Id), () => UpgradeTower(tower.SlotId.GetValueOrDefault()));

        foreach (var helicopter in player.Account.Helicopters.Select(player.Hangar.RecordOf))
            yield return new(copy => copy.Hangar.Upgrade(helicopter.Id), () => UpgradeHelicopter(helicopter.Type));
    }

    private void UnlockBlock(int id)
    {
        game.TapBlock(id);
        game.Tap<UnlockBlockLayout>(window => window.UnlockButton.Button);
    }

    private void UnlockSlot(int id)
    {
        game.TapSlot(id);
        game.Tap<UnlockSlotLayout>(window => window.UnlockButton.Button);
    }

    private void UpgradeTower(int slotId) => game.Tap(game.OpenTower(slotId).TowerBuildLayout.UpgradeButtom.Button);

    private void UpgradeHelicopter(string type) => game.Tap(game.OpenHangar(type).Layout.LevelUpHelicopterButton.Button);

    /// <summary>Flies the strongest helicopter at the middle difficulty, or at the easiest after a defeat.</summary>
    private bool Raid()
    {
        var player = game.OnServer;
        var helicopter = player.Account.Helicopters.MaxBy(player.Hangar.PowerOf);
        // MaxBy gives null for an empty hangar. False tells PlayToLevel that no raid took place.
        if (helicopter is null || game.Fuel < player.Hangar.FuelOf(helicopter))
            return false;

        // Taken before the flight, which uses up game time itself.
        var began = TimePlayed;
        // The pattern needs a last raid that was lost, so the first raid is flown at 1, and a win
        // at 0 leads back to 1.
        game.AttackByTaps(player.Hangar.RecordOf(helicopter).Type, difficulty: Raids is [.., { Won: false }] ? 0 : 1);
        game.FlySortie();
        // Offered another helicopter after the sortie, it gives up the raid instead of flying on.
        if (game.Window is SwitchHelicopterWindow)
            game.LeaveRaid();

        game.WaitForWindow<ResultsBaseWindow>();
        Raids.Add(new(began, Won: game.RaidResult is { IsWin: true }));
        game.LeaveResults();
        Settle();
        return true;
    }

    /// <summary>Waits for what the last deed brings about, and closes the windows that it has opened.</summary>
    private void Settle()
    {
        // The order matters: an answer may open windows, so the way home is walked only after the
        // answers are in and have had two seconds to show.
        game.WaitForAnswers();
        game.Wait(2);
        new WayHome(game).Walk();
    }

    /// <param name="LedToBuilding">Whether something was built, unlocked or upgraded before the next raid.</param>
    public sealed record Outing(TimeSpan Began, bool Won, bool LedToBuilding = false);

    private sealed record Step(Action<Player> OnServer, Action Take);
}
