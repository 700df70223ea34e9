using Korvane.Engine;
using Serilog;
using Serilog.Core;
using Serilog.Events;
using Log = Korvane.Engine.Log;

namespace Korvane.Desktop;

/// <summary>Sends the log to a file in the data folder, and its warnings and errors to the console too.</summary>
internal sealed class LogOutput : IDisposable
{
    private readonly Logger _logger;

    public LogOutput(string dataDirectory)
    {
        _logger = ToFile(dataDirectory)
            .WriteTo.Console(LogEventLevel.Warning, standardErrorFromLevel: LogEventLevel.Warning)
            .CreateLogger();
        Log.Written += Write;
    }

    public static string PathIn(string dataDirectory) => Path.Combine(dataDirectory, "korvane.log");

    /// <summary>Leaves the reason for a refused start in the file alone, if the folder allows it.</summary>
    public static void WriteRefusal(string dataDirectory, Exception reason)
    {
        if (!Directory.Exists(dataDirectory))
            return;

        var logger = ToFile(dataDirectory).CreateLogger();
        logger.Fatal(reason, "The game cannot run: {Text:l}", reason.Message);
        Close(logger);
    }

    public void Dispose()
    {
        Log.Written -= Write;
        Close(_logger);
    }

    // Shared, because a second copy of the game writes here why it was turned away.
    private static LoggerConfiguration ToFile(string dataDirectory) => new LoggerConfiguration().WriteTo.File(
        PathIn(dataDirectory),
        fileSizeLimitBytes: 4 << 20,
        shared: true,
        rollOnFileSizeLimit: true,
        retainedFileCountLimit: 2);

    private static void Close(Logger logger)
    {
        try
        {
            logger.Dispose();
        }
        catch (IOException)
        {
            // The last lines did not fit on the disk. That must not hide why the game is ending.
        }
    }

    private void Write(LogEntry entry)
    {
        var level = entry.Severity switch
        {
            Severity.Debug => LogEventLevel.Debug,
            Severity.Info => LogEventLevel.Information,
            Severity.Warning => LogEventLevel.Warning,
            _ => LogEventLevel.Error,
        };
        _logger.Write(level, entry.Exception, "{Text:l}", entry.Message);
    }
}
