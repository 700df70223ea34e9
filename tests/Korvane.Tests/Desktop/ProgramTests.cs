/*
 * Starts the built program as a child process and checks how it behaves when it cannot or must not
 * run. Describe prepares the command line and environment, tests alter them where needed, and
 * AssertRefused runs the result and expects one line on the error stream and exit code 1. The
 * tests work in a temporary data folder that is deleted afterwards, so a process that still holds
 * files there has to be ended first.
 */
using System.Diagnostics;
using System.Net.Sockets;

namespace Korvane.Tests.Desktop;

/// <summary>The real program, in a process of its own.</summary>
public sealed class ProgramTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("korvane-");

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    [InlineData("--size 12", "is not a size")]
    [InlineData("--server ftp://host", "is not an http or https address")]
    [InlineData("--fly", "--fly")]
    public void A_bad_option_is_refused_in_one_line(string arguments, string reason) =>
        AssertRefused(Describe(_folder.FullName, arguments), reason);

    [Fact]
    public void An_unwritable_data_folder_is_refused_in_one_line()
    {
        var file = Path.Combine(_folder.FullName, "file");
        File.WriteAllText(file, "");

        // A path that leads through a regular file cannot be created by any user, whereas missing
        // permissions would not stop root.
        AssertRefused(Describe(Path.Combine(file, "data")), "cannot be written");
    }

    [Fact]
    public void A_missing_display_is_refused_in_one_line_even_beside_a_session_bus_that_never_answers()
    {
        var bus = Path.Combine(_folder.FullName, "bus");
        using Socket silence = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        silence.Bind(new UnixDomainSocketEndPoint(bus));
        // The socket takes connections into its backlog but nobody accepts or answers them. A
        // program that waits for the bus would hang until AssertRefused kills it.
        silence.Listen();

        var program = Describe(_folder.FullName);
        program.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        program.Environment["DBUS_SESSION_BUS_ADDRESS"] = $"unix:path={bus}";

        AssertRefused(program, "no display");
    }

    [Fact]
    public void A_failure_that_nobody_foresaw_is_told_in_one_line_and_logged()
    {
        // A program without its content.
        var program = _folder.CreateSubdirectory("program").FullName;
        // GetFiles does not look into subfolders, so whatever lies in them is left out of the
        // copy.
        foreach (var file in Directory.GetFiles(AppContext.BaseDirectory))
            File.Copy(file, Path.Combine(program, Path.GetFileName(file)));

        AssertRefused(Describe(_folder.FullName, folder: program), "The game has failed: There is no shader");

        // The player sees one line, while the log keeps the type of the exception for whoever has
        // to find the cause.
        Assert.Contains("KeyNotFoundException", File.ReadAllText(Path.Combine(_folder.FullName, "korvane.log")));
    }

    [Fact]
    public void A_second_copy_is_turned_away_and_a_lost_device_id_starts_no_new_account()
    {
        using (var first = Process.Start(Describe(_folder.FullName))!)
        {
            try
            {
                // The save shows that the first copy is up and using the folder. A second one
                // started sooner might win the race for it.
                Assert.True(SpinWait.SpinUntil(() => Server.GameServer.HasSave(_folder.FullName), TimeSpan.FromMinutes(1)));
                AssertRefused(Describe(_folder.FullName), "another copy");
                // Turning the second copy away must not disturb the one that is running.
                Assert.False(first.HasExited);
            }
            finally
            {
                first.Kill();
                // Kill only asks for the end. The files below are free for use once the process
                // has really gone.
                first.WaitForExit();
            }
        }

        Assert.Contains("another copy", File.ReadAllText(Path.Combine(_folder.FullName, "korvane.log")));

        // The save has come to no harm.
        TestGame.Launched(options: new() { KeptFolder = _folder.FullName }).Dispose();

        // The save is still there without the id that belongs to it, and the program must refuse
        // rather than begin afresh.
        File.Delete(Path.Combine(_folder.FullName, "device-id"));
        AssertRefused(Describe(_folder.FullName), "missing or damaged");
    }

    [Fact]
    public void A_game_that_hangs_ends_when_asked_to_and_the_next_one_waits_for_it()
    {
        // A stopped display makes it hang, which only one of our own may do.
        if (TestDisplay.ServerId is not { } server)
            return;

        var log = Path.Combine(_folder.FullName, "korvane.log");
        using var game = Process.Start(Describe(_folder.FullName))!;
        try
        {
            // This line in the log tells that the game is well under way, so the signals do not
            // hit it while it is still starting.
            Assert.True(SpinWait.SpinUntil(
                () => File.Exists(log) && File.ReadAllText(log).Contains("Attribution event"), TimeSpan.FromMinutes(1)));
            // The display is stopped before the game is asked to end, so the request finds a game
            // that already hangs.
            Send("STOP", server);
            Send("TERM", $"{game.Id}");

            // Refused for the lack of a display, it has got hold of the folder.
            var next = Describe(_folder.FullName);
            next.Environment["SDL_VIDEO_DRIVER"] = "dummy";
            next.Environment.Remove("DISPLAY");
            AssertRefused(next, "no display");
            // The next program got as far as looking for a display, which it does after taking the
            // folder. The hung game must have ended by then.
            Assert.True(game.HasExited);
        }
        finally
        {
            // The display has to go on whatever happened above, or later tests that draw on it
            // would hang too.
            Send("CONT", server);
            game.Kill();
        }

        // Process.Kill cannot send a chosen signal, so the shell does. Waiting for it keeps the
        // signals in order.
        static void Send(string signal, string process) =>
            Process.Start("sh", ["-c", $"kill -s {signal} {process}"]).WaitForExit();
    }

    [Fact]
    public void A_damaged_save_is_refused_in_one_line_and_a_damaged_lock_or_log_does_not_matter()
    {
        // A complete run leaves a valid save behind, so the damage below is the only thing wrong
        // with the folder.
        TestGame.Launched(options: new() { KeptFolder = _folder.FullName }).Dispose();
        foreach (var name in (string[])["server.db", "lock", "korvane.log"])
            File.WriteAllBytes(Path.Combine(_folder.FullName, name), [0xFF, 0x00, 0x7B]);

        AssertRefused(Describe(_folder.FullName), "server.db cannot be read and was left untouched");

        if (OperatingSystem.IsLinux())
        {
            var log = Path.Combine(_folder.FullName, "korvane.log");
            File.Delete(log);
            // Every write to /dev/full fails for lack of space. The refusal must still come out as
            // one line when it cannot be logged.
            File.CreateSymbolicLink(log, "/dev/full");
            AssertRefused(Describe(_folder.FullName), "server.db cannot be read");
        }
    }

    /// <summary>
    /// The extra arguments come after the data folder. Both paths are quoted because they may
    /// contain spaces.
    /// </summary>
    private static ProcessStartInfo Describe(string dataDirectory, string arguments = "", string? folder = null) =>
        new ProcessStartInfo("dotnet",
            $"\"{folder ?? AppContext.BaseDirectory}/Korvane.dll\" --data-dir \"{dataDirectory}\" {arguments}")
        {
            RedirectStandardError = true,

            // There is no such version, so a program that wants libicu aborts.
            Environment = { ["DOTNET_SYSTEM_GLOBALIZATION_APPLOCALICU"] = "1.0" },
        }.OnTestDisplay();

    /// <summary>
    /// A program that hangs is killed after a minute and then fails on its exit code, which is not
    /// 1. Killing it first also closes its error stream, so that reading to the end cannot block.
    /// </summary>
    private static void AssertRefused(ProcessStartInfo description, string reason)
    {
        using var program = Process.Start(description)!;
        if (!program.WaitForExit(TimeSpan.FromMinutes(1)))
            program.Kill();

        // Splitting an empty text still yields one empty line, so silence passes Single and fails
        // on the reason instead.
        Assert.Contains(reason, Assert.Single(program.StandardError.ReadToEnd().Trim().Split('\n')));
        Assert.Equal(1, program.ExitCode);
    }
}
