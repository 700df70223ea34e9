/*
 * Keeps the player's letters in the account and gives them out, marks them and pays their rewards.
 * Each new letter, whether a plain text from Send or a report of another rule, is stored by Post.
 * Whatever alters a letter sets ModifiedAt to the present, because List finds changes by that
 * stamp alone. Deleting only sets a flag, and Report later removes letters flagged long enough
 * ago.
 */
namespace Korvane.Server.Rules;

internal sealed class Mailbox(Player player)
{
    private const int MostReportsKept = 40;

    // A running client lists a letter until a poll tells it of the deletion, and may name it in a request until then.
    private const int SecondsDeletedAreKept = 7 * UnixTime.Day;

    private List<Letter> Letters => player.Account.Letters;

    public Letter this[string id] => Letters.Find(letter => letter.Id == id) ?? throw Refusal.Unknown("message", id);

    public void CatchUp()
    {
        if (player.Tutorial.IsRunning)
            return;

        foreach (var (id, level, rewards) in player.Data.Letters)
        {
            // The level is tested first, so a letter that is not due yet is not noted as sent. Add
            // returns false for an id already noted, which keeps each letter to one sending.
            if (player.Level >= level && player.Account.LettersSent.Add(id))
                Send(player.Data.Text($"{id}_caption"), player.Data.Text($"{id}_text"), rewards, id);
        }
    }

    /// <summary>
    /// An empty bundle becomes null, since TakeRewards accepts any bundle that is not null.
    /// </summary>
    public Letter Send(string caption, string text, Bundle? rewards = null, string topic = "system") =>
        Post(topic, caption, new PlainText(text, rewards is { Count: > 0 } ? rewards : null), player.Now);

    /// <summary>The oldest reports make room for new ones, unless the player has marked them.</summary>
    public Letter Report(string topic, LetterBody body, int happenedAt)
    {
        var letter = Post(topic, player.Data.Text($"letter_{topic}_caption"), body, happenedAt);
        var reports = Letters.FindAll(old => old is { Body: not PlainText, Favourite: false, Deleted: false });
        // Letters are appended, so SkipLast spares the newest: of 42 unmarked reports, the first
        // two are flagged.
        Mark(reports.SkipLast(MostReportsKept).Select(old => old.Id), read: null, deleted: true, favourite: null);
        Letters.RemoveAll(old => old.Deleted && player.Now - old.ModifiedAt > SecondsDeletedAreKept);
        return letter;
    }

    /// <summary>Every letter that the player still has, or those that changed since a time, deleted ones included.</summary>
    public List<Letter> List(long? since) =>
        Letters.FindAll(letter => since is null ? !letter.Deleted : letter.ModifiedAt >= since);

    public List<Letter> Mark(IEnumerable<string> ids, bool? read, bool? deleted, bool? favourite)
    {
        // ToList looks up every id before the loop, so an unknown one throws while all letters are
        // still unchanged.
        var letters = ids.Distinct().Select(id => this[id]).ToList();
        foreach (var letter in letters)
        {
            letter.Read = read ?? letter.Read;
            letter.Deleted = deleted ?? letter.Deleted;
            letter.Favourite = favourite ?? letter.Favourite;
            letter.ModifiedAt = player.Now;
        }

        return letters;
    }

    public Letter TakeRewards(string id)
    {
        var letter = this[id];
        if (letter is not { Body: PlainText { Rewards: { } rewards }, RewardsTaken: false, Deleted: false })
            throw Refusal.Conflict("The message has no rewards to collect.");

        player.Wallet.Add(rewards);
        letter.RewardsTaken = true;
        letter.ModifiedAt = player.Now;
        return letter;
    }

    /// <summary>
    /// A report's createdAt may lie in the past, yet ModifiedAt is now, so a poll still finds it.
    /// </summary>
    private Letter Post(string topic, string caption, LetterBody body, int createdAt)
    {
        var letter = new Letter
        {
            Id = $"letter-{player.Account.NextId()}",
            Topic = topic,
            Caption = caption,
            Body = body,
            CreatedAt = createdAt,
            ModifiedAt = player.Now,
        };
        Letters.Add(letter);
        return letter;
    }
}
