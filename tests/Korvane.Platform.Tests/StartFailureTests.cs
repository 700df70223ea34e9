using SDL;

namespace Korvane.Platform.Tests;

public sealed class StartFailureTests
{
    public StartFailureTests() => WindowTest.UseTestDisplay();

    [Theory]
    [InlineData("SDL_VIDEO_DRIVER", "offscreen", "There is no display")]
    [InlineData("SDL_VIDEO_DRIVER", "none", "There is no display")]
    [InlineData("SDL_OPENGL_LIBRARY", "/no/such/library.so", "OpenGL 3.3 is not available")]
    public void A_machine_that_cannot_show_the_game_says_so_in_one_line(string setting, string value, string message)
    {
        SDL3.SDL_SetHintWithPriority(setting, value, SDL_HintPriority.SDL_HINT_OVERRIDE);

        var failure = Assert.Throws<PlatformException>(() => DesktopWindow.Open("Korvane").Dispose());

        Assert.StartsWith(message, failure.Message);
        Assert.DoesNotContain('\n', failure.Message);
    }
}
