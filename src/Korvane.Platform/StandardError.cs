using System.Runtime.InteropServices;

namespace Korvane.Platform;

/// <summary>Where the program's complaints go, which after a double click is nowhere that the player looks.</summary>
public static partial class StandardError
{
    private const int ParentProcess = -1;
    private const int ErrorHandle = -12;
    private const int DiskFile = 1;
    private const int Pipe = 3;

    /// <summary>Whether it leads to a terminal, a pipe or a file.</summary>
    public static bool IsRead
    {
        get
        {
            if (!Console.IsErrorRedirected)
                return true;
            if (OperatingSystem.IsWindows())
                return GetFileType(GetStdHandle(ErrorHandle)) is DiskFile or Pipe;

            // A Linux desktop hands its programs the null device, or a socket to the system's journal.
            var target = new FileInfo("/proc/self/fd/2").LinkTarget ?? "";
            return target != "/dev/null" && !target.StartsWith("socket:", StringComparison.Ordinal);
        }
    }

    /// <summary>On Windows the program has no console of its own; this borrows that of whoever started it.</summary>
    public static void JoinTerminal()
    {
        if (OperatingSystem.IsWindows())
            _ = AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    private static partial int GetFileType(nint handle);
}
