/*
 * Tells the WindowView base which prefab to use for the video tutorial.
 */
namespace Korvane.Meta.Windows.Tutorial;

public sealed class VideoTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiVideoWindow;
}
