/*
 * Checks that a game folder survives sudden kills and damaged files. One test kills shopping runs
 * in the same folder and counts the purchases that a fresh start finds; the other damages one file
 * at a time and compares the start with an intact one. Both judge a start from a copy made by
 * CopyOf, which reuses a single place, so a game must be closed before the next copy is made.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using Korvane.Platform.Devices;
using Korvane.Server;
using Xunit.Abstractions;

namespace Korvane.Tests.Endurance;

public sealed class CrashTests(ITestOutputHelper output) : IDisposable
{
    private const int KillsOfAnAccount = 5;

    private static readonly (string Name, Func<byte[], Random, byte[]> Apply)[] Damages =
    [
        ("emptied", (_, _) => []),
        ("truncated", (bytes, random) => bytes[..random.Next(bytes.Length)]),
        ("scrambled", (bytes, random) => Scramble(bytes, random, random.Next(1, 600))),
        ("with digits changed", ChangeDigits),
    ];

    private readonly DirectoryInfo _root = Directory.CreateTempSubdirectory("korvane-");
    /// <summary>
    /// xUnit builds a new instance for each test, so each begins this sequence afresh in a root
    /// folder of its own.
    /// </summary>
    private readonly Random _random = new(15);

    public void Dispose() => _root.Delete(recursive: true);

    [Fact]
    public void A_game_killed_at_any_moment_starts_again_with_every_confirmed_purchase()
    {
        var timer = Stopwatch.StartNew();
        Shopper.RunAndKill(_root.CreateSubdirectory("trial").FullName, TimeSpan.Zero, afterFirstPurchase: true);
        var startUp = timer.Elapsed;

        for (var account = 0; account < TestLength.Of(1, whenLong: 10); account++)
        {
            var folder = _root.CreateSubdirectory($"{account}").FullName;
            var kept = 0;
            for (var kill = 0; kill < KillsOfAnAccount; kill++)
            {
                // The first kill falls into the start that makes the files, the third into one that reads them.
                var whileStarting = kill is 0 or 2;
                var delay = (whileStarting ? startUp : TimeSpan.FromSeconds(0.5)) * _random.NextDouble();
                // The run's count is added to what the last copy held, so a purchase that was kept
                // but never confirmed joins the baseline, and the allowance of one does not build
                // up. With 3 kept before and 2 confirmed now, 5 or 6 may be found.
                var confirmed = kept + Shopper.RunAndKill(folder, delay, afterFirstPurchase: !whileStarting);

                // A copy, so that the next start still meets the folder as the kill left it.
                using var game = Start(CopyOf(folder));
                kept = Shopper.PurchasesIn(game);
                output.WriteLine($"Killed after {delay.TotalSeconds:F2} s: {confirmed} confirmed, {kept} kept.");

                // The server may have made one more purchase than the player got to see.
                Assert.InRange(kept, confirmed, confirmed + 1);
            }
        }
    }

    [Fact]
    public void A_damaged_file_costs_nothing_or_is_reported_and_left_alone()
    {
        var folder = _root.CreateSubdirectory("original").FullName;
        UseEveryFile(folder);
        Shopper.RunAndKill(folder, TimeSpan.FromSeconds(1), afterFirstPurchase: true, packs: 1);
        var intact = Outcome(CopyOf(folder));
        Assert.Equal(1, intact.Purchases);

        // Empty files are left out, as there is nothing in them to damage. The paths are relative,
        // so that they can be applied to each copy.
        var files = FilesIn(folder).Where(file => new FileInfo(Path.Combine(folder, file)).Length > 0).ToList();
        // The required names come first. Without this check, a file that was missing or empty
        // would silently escape the damage below.
        Assert.Superset(new HashSet<string> { "server.db", "device-id", "preferences.json", "sc.bt", "loc.en", "storage.local" },
            files.Select(file => Path.GetFileName(file)).ToHashSet());

        List<string> failures = [];
        foreach (var file in Enumerable.Repeat(files, TestLength.Of(1, whenLong: 12)).SelectMany(round => round))
        {
            foreach (var (damage, apply) in Damages)
            {
                var copy = CopyOf(folder);
                var path = Path.Combine(copy, file);
                File.WriteAllBytes(path, apply(File.ReadAllBytes(path), _random));

                // Exceptions, failed assertions included, are collected, so one bad pair of file
                // and damage does not hide the others.
                if (Record.Exception(() => AssertIntactOrRefused(copy, path, intact)) is { } failure)
                    failures.Add($"{file} {damage}: {failure.Message}");
            }
        }

        Assert.True(failures.Count == 0, string.Join('\n', failures));
    }

    private static TestGame Start(string folder) => TestGame.AtBase(options: new() { KeptFolder = folder });

    /// <summary>Plays until an offer is scheduled and a helicopter and a difficulty are remembered.</summary>
    private static void UseEveryFile(string folder)
    {
        using var game = Start(folder);
        game.AttackByTaps(difficulty: 1);
        UserSpecialOffersLocalStorage.Instance.SetNextShowIndexForOfferId("offer_builder", 1_000);
        UserSpecialOffersLocalStorage.Instance.Save();
    }

    private static void AssertIntactOrRefused(string folder, string damagedPath, (int, string, string) intact)
    {
        var before = Fingerprint(folder);
        try
        {
            Assert.Equal(intact, Outcome(folder));
        }
        catch (Exception refusal) when (refusal is SaveFileException or DeviceIdLostException)
        {
            // Only the two exceptions in the filter count as a refusal. A failed comparison above
            // passes through to the caller as a failure.
            Assert.Contains(damagedPath, refusal.Message);
            Assert.Equal(before, Fingerprint(folder));
        }
    }

    /// <summary>What a start from the folder brings up: the purchases, and the two documents that are cached.</summary>
    private static (int Purchases, string Parameters, string Texts) Outcome(string folder)
    {
        int purchases;
        // The game is closed before the hashes are taken, so they show what it left on disk.
        using (var game = Start(folder))
        {
            purchases = Shopper.PurchasesIn(game);
            game.OpenPreBattle();
        }

        return (purchases, HashOf(Path.Combine(folder, "l/c/sc.bt")), HashOf(Path.Combine(folder, "l/l/loc.en")));
    }

    private static byte[] Scramble(byte[] bytes, Random random, int length)
    {
        var start = random.Next(bytes.Length);
        // The stretch is cut off at the end of the file: with 100 bytes, a start of 90 and a
        // length of 300, only 10 bytes change.
        random.NextBytes(bytes.AsSpan(start, Math.Min(length, bytes.Length - start)));
        return bytes;
    }

    /// <summary>The damage that leaves a text well formed.</summary>
    private static byte[] ChangeDigits(byte[] bytes, Random random)
    {
        var digits = Enumerable.Range(0, bytes.Length).Where(index => char.IsAsciiDigit((char)bytes[index])).ToArray();
        // GetItems throws on an empty array, hence the check. It draws one to three positions,
        // possibly the same one twice, and each gets a digit from 1 to 9, since a new leading zero
        // would make a JSON number invalid.
        foreach (var index in digits.Length == 0 ? [] : random.GetItems(digits, random.Next(1, 4)))
            bytes[index] = (byte)random.Next('1', '9' + 1);
        return bytes;
    }

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(folder, path)).Order();

    /// <summary>
    /// Pairs sorted paths with hashes, so two lists differ when a file was added, removed, renamed
    /// or changed.
    /// </summary>
    private static List<string> Fingerprint(string folder) =>
        [.. FilesIn(folder).Select(file => $"{file} {HashOf(Path.Combine(folder, file))}")];

    private static string HashOf(string path) => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path)));

    /// <summary>Takes the place of the last copy.</summary>
    private string CopyOf(string folder)
    {
        // Created first because Delete throws when the folder does not exist, as before the first
        // copy.
        _root.CreateSubdirectory("copy").Delete(recursive: true);
        var copy = _root.CreateSubdirectory("copy").FullName;
        foreach (var file in FilesIn(folder))
            DataFolder.WriteFile(Path.Combine(copy, file), File.ReadAllBytes(Path.Combine(folder, file)));
        return copy;
    }
}
