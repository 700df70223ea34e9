/*
 * Tutorial pre-battle window that shares PreBattleWindow's prefab key without inheriting from it.
 */
namespace Korvane.Meta.Windows.PreBattle;

public sealed class PreBattleTutorialWindow : WindowView
{
    protected override string GetPrefabPath() => ResourcesList.UiPrebattleWindow;
}
