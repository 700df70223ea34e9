/*
 * Tutorial dialogue window, using the general UiDialogueWindow prefab key.
 */
namespace Korvane.Meta.Windows.Tutorial;

public sealed class DialogueTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiDialogueWindow;
}
