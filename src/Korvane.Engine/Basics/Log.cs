/*
 * Passes each message with its severity straight to the subscribers of Written, on the caller's
 * thread; with no subscriber it is dropped. Guard runs a callback and turns what it throws into an
 * Error entry through Exception, so the caller carries on.
 */
namespace Korvane.Engine;

public enum Severity
{
    Debug,
    Info,
    Warning,
    Error,
}

public readonly record struct LogEntry(Severity Severity, string Message, Exception? Exception = null);

/// <summary>The developer log. The host decides where it goes.</summary>
public static class Log
{
    public static event Action<LogEntry>? Written;

    public static void Debug(string message) => Written?.Invoke(new(Severity.Debug, message));

    public static void Info(string message) => Written?.Invoke(new(Severity.Info, message));

    public static void Warning(string message) => Written?.Invoke(new(Severity.Warning, message));

    public static void Error(string message) => Written?.Invoke(new(Severity.Error, message));

    public static void Exception(Exception exception) => Written?.Invoke(new(Severity.Error, exception.Message, exception));

    /// <summary>Runs a callback whose failure must not end the frame.</summary>
    public static void Guard(Action? callback) => Guard(static action => action?.Invoke(), callback);

    /// <inheritdoc cref="Guard(Action?)"/>
    public static void Guard<T>(Action<T>? callback, T argument)
    {
        try
        {
            // A null callback does nothing. In a multicast delegate, a handler that throws skips
            // those after it, so Screen.Resize guards each handler by itself.
            callback?.Invoke(argument);
        }
        catch (Exception exception)
        {
            Exception(exception);
        }
    }
}
