/*
 * Advances the tutorial one step when the player closes the video.
 */
namespace Korvane.Views;

public sealed class VideoTutorialWindow : VideoWindow
{
    protected override void OnClose()
    {
        TutorialService.Instance.NextStep();
        base.OnClose();
    }
}
