/*
 * Tutorial tasks window that shares TasksWindow's prefab key without inheriting from it.
 */
namespace Korvane.Meta.Windows.Tasks;

public sealed class TaskTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiTasksWindow;
}
