using System.Security.Cryptography;

namespace Korvane.Server.Storage;

/// <summary>Opens the saved accounts as players who are up to date, and saves what becomes of them.</summary>
internal sealed class AccountStore(SaveFile file, GameData data, ServerOptions options)
{
    public int Now => (int)options.Time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>
    /// Changes a device's account in a transaction of its own. A running game learns of it with its next answer.
    /// </summary>
    public void Edit(string deviceId, Action<Player> change) => file.Transact(() =>
    {
        var now = Now;
        return Use(KeyOf(deviceId, now), now, player =>
        {
            change(player);
            return player;
        });
    });

    /// <summary>A copy of a device's account as it is now.</summary>
    public Player Inspect(string deviceId) => file.Transact(() =>
    {
        var now = Now;
        return Open(KeyOf(deviceId, now), now);
    });

    /// <summary>The key of a device's account, which is created on first use.</summary>
    public long KeyOf(string deviceId, int now)
    {
        if (file.KeyOfDevice(deviceId) is { } key)
            return key;

        var seed = options.Seed is { } given
            ? (ulong)given << 32 | (ulong)file.AccountCount
            : BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong)));
        return file.Add(deviceId, Career.Begin(data, new(seed), now, options.StartInTutorial));
    }

    public Player Open(long key, int now)
    {
        var player = new Player(file.Load(key), data, now) { StartsInTutorial = options.StartInTutorial };
        player.CatchUp();
        return player;
    }

    public T Use<T>(long key, int now, Func<Player, T> work)
    {
        var player = Open(key, now);
        var result = work(player);

        // The work may have opened a league, an offer or a task slot.
        player.CatchUp();
        file.Save(key, player.Account);
        return result;
    }
}
