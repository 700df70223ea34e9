using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Testing;

/// <summary>
/// Flies as a player does: it looks at the battle, and acts only by dragging the mouse and by the ability keys.
/// Its hands are off the controls while a window is open or no helicopter can fight.
/// </summary>
public sealed class Pilot
{
    private const float AbilityHold = 0.4f;

    /// <summary>Pixels from an enemy's centre within which the cursor counts as on it.</summary>
    private const float Tolerance = 4;

    /// <summary>Heights of the screen a second.</summary>
    private const float HandSpeed = 1.5f;

    /// <summary>Seconds between losing one target and turning to the next.</summary>
    private const float ReactionTime = 0.3f;

    private static readonly Key[] AbilityKeys = [Key.Q, Key.W, Key.E];

    private Vector2? _mouse;
    private int _targetId = World.NoId;
    private float _restsUntil;
    private int _nextAbility;
    private (Key Key, float Until)? _held;

    /// <summary>The abilities are used in turn, each as soon as its button is lit.</summary>
    public bool UsesAbilities { get; set; } = true;

    /// <summary>Whether it clears the huts and stores of a block too, and does so first.</summary>
    public bool ShootsDwellings { get; set; }

    /// <summary>Reports the next frame's input; to be called before every frame.</summary>
    public void Act()
    {
        if (WindowsService.Instance.WindowsCount > 0 || PlayerWeapon.ClearedToFire is not { } helicopter)
        {
            LetGo();
            return;
        }

        if (_held?.Until <= Frame.Time)
            ReleaseKey();

        if (ChooseTarget(helicopter) is not { } target || Frame.Time < _restsUntil)
            return;

        var miss = ScreenPointOf(target) - World.Hud.AimView.GetPosition();
        Drag(miss);
        if (UsesAbilities && _held is null && miss.Length() < Tolerance && !target.isDwelling)
            PressNextAbility(World.Hud.Layout);
    }

    public void LetGo()
    {
        if (_mouse is { } mouse)
            Input.ReleaseMouse(mouse);

        _mouse = null;
        ReleaseKey();
    }

    private static Vector2 ScreenPointOf(GameEntity enemy) =>
        enemy.View<EnemyView>() is { } view && Camera.Main?.WorldToScreen(view.GetCenterAim()) is { Z: > 0 } point
            ? point.XY
            : Vector2.NaN;

    private GameEntity? ChooseTarget(GameEntity helicopter)
    {
        if (World.Find(_targetId) is { } current && IsWorthAiming(current))
            return current;

        // The lock-on launcher needs no more attention for what it has locked, so those come last.
        var next = World.Group(GameMatcher.Enemy, GameMatcher.EnemyActivated)
            .Where(IsFairGame)
            .OrderBy(enemy => (enemy.isEnemyDetected, !enemy.isDwelling, enemy.isEnemyBuilding))
            .ThenBy(enemy => enemy.DistanceSquaredTo(helicopter.positionCurrent.Value))
            .FirstOrDefault();

        if (next is not null && next.entityId.Id != _targetId)
            (_targetId, _restsUntil) = (next.entityId.Id, Frame.Time + ReactionTime);

        return next;
    }

    private bool IsWorthAiming(GameEntity enemy) => IsFairGame(enemy) && (!enemy.isEnemyDetected || _held is not null);

    private bool IsFairGame(GameEntity enemy) =>
        enemy is { hasEnemy: true, isEnemyActivated: true }
        && (!enemy.isDwelling || ShootsDwellings && World.IsBlockActive(enemy.enemy.BlockId))
        && Screen.SafeArea.Contains(ScreenPointOf(enemy));

    private void Drag(Vector2 miss)
    {
        // The battle drops the touch when a window opens or the focus goes, and it then has to be put down anew.
        if (_mouse is not { } mouse || Input.FindTouch(Input.MouseId) is null)
        {
            var cursor = World.Hud.AimView.GetPosition();
            _mouse = UiPointer.HitTest(cursor) is null ? cursor : Screen.Size / 2;
            Input.PressMouse(_mouse.Value);
            return;
        }

        _mouse = mouse + miss.Normalized * MathF.Min(miss.Length(), HandSpeed * Screen.Height * Frame.DeltaTime);
        Input.MoveMouse(_mouse.Value);
    }

    private void PressNextAbility(BattleHudLayout hud)
    {
        if (!hud.Abilities[_nextAbility].Owner.IsActiveInHierarchy)
            _nextAbility = 0;

        if (!hud.Abilities[_nextAbility].Button.IsUsable)
            return;

        _held = (AbilityKeys[_nextAbility], Frame.Time + AbilityHold);
        Input.PressKey(AbilityKeys[_nextAbility]);
        _nextAbility = (_nextAbility + 1) % AbilityKeys.Length;
    }

    private void ReleaseKey()
    {
        if (_held is { Key: var key })
            Input.ReleaseKey(key);

        _held = null;
    }
}
