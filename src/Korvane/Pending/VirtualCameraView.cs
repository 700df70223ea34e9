/*
 * Gives derived views their camera layout, required at construction; both win animation calls do
 * nothing.
 */
namespace Korvane.Play.Views;

public abstract class VirtualCameraView : View
{
    public required VirtualCamerasLayout Layout { get; init; }

    public void DisableWinAnimation() { }

    public void PlayWinAnimation() { }
}
