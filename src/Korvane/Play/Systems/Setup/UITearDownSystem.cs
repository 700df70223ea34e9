/*
 * Destroys all windows through the window service when the battle is torn down.
 */
namespace Korvane.Play.Systems;

public sealed class UITearDownSystem : ITearDownStep
{
    public void TearDown() => WindowsService.Instance.DestroyAllWindow();
}
