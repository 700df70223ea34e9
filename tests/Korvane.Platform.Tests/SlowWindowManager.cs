/*
 * Holds up one left click on its way to the window under it. The constructor grabs the button on
 * the root window over its own X connection, and a background thread waits for the click, keeps it
 * for 200 ms, replays it and closes the connection, which also ends the grab. It must be made
 * before the click is sent, and HasDecided tells when the thread is done.
 */
using System.Runtime.InteropServices;

namespace Korvane.Platform.Tests;

/// <summary>Sees the next click before any window does, as a window manager may, and thinks it over.</summary>
internal sealed partial class SlowWindowManager : IDisposable
{
    private const string Library = "libX11.so.6";
    private const uint LeftButton = 1;
    private const uint AnyModifier = 1 << 15;
    private const uint ButtonPressMask = 1 << 2;
    private const int Freeze = 0;
    private const int LetThrough = 2;

    private readonly Thread _thread;

    public SlowWindowManager()
    {
        var display = XOpenDisplay(0);
        _ = XGrabButton(
            display, LeftButton, AnyModifier, XDefaultRootWindow(display), 0, ButtonPressMask, Freeze, Freeze, 0, 0);
        // Makes the server handle the grab before the constructor returns, so a click sent right
        // afterwards is caught.
        _ = XSync(display, 0);
        _thread = new(() => Decide(display)) { IsBackground = true };
        // Started only after the constructor's last use of the connection, so two threads don't
        // use it at once.
        _thread.Start();
    }

    public bool HasDecided { get; private set; }

    /// <summary>
    /// The wait is limited because without a click the thread stays blocked in XNextEvent.
    /// </summary>
    public void Dispose() => _thread.Join(TimeSpan.FromSeconds(10));

    [LibraryImport(Library)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(Library)]
    private static partial CULong XDefaultRootWindow(nint display);

    [LibraryImport(Library)]
    private static partial int XGrabButton(
        nint display, uint button, uint modifiers, CULong window, int ownerEvents,
        uint mask, int pointer, int keyboard, nint confine, nint cursor);

    [LibraryImport(Library)]
    private static partial int XNextEvent(nint display, Span<long> xEvent);

    [LibraryImport(Library)]
    private static partial int XAllowEvents(nint display, int mode, CULong time);

    [LibraryImport(Library)]
    private static partial int XSync(nint display, int discard);

    [LibraryImport(Library)]
    private static partial int XCloseDisplay(nint display);

    private void Decide(nint display)
    {
        // An XEvent is a union padded to 24 longs, so a smaller buffer would be overrun.
        _ = XNextEvent(display, stackalloc long[24]);
        Thread.Sleep(200);
        _ = XAllowEvents(display, LetThrough, default);
        _ = XSync(display, 0);
        _ = XCloseDisplay(display);
        HasDecided = true;
    }
}
