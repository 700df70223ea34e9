namespace Korvane.Meta.Windows.Towers;

internal static class TowerPreview
{
    private const string FakeFireAnimState = "info_idle";

    /// <summary>Puts a tower on the stage, whole and firing at nothing. False when the key has no settings.</summary>
    public static bool ShowTowerModel(this RenderObjectLayout stage, WindowView window, string? visualKey)
    {
        if (ResourceManager.FindSettings<TowerVisualSettings>(visualKey) is not { } settings)
            return false;

        stage.ShowModel(window, settings.TowerPrefabKey);
        if (stage.Object.Find<TowerLayout>() is { } tower)
        {
            tower.SetDestroyed(false);
            (tower.AnimationLayout ?? stage.Object.Find<AnimationLayout>())?.Animation?.Play(FakeFireAnimState);
        }

        return true;
    }
}
