/*
 * Starts the game on a stored save and checks that its timers, wallet, league, offers, tasks and
 * mail are all there and that play goes on. The constructor copies the save to a temporary folder,
 * KeptFolder points the game at that copy, and Dispose deletes it. As xUnit makes a new instance
 * for each test, no test sees what another has written, and the stored save stays as it is.
 */
using Korvane.Platform.Devices;
using Korvane.Play.Windows;
using Korvane.Server;
using Korvane.Tests.Endurance;

namespace Korvane.Tests.Saves;

/// <summary>
/// The folder Level13 holds a save of the first release, left a few seconds before the tests' clock starts. Players have
/// such saves, so it is never made anew.
/// </summary>
public sealed class OldSaveTests : IDisposable
{
    /// <summary>
    /// Both places have work under way in the save: the tower in this slot has about three minutes
    /// to go, the block about thirteen.
    /// </summary>
    private const int UpgradingSlot = 403;
    private const int UnlockingBlock = 5;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("korvane-");

    public OldSaveTests()
    {
        // GetFiles does not look into subfolders, so the save has to lie flat in Level13.
        foreach (var file in new DirectoryInfo(Path.Combine(AppContext.BaseDirectory, "Saves", "Level13")).GetFiles())
            file.CopyTo(Path.Combine(_folder.FullName, file.Name));
    }

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void A_save_of_the_first_release_loads_with_all_it_had_and_plays_on()
    {
        using var game = TestGame.AtBase(options: new() { KeptFolder = _folder.FullName });

        Assert.Equal((13, 10_020, 355), (PlayerStateService.Instance.UserService.Level, game.Coins, game.Gems));
        Assert.Equal(16, game.Base.TowerViews.Count);
        Assert.InRange(game.TowerOn(UpgradingSlot)!.GetTimeLeft(), 170, 190);
        Assert.InRange(game.Block(UnlockingBlock).GetTimeLeft(), 770, 790);
        Assert.Equal(("bronze", 5), (UserLeagueService.Instance.LeagueConfigId, game.OnServer.League.Season.Stars));
        Assert.Equal(["offer_mantis", "offer_builder"], game.OnServer.Shop.ActiveOffers.Select(offer => offer.Id));
        Assert.Equal("task_scrap_merchant", game.OnServer.Account.TaskSlots["slot_1"].TaskId);
        Assert.Equal((9, 8), (MailService.Instance.Mails.Count, MailService.Instance.GetUnreadMailCount()));

        // 900 seconds outlast both the upgrade, with at most 190 left, and the unlocking, with at
        // most 790.
        game.Skip(TimeSpan.FromMinutes(15));
        new WayHome(game).Walk();
        game.TapTimer(game.Slot(UpgradingSlot));
        game.WaitUntil(() => game.TowerOn(UpgradingSlot)?.State == UserTowerState.built);
        new WayHome(game).Walk();

        game.AttackByTaps();
        game.FlySortie();
        game.WaitForWindow<ResultsBaseWindow>();
        Assert.True(game.RaidResult?.IsWin);
    }

    [Fact]
    public void A_save_of_the_first_release_that_was_left_a_year_ahead_goes_on_from_where_it_was()
    {
        TestOptions options = new() { KeptFolder = _folder.FullName };

        // The clock starts a year before the save was left. Timers compared with it as they stand
        // would have a year more to run, yet the tower must show about the same three minutes as
        // without the shift.
        using var game = TestGame.AtBase(options: options with { StartTime = options.StartTime.AddYears(-1) });

        Assert.InRange(game.TowerOn(UpgradingSlot)!.GetTimeLeft(), 170, 205);
    }

    [Fact]
    public void A_save_beside_the_device_id_of_another_folder_starts_no_second_account()
    {
        // The save stays while the id beside it is replaced by a new one, so the two no longer
        // match.
        File.Delete(Path.Combine(_folder.FullName, DeviceIdFile.FileName));
        DeviceIdFile.ReadOrCreate(_folder.FullName, saveExists: false);

        // Dispose is reached only if the launch wrongly succeeds. It then ends that game, and
        // Throws reports the missing exception.
        var refusal = Assert.Throws<SaveFileException>(() =>
            TestGame.Launched(options: new() { KeptFolder = _folder.FullName }).Dispose());

        Assert.Contains("belongs to another device-id", refusal.Message);
    }
}
