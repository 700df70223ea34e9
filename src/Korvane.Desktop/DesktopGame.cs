using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;
using Korvane.Engine;
using Korvane.Engine.Ui;
using Korvane.Platform;
using Korvane.Platform.Devices;
using Korvane.Server;

namespace Korvane.Desktop;

/// <summary>The game as a player meets it: in a window, with the desktop's services and a log.</summary>
internal static class DesktopGame
{
    // In seconds. With fifteen programs to a core, the last frame has taken one and all of closing eleven.
    private const int FramePatience = 5;
    private const int ClosingPatience = 15;

    // Outlasts a game that hangs in a frame, and that may take nine seconds to end itself.
    private static readonly TimeSpan ClaimPatience = TimeSpan.FromSeconds(10);

    // How Linux, macOS and Windows say that another process holds a file.
    private static readonly int[] InUse = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Plays until the window closes and returns the exit code.</summary>
    /// <param name="watch">Is shown the window after each frame has been drawn.</param>
    public static int Play(HostOptions options, Action<DesktopWindow>? watch = null)
    {
        // The server runs on pool threads, and must not read or write numbers and names in the player's locale.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        ExitGuard? guard = null;
        try
        {
            RequireOpenSsl();
            using var claim = Claim(options.DataDirectory);
            CompileAheadAsLastTime(options.DataDirectory);
            using var log = new LogOutput(options.DataDirectory);
            using var device = DesktopDevice.Install(
                options.DataDirectory, GameServer.HasSave(options.DataDirectory), options.Time);
            using var host = new GameHost(options);
            using var window = DesktopWindow.Open("Korvane", options.ScreenSize);
            guard = new(() => window.IsClosing, FramePatience);
            device.Reminders.Opened += window.Raise;
            Screen.Resize(window.PixelSize.Width, window.PixelSize.Height);

            // Only the backdrop so far, but until its first picture a window shows whatever lay under it.
            window.Draw();
            host.Launch();
            window.SetIcon(Sprite.Svg("icons/helicopter").Texture);
            device.WatchLock(window.NoteLock);
            window.Run(host.Runtime, watch);
            guard.Patience = ClosingPatience;
            return 0;
        }
        catch (Exception failure)
        {
            guard?.Dismiss();
            LogOutput.WriteRefusal(options.DataDirectory, failure);
            return Refuse(failure switch
            {
                PlatformException or DeviceIdLostException => failure.Message,
                IOException or UnauthorizedAccessException or InvalidDataException => failure.Message,
                _ => $"The game has failed: {CauseOf(failure)}\n{LogOutput.PathIn(options.DataDirectory)} says more.",
            });
        }
    }

    /// <summary>Says in one line why the game cannot run, and in a message box too if nobody would read that line.</summary>
    public static int Refuse(string reason)
    {
        Console.Error.WriteLine($"Korvane: {reason.ReplaceLineEndings(" ")}");
        if (!StandardError.IsRead)
            DesktopWindow.ShowError("Korvane", reason);
        return 1;
    }

    /// <summary>One sentence, because a missing library is reported with every place where it was sought.</summary>
    private static string CauseOf(Exception failure) => failure.GetBaseException().Message.Split(". ", 2)[0].TrimEnd('.') + ".";

    /// <summary>Without it .NET would end the process at the first checksum, and tell nobody who has double-clicked it.</summary>
    private static void RequireOpenSsl()
    {
        string[] versions = ["libssl.so.3", "libssl.so.1.1"];
        if (OperatingSystem.IsLinux() && !versions.Any(version => NativeLibrary.TryLoad(version, out _)))
            throw new PlatformException("OpenSSL is missing on this system. Install the package that holds libssl.so.3.");
    }

    /// <summary>Has the runtime note which methods a start compiles, and compile those of the last one on another core.</summary>
    private static void CompileAheadAsLastTime(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>Makes sure that the folder can be written, and keeps a second copy of the game out of it.</summary>
    private static FileStream Claim(string folder)
    {
        var path = Path.Combine(folder, "lock");
        try
        {
            DataFolder.Create(folder);
            return OpenAlone(path);
        }
        catch (IOException failure) when (File.Exists(path))
        {
            throw new IOException(
                $"The data folder {folder} is in use by another copy of the game, or cannot be written.", failure);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new IOException($"The data folder {folder} cannot be written: {failure.Message}", failure);
        }
    }

    /// <summary>Gives the copy before this one the time to end, which it does only after its window has closed.</summary>
    private static FileStream OpenAlone(string path)
    {
        var clock = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException failure) when (InUse.Contains(failure.HResult) && clock.Elapsed < ClaimPatience)
            {
                Thread.Sleep(50);
            }
        }
    }
}
