namespace Korvane.Meta.Windows.Hud;

/// <summary>A card of the tower panel.</summary>
public interface ITowerItem
{
    event Action<ITowerItem>? EventTowerClick;

    TowerParameters Tower { get; }

    void Init();

    void Cleanup();

    void SetEnabled(bool value);

    SceneObject GetGameObject();
}
