/*
 * Lets a Monkey act on a new game for each seed, so that an exception or a failed check on the way
 * fails the test. The tutorial has a fixed number of actions and must be over when they are done.
 * The other three tests differ only in the account they prepare and share LetLoose, which also
 * demands that the monkey got around.
 */
using Korvane.Server.Rules;

namespace Korvane.Tests.Endurance;

public sealed class MonkeyTests
{
    /// <summary>About as many as it takes the monkey to get through the tutorial.</summary>
    private const int TutorialActions = 1_000;

    /// <summary>The long run gives each of the four tests 50,000 actions.</summary>
    private static readonly int Actions = TestLength.Of(1_000, whenLong: 5_000);

    /// <summary>
    /// Ten seeds of 5,000 actions make up the 50,000 of the long run.
    /// </summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, TestLength.Of(1, whenLong: 10))];

    /// <summary>
    /// The actions per seed are fixed at 1,000 here, so it takes 50 seeds to reach the same 50,000.
    /// </summary>
    public static TheoryData<int> TutorialSeeds => [.. Enumerable.Range(1, TestLength.Of(1, whenLong: 50))];

    [Theory]
    [MemberData(nameof(TutorialSeeds))]
    public void A_monkey_cannot_break_the_tutorial(int seed)
    {
        using var game = TestGame.InTutorial(options: new() { Seed = seed });

        new Monkey(game, seed).Play(TutorialActions);

        Assert.False(game.OnServer.Tutorial.IsRunning);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_monkey_cannot_break_a_new_account(int seed) => LetLoose(seed, account: null);

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_monkey_cannot_break_a_base_with_much_to_unlock_and_little_fuel(int seed) => LetLoose(seed, player =>
    {
        player.MakeBuilder(level: 8);
        player.Wallet["fuel"] = 5;
        player.Account.Offers.Clear();
    });

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_monkey_cannot_break_a_rich_account(int seed) => LetLoose(seed, player =>
    {
        player.MakeRich();
        player.SendEveryKindOfLetter();
        player.Account.Offers.Clear();
        // Goes before the experience is handed out, so that only the remaining helicopters get it.
        // The account must own at least one, or the index throws.
        player.Account.Helicopters.Remove(player.Account.Helicopters[^1]);
        player.Account.Helicopters.ForEach(helicopter => helicopter.Experience = 100_000);
    });

    private static void LetLoose(int seed, Action<Player>? account)
    {
        using var game = TestGame.Started(account, new() { Seed = seed });
        var monkey = new Monkey(game, seed);

        monkey.Play(Actions);

        // Guards against an empty success: a monkey stuck behind one window would break nothing
        // either.
        Assert.True(monkey.Seen.Count >= 12, $"It got no further than {string.Join(", ", monkey.Seen)}.");
    }
}
