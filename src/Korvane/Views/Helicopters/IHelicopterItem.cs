using Korvane.Play.Battles;

namespace Korvane.Views;

/// <summary>The card of one type of helicopter in a list. It holds a pooled object until <see cref="Cleanup"/>.</summary>
public interface IHelicopterItem
{
    event Action<IHelicopterItem>? EventHelicopterClick;

    bool Selected { get; }

    string Id { get; }

    string Type { get; }

    int VisualOrder { get; }

    /// <summary>The path of the helicopter's visual settings.</summary>
    string? VisualKey { get; }

    void SetSiblingIndex(int order);

    void Init();

    void Cleanup();

    void Select();

    void Unselect();

    /// <summary>Shows that the helicopter has already flown in this battle.</summary>
    void Used();

    UiObject GetGameObject();
}

/// <summary>The card of a helicopter that the player owns.</summary>
public interface INormalHelicopter
{
    UserHelicopter Helicopter { get; }

    string? VisualKey { get; }

    void RefreshHangarView(UserHelicopter helicopter);

    void RefreshPrebattleView(UserHelicopter helicopter);

    void RefreshSwitchHelicopterView(UserHelicopter helicopter);

    void RefreshBattleResultView(UserHelicopter helicopter, ResultHelicopterParameters resultHelicopter);
}

/// <summary>The card of a helicopter that is still to be built.</summary>
public interface IConstructionHelicopter
{
    HelicopterStaticParameters Helicopter { get; }

    string? VisualKey { get; }

    bool CanConstruct();
}
