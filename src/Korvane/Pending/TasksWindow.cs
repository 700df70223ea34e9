/*
 * Tasks window, open to subclassing, that adds only its prefab key.
 */
namespace Korvane.Meta.Windows.Tasks;

public class TasksWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiTasksWindow;
}
