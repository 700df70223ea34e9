using System.Diagnostics;

namespace Korvane.Tests.Endurance;

/// <summary>The game in a process of its own, there to be killed. It buys pack after pack and prints a line for each.</summary>
internal static class Shopper
{
    public const string Pack = "coins_pouch";
    public const string Confirmation = "Purchase complete.";
    public const string Doubt = "The purchase was not confirmed. See what you have before you buy again.";

    private const string Name = "Shopper";
    private const int Price = 10;
    private const int CoinsInPack = 400;
    private const int Gems = 900_000;

    /// <param name="arguments">The data folder, and the number of packs to buy.</param>
    public static void Main(string[] arguments)
    {
        using var game = TestGame.AtBase(
            player =>
            {
                if (player.Account.Name != Name)
                    (player.Account.Name, player.Wallet["currency_hard"], player.Wallet["currency_soft"]) = (Name, Gems, 0);
            },
            new() { KeptFolder = arguments[0] });

        game.OpenShop();
        for (var left = int.Parse(arguments[1]); left > 0; left--)
        {
            game.TapProduct(Pack);
            Console.WriteLine(game.WaitForWindow<WarningWindow>().Layout.WarningText.Text);
            game.DismissNotice();
        }

        // The input ends with the test, should that die before it has killed this process.
        Console.In.ReadToEnd();
    }

    /// <summary>Lets it play on a folder and kills it.</summary>
    /// <param name="delay">Counts from the first purchase, or else from the start of the process.</param>
    /// <returns>How many purchases the player saw confirmed.</returns>
    public static int RunAndKill(string folder, TimeSpan delay, bool afterFirstPurchase, int packs = 2_000)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Shopper).Assembly.Location, folder, $"{packs}"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        });
        Assert.NotNull(process);
        var errors = process.StandardError.ReadToEndAsync();
        var output = "";
        try
        {
            if (afterFirstPurchase)
                output = process.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(2)).Result + "\n";
            if (process.WaitForExit(delay))
                Assert.Fail($"The game ended by itself. {errors.Result}");
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
        }

        return (output + process.StandardOutput.ReadToEnd()).Split('\n').Count(line => line.Trim() == Confirmation);
    }

    /// <summary>How many packs a game shows as bought. Each must be both paid for and delivered.</summary>
    public static int PurchasesIn(TestGame game)
    {
        if (game.OnServer.Account.Name != Name)
            return 0;

        var purchases = (Gems - game.Gems) / Price;
        Assert.Equal((Gems - purchases * Price, purchases * CoinsInPack), (game.Gems, game.Coins));
        return purchases;
    }
}
