/*
 * Checks DesktopSocket.IsClosed on an anonymous pipe whose write end plays the desktop: first open
 * and silent, then with a byte that nobody has read, and last closed while that byte still waits.
 */
using System.IO.Pipes;

namespace Korvane.Platform.Tests;

public sealed class DesktopSocketTests
{
    [Fact]
    public void A_desktop_counts_as_ended_once_it_hangs_up_and_not_while_it_is_silent_or_its_words_are_unread()
    {
        if (OperatingSystem.IsWindows())
            return;

        using var game = new AnonymousPipeServerStream(PipeDirection.In);
        using var desktop = new AnonymousPipeClientStream(PipeDirection.Out, game.ClientSafePipeHandle);
        var socket = new DesktopSocket((int)game.SafePipeHandle.DangerousGetHandle());

        Assert.False(socket.IsClosed);
        desktop.WriteByte(1);
        Assert.False(socket.IsClosed);
        desktop.Dispose();
        Assert.True(socket.IsClosed);
    }
}
