using System.Security.Cryptography;

namespace Korvane.Server.Storage;

/// <summary>Opens the saved accounts as players who are up to date, and saves what becomes of them.</summary>
internal sealed class AccountStore(SaveFile file, GameData data, ServerOptions options)
{
    /// <summary>Runs the work in a transaction, at a time that is read inside it so that no later one sees an earlier.</summary>
    public T Transact<T>(Func<int, T> work) => file.Transact(() =>
        options.Time.GetUtcNow().ToUnixTimeSeconds() is < UnixTime.End and var now
            ? work((int)now)
            : throw Refusal.WrongClock());

    /// <summary>Refuses a save that could not be played as it stands.</summary>
    public void Check()
    {
        var keys = file.Keys();
        if (keys.Count > 0 && options.DeviceId is { } deviceId && file.KeyOfDevice(deviceId) is null)
        {
            throw new SaveFileException(
                file.Location,
                "belongs to another device-id and was left untouched. Restore the device-id that was made with it.");
        }

        if (keys.Select(file.Load).SelectMany(UnknownIn).FirstOrDefault() is { } unknown)
        {
            throw new SaveFileException(
                file.Location, $"holds {unknown}, which this version of the game does not know, and was left untouched.");
        }
    }

    /// <summary>Has the clock go on from where the last run left it.</summary>
    public void ResumeClock()
    {
        var saves = file.Keys().Select(key => Read(key, now: 0).Timeline.LastSaved);
        if (saves.MaxBy(saved => (long)saved.Time + saved.Lag) is { } last)
            options.Time.Resume(last);
    }

    /// <summary>
    /// Changes a device's account in a transaction of its own. A running game learns of it with its next answer.
    /// </summary>
    public void Edit(string deviceId, Action<Player> change) => Transact(now => Use(KeyOf(deviceId, now), now, player =>
    {
        change(player);
        return player;
    }));

    /// <summary>A copy of a device's account as it is now.</summary>
    public Player Inspect(string deviceId) => Transact(now => Open(KeyOf(deviceId, now), now));

    /// <summary>The key of a device's account, which is created on first use.</summary>
    public long KeyOf(string deviceId, int now)
    {
        if (file.KeyOfDevice(deviceId) is { } key)
            return key;

        var seed = options.Seed is { } given
            ? (ulong)given << 32 | (ulong)file.AccountCount
            : BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
        var account = Career.Begin(data, new(seed), now, options.StartInTutorial);
        account.LastSaved = options.Time.ReadingAt(now);
        return file.Add(deviceId, account);
    }

    public Player Open(long key, int now)
    {
        var player = Load(key, now);
        player.CatchUp();
        return player;
    }

    public T Use<T>(long key, int now, Func<Player, T> work)
    {
        var player = Open(key, now);
        var result = work(player);

        // The work may have opened a league, an offer or a task slot.
        player.CatchUp();
        Save(key, player);
        return result;
    }

    /// <summary>Saves how far the timers have run since the last request, in case the clock is set back afterwards.</summary>
    public void SaveTime() => Transact(now =>
    {
        foreach (var key in file.Keys())
            Save(key, Load(key, now));
        return now;
    });

    private Player Load(long key, int now)
    {
        var player = Read(key, now);
        player.Timeline.FollowClock(options.Time.Lag);
        return player;
    }

    private Player Read(long key, int now) => new(file.Load(key), data, now) { StartsInTutorial = options.StartInTutorial };

    private void Save(long key, Player player)
    {
        player.Account.LastSaved = options.Time.ReadingAt(player.Now);
        file.Save(key, player.Account);
    }

    /// <summary>What the player owns or is owed and the content lacks. Tasks, gifts and avatars can be done without.</summary>
    private IEnumerable<string> UnknownIn(Account account)
    {
        IEnumerable<KeyValuePair<string, int>>[] bundles =
        [
            account.Items,
            .. account.WaitingRewards.Values.Select(reward => reward.Items),
            .. account.Gifts.Where(gift => data.Gifts.Find(gift.Key) is not null).Select(gift => gift.Value.Items),
            .. account.Offers.Values.Where(offer => !offer.Bought).Select(offer => offer.Rewards),
            .. account.Letters.Select(letter => letter is { Body: PlainText { Rewards: { } rewards }, RewardsTaken: false }
                ? rewards
                : []),
        ];
        return
        [
            .. data.Towers.Unknown(account.Towers.Select(tower => tower.RecordId)),
            .. data.Buildings.Unknown(account.Buildings.Select(building => building.RecordId)),
            .. data.Helicopters.Unknown(account.Helicopters.Select(helicopter => helicopter.RecordId)),
            .. data.Leagues.Unknown(account.League?.Visited ?? []),
            .. data.Items.Unknown(bundles.SelectMany(items => items).Where(item => item.Value > 0).Select(item => item.Key)),
            .. account.ActStart is { } actStart ? UnknownIn(actStart) : [],
        ];
    }
}
