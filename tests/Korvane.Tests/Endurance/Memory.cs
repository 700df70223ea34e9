/*
 * Takes a snapshot of the game when constructed and compares it with the same TestGame after a
 * restart. The field initialisers do the recording, so an instance must be built before the game
 * ends, and Check called once it runs again. Progress may grow but not shrink.
 */
using System.Text.RegularExpressions;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Play.Systems;

namespace Korvane.Tests.Endurance;

/// <summary>What the screen had told the player when his game ended. However it ended, the next start must hold it all.</summary>
internal sealed partial class Memory(TestGame game)
{
    private readonly List<string> _possessions = [.. Possessions(game)];
    /// <summary>
    /// Only unfinished tasks are recorded, so a completed one may vanish.
    /// </summary>
    private readonly Dictionary<string, int> _tasks =
        Tasks.Where(task => !task.IsComplete()).ToDictionary(task => task.Id, task => task.CurrentProgress);
    private readonly TutorialAct _act = TutorialService.Instance.TutorialAct;
    private readonly bool _wasInTutorial = TutorialService.Instance.IsTutorial;
    private readonly bool _hadWon = HasWon;

    /// <summary>Whether the base under attack has fallen.</summary>
    public static bool HasWon => World.Game is { isPlayer: true, playerEntity.isEnemyBaseDestroyed: true };

    private static IEnumerable<UserTaskParameters> Tasks =>
        UserTasksService.Instance.TaskSlotsSequence.Select(slot => slot.UserTask).OfType<UserTaskParameters>();

    /// <summary>Fails on whatever the game has taken back. No time may have passed in between.</summary>
    public void Check()
    {
        if (_hadWon && game.OnServer.Account.Raid is not null)
            throw new PlayException("The player saw the base fall, and the server never heard of it.");

        // Possessions are compared only if the tutorial was over. Otherwise the act must not be
        // earlier, and must be at least one further after a win; having left the tutorial also
        // passes.
        if (!_wasInTutorial)
            CheckPossessions();
        else if (TutorialService.Instance is { IsTutorial: true, TutorialAct: var act } && act < (_hadWon ? _act + 1 : _act))
            throw new PlayException($"The player {(_hadWon ? "had won" : "was in")} {_act}, and is back in {act}.");
    }

    private static IEnumerable<string> Possessions(TestGame game)
    {
        var supplies = (game.Window as PreBattleBaseWindow)?.ConsumablesSlots.GetItemIdsBySlotId() ?? [];
        return TestGame.HeldPossessions().Select(fact => Moment().Replace(fact, "some time"))
            .Concat(supplies.Select(slot => $"consumable {slot.Key} {slot.Value}"));
    }

    /// <summary>
    /// Splits at the last space, which each fact must contain, or the slice throws. "timer
    /// 1700000000" has become "timer some time" by then and splits into "timer some" and "time", so
    /// its moment is not compared.
    /// </summary>
    private static (string Subject, string Value) Split(string fact) =>
        fact.LastIndexOf(' ') is var end ? (fact[..end], fact[(end + 1)..]) : default;

    /// <summary>Timers keep their length, but their moments follow the machine's clock.</summary>
    [GeneratedRegex(@"\b\d{10}\b")]
    private static partial Regex Moment();

    private void CheckPossessions()
    {
        // A lookup allows repeated subjects and gives an empty sequence for a missing one, which
        // then counts as lost.
        var held = Possessions(game).Select(Split).ToLookup(fact => fact.Subject, fact => fact.Value);
        var tasks = Tasks.ToDictionary(task => task.Id, task => task.CurrentProgress);
        // Whole numbers may rise, so 120 seen and 150 held passes, but 90 does not; other values
        // must be equal. A missing task counts as -1, so even one with no progress must still be
        // there.
        List<string> lost =
        [
            .. _possessions.Where(fact => Split(fact) is var (subject, seen) && !held[subject].Any(value =>
                int.TryParse(value, out var now) && int.TryParse(seen, out var then) ? now >= then : value == seen)),
            .. _tasks.Where(task => tasks.GetValueOrDefault(task.Key, -1) < task.Value).Select(task => $"{task}"),
        ];
        if (lost.Count > 0)
            throw new PlayException($"The next start does not hold what the screen had said:\n{string.Join('\n', lost)}");
    }
}
