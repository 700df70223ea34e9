using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Windows;
using Korvane.Server.Rules;

namespace Korvane.Bench;

/// <summary>The heaviest situations that the game's data allow.</summary>
internal static class Scenarios
{
    /// <summary>A frame stands for a sixtieth of a second however long it takes, so every run plays the same frames.</summary>
    public const int FrameRate = 60;

    /// <summary>On the island with the most scenery in view.</summary>
    public const string BusiestFortress = "gannet_sound_fortress";

    /// <summary>On the island that is neither that one nor the player's own.</summary>
    public const string OtherFortress = "cinder_key_fortress";

    private const string Gunship = "kestrel";
    private const int HardestDifficulty = 2;
    private const float Unbreakable = 1e9f;

    public static TestOptions Options => new() { FrameRate = FrameRate };

    /// <summary>A rich account with every block open and a tower on every slot.</summary>
    public static void BuildEverything(Player player)
    {
        player.MakeRich();
        foreach (var slot in player.Base.EmptySlots.ToList())
            player.Base.Furnish([], [], [], [new(player.Data.Towers.First(slot.Takes).Id, slot.Id)]);
    }

    /// <summary>
    /// Starts a raid on a base with a tower on every slot. The helicopter cannot be shot down, so the raid runs its full length.
    /// </summary>
    public static void StartBusiestRaid(this TestGame game)
    {
        var raid = game.FindRaid(Gunship, HardestDifficulty);
        game.GiveOpponent(BusiestFortress);
        BattlesService.Instance.Begin(raid);
        game.WaitForRaid();

        game.Helicopter?.ReplaceStructureMaximum(StructureMaximum.Create(Unbreakable));
        game.Helicopter?.ReplaceStructureCurrent(Unbreakable);
    }

    /// <summary>Changes the base of the opponent that the last search found.</summary>
    public static void GiveOpponent(this TestGame game, string fortress) => game.EditAccount(player => player.Account.Match =
        player.Account.Match is { } match ? match with { Base = player.Data.Bots[fortress].Base } : null);

    /// <summary>Lets the pilot fight until the result is shown, and leaves the running of each frame to the caller.</summary>
    public static void FlyRaid(this TestGame game, Action step)
    {
        while (game.Window is null)
        {
            game.Pilot.Act();
            step();
        }

        game.Pilot.LetGo();
        if (game.Window is not ResultsBaseWindow)
            throw new PlayException($"The raid was cut short by {game.Window.GetType().Name}.");
    }

    /// <summary>Puts every tower, building and dwelling up again in its place, until there are so many times as many.</summary>
    public static void MultiplyEnemies(int times)
    {
        for (var copy = 1; copy < times; copy++)
        {
            new EnemiesInitTowersSystem().Initialize();
            new EnemiesInitBuildingsSystem().Initialize();
            new EnemiesInitDwellingsSystem().Initialize();
        }
    }
}
