using System.Diagnostics;

namespace Korvane.Platform;

/// <summary>
/// Ends the process if it lives on although it was asked to close. A window library, a driver or an exit handler can wait for
/// ever, unseen and with the save in its hands. The save is whole at any moment, so nothing is lost.
/// </summary>
public sealed class ExitGuard
{
    private static readonly TimeSpan Step = TimeSpan.FromSeconds(1);

    private readonly Func<bool> _isClosing;
    private volatile int _patience;
    private volatile bool _isDismissed;

    /// <param name="isClosing">Is called on another thread.</param>
    /// <param name="patience">See <see cref="Patience"/>.</param>
    public ExitGuard(Func<bool> isClosing, int patience)
    {
        _isClosing = isClosing;
        _patience = patience;
        new Thread(Watch) { Name = "Exit guard", IsBackground = true }.Start();
    }

    /// <summary>How many seconds closing may take in all.</summary>
    public int Patience
    {
        get => _patience;
        set => _patience = value;
    }

    /// <summary>Leaves the process alone from now on.</summary>
    public void Dismiss() => _isDismissed = true;

    private void Watch()
    {
        while (!_isClosing())
            Thread.Sleep(Step);

        // Counted in steps, because a time in which the whole process stood still must not count.
        for (var steps = 0; steps < _patience; steps++)
            Thread.Sleep(Step);

        if (_isDismissed)
            return;

        // The log may be just what hangs.
        var report = new Thread(static () => Log.Warning("The game has to close but hangs, so it ends itself."));
        report.IsBackground = true;
        report.Start();
        report.Join(3 * Step);

        // Nothing gentler is certain. The runtime's own exit waits for handlers, which may be what hangs.
        Process.GetCurrentProcess().Kill();
    }
}
