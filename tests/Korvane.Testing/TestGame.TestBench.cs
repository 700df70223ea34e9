using Korvane.Content.Effects;
using Korvane.DevTools;
using Korvane.Meta;

namespace Korvane.Testing;

public sealed partial class TestGame
{
    /// <summary>Leaves the present scene for the effect test bench, to which the game itself has no way.</summary>
    public ClickAndShotController OpenTestBench()
    {
        GameApplication.LoadScene(new PreBattleEmptyScene(), _ => SceneLoader.Load(TestBenchScene.SceneName));
        var bench = Find<ClickAndShotController>();
        WindowsService.Instance.DestroyHud();
        LoaderScene.Hide();
        WaitUntil(() => !IsLoading && bench.DurationField.Text != "");
        return bench;
    }

    /// <summary>Opens a drop-down list and taps one of its rows.</summary>
    public void Choose(Dropdown list, string option)
    {
        Tap(list);
        Tap(list.Rows[list.Options.ToList().IndexOf(option)]);
    }
}
