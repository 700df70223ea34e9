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
        _logger = new LoggerConfiguration()
            .WriteTo.Console(LogEventLevel.Warning, standardErrorFromLevel: LogEventLevel.Warning)
            .WriteTo.File(
                Path.Combine(dataDirectory, "korvane.log"),
                fileSizeLimitBytes: 4 << 20,
                rollOnFileSizeLimit: true,
                retainedFileCountLimit: 2)
            .CreateLogger();
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        _logger.Dispose();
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
