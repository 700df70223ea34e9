/*
 * Calls NextStep on the tutorial service before the base class handles the close.
 */
namespace Korvane.Meta.Windows.Tutorial;

public sealed class VideoTutorialWindow : VideoWindow
{
    protected override void OnClose()
    {
        TutorialService.Instance.NextStep();
        base.OnClose();
    }
}
