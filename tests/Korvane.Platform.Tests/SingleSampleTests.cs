/*
 * Runs a test under the softpipe driver, which the class fixture selects before the test class is
 * made, because the base constructor already opens the window.
 */
namespace Korvane.Platform.Tests;

/// <summary>With a driver that cannot multisample, like that of some virtual machines.</summary>
public sealed class SingleSampleTests() : WindowTest(fullQuality: true), IClassFixture<SingleSampleTests.Driver>
{
    [Fact]
    public void The_world_is_seen_all_the_same()
    {
        new SceneObject().Add(new Camera { Background = Color.White });

        // Nothing is in front of the camera, so the middle must show its background.
        AssertColor(Color.White, Look(), Screen.Size / 2);
    }

    public sealed class Driver : IDisposable
    {
        public Driver() => Use("softpipe");

        public void Dispose() => Use("");

        private static void Use(string name) => NativeEnvironment.Set("GALLIUM_DRIVER", name);
    }
}
