namespace Korvane.Meta.Windows.Leagues;

/// <summary>The line between two zones of the league table.</summary>
public sealed class LeaguePlayerSeparatorView(string prefabPath, SceneObject parent) : View
{
    private SceneObject? _instance = ResourceManager.PoolOf(prefabPath).Take(parent);

    public override void Init() { }

    public override void Update(float dt) { }

    public override void Cleanup()
    {
        ResourceManager.Release(_instance);
        _instance = null;
    }
}
