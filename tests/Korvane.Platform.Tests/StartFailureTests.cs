/*
 * Opens windows under settings that must make it fail, and checks that the failure is a
 * PlatformException with a readable message. Each case first applies the test display, then its
 * own bad setting, and only then opens the window.
 */
using SDL;

namespace Korvane.Platform.Tests;

public sealed class StartFailureTests
{
    public StartFailureTests() => WindowTest.UseTestDisplay();

    [Fact]
    public void A_broken_OpenGL_does_not_end_the_process()
    {
        const string forbidden = "LIBGL_ALWAYS_INDIRECT";
        NativeEnvironment.Set(forbidden, "1");

        // Dispose closes the window should it open after all, in which case Throws fails the test.
        var failure = Assert.Throws<PlatformException>(() => DesktopWindow.Open("Korvane").Dispose());

        // Put back before the message is checked, so a wrong message doesn't leave it set for
        // later tests.
        NativeEnvironment.Set(forbidden, "0");
        Assert.StartsWith("OpenGL 3.3 is not available", failure.Message);
    }

    [Theory]
    [InlineData("SDL_VIDEO_DRIVER", "offscreen", "There is no display")]
    [InlineData("SDL_VIDEO_DRIVER", "none", "There is no display")]
    [InlineData("SDL_OPENGL_LIBRARY", "/no/such/library.so", "OpenGL 3.3 is not available")]
    public void A_machine_that_cannot_show_the_game_says_so_in_one_line(string setting, string value, string message)
    {
        // The override priority makes the hint win over an environment variable of the same name.
        SDL3.SDL_SetHintWithPriority(setting, value, SDL_HintPriority.SDL_HINT_OVERRIDE);

        var failure = Assert.Throws<PlatformException>(() => DesktopWindow.Open("Korvane").Dispose());

        Assert.StartsWith(message, failure.Message);
        Assert.DoesNotContain('\n', failure.Message);
    }
}
