using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Testing;

/// <param name="Reaction">The least and the most seconds between losing one target and turning to the next.</param>
/// <param name="Lag">How many seconds late the pilot sees the screen.</param>
/// <param name="Miss">The standard deviation of the aim along each axis, in pixels.</param>
/// <param name="AbilityPause">The mean seconds from one ability to the next.</param>
public sealed record Skill((float Least, float Most) Reaction, float Lag = 0, float Miss = 0, float AbilityPause = 0);

/// <summary>
/// Flies as a player does: it looks at the battle, and acts only by dragging the mouse and by the ability keys.
/// Its hands are off the controls while a window is open or no helicopter can fight.
/// </summary>
public sealed class Pilot(int seed = 0)
{
    private const float AbilityHold = 0.4f;

    /// <summary>Pixels from an enemy's centre within which the cursor counts as on it.</summary>
    private const float Tolerance = 4;

    /// <summary>Heights of the screen a second.</summary>
    private const float HandSpeed = 1.5f;

    /// <summary>Seconds for which the aim is off by the same amount, before the pilot corrects it and misses anew.</summary>
    private const float CorrectionTime = 0.5f;

    private static readonly Key[] AbilityKeys = [Key.Q, Key.W, Key.E];

    private readonly Random _random = new(seed);
    private readonly Queue<Sighting> _unseen = [];
    private Sighting _seen;
    private (Vector2 Offset, double Until) _miss;
    private Vector2? _mouse;
    private int _targetId = World.NoId;
    private double _restsUntil;
    private int _nextAbility;
    private double _nextAbilityAt;
    private (Key Key, double Until)? _held;

    /// <summary>Quick, and with a perfect aim, unless set.</summary>
    public Skill Skill { get; init; } = new(Reaction: (0.3f, 0.3f));

    /// <summary>The abilities are used in turn, each as soon as the pause is over and its button is lit.</summary>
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

        Look(helicopter);
        if (_seen.Target is not { } target)
            return;

        if (Frame.Time >= _miss.Until)
            _miss = (new Vector2(Gaussian(), Gaussian()) * Skill.Miss, Frame.Time + CorrectionTime);

        var way = target + _miss.Offset - World.Hud.AimView.GetPosition();
        Drag(way);
        if (UsesAbilities && _held is null && Frame.Time >= _nextAbilityAt && way.Length() < Tolerance && !_seen.IsDwelling)
            PressNextAbility(World.Hud.Layout);
    }

    public void LetGo()
    {
        if (_mouse is { } mouse)
            Input.ReleaseMouse(mouse);

        _mouse = null;
        _seen = default;
        _unseen.Clear();
        ReleaseKey();
    }

    private static Vector2 ScreenPointOf(GameEntity enemy) =>
        enemy.View<EnemyView>() is { } view && Camera.Main?.WorldToScreen(view.GetCenterAim()) is { Z: > 0 } point
            ? point.XY
            : Vector2.NaN;

    private float Between(float least, float most) => least + (most - least) * _random.NextSingle();

    private float Gaussian() => MathF.Sqrt(-2 * MathF.Log(1 - _random.NextSingle())) * MathF.Cos(Between(0, MathF.Tau));

    /// <summary>Choosing at once and acting on the choice late is the same as seeing the screen late.</summary>
    private void Look(GameEntity helicopter)
    {
        _unseen.Enqueue(ChooseTarget(helicopter) is { } target && Frame.Time >= _restsUntil
            ? new(Frame.Time, ScreenPointOf(target), target.isDwelling)
            : new(Frame.Time));

        // Half a frame of slack, so that rounding does not add a whole one to the lag.
        while (_unseen.TryPeek(out var next) && next.Time + Skill.Lag < Frame.Time + Frame.DeltaTime / 2)
            _seen = _unseen.Dequeue();
    }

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
            (_targetId, _restsUntil) = (next.entityId.Id, Frame.Time + Between(Skill.Reaction.Least, Skill.Reaction.Most));

        return next;
    }

    private bool IsWorthAiming(GameEntity enemy) => IsFairGame(enemy) && (!enemy.isEnemyDetected || _held is not null);

    private bool IsFairGame(GameEntity enemy) =>
        enemy is { hasEnemy: true, isEnemyActivated: true }
        && (!enemy.isDwelling || ShootsDwellings && World.IsBlockActive(enemy.enemy.BlockId))
        && Screen.SafeArea.Contains(ScreenPointOf(enemy));

    private void Drag(Vector2 way)
    {
        // The battle drops the touch when a window opens or the focus goes, and it then has to be put down anew.
        if (_mouse is not { } mouse || Input.FindTouch(Input.MouseId) is null)
        {
            var cursor = World.Hud.AimView.GetPosition();
            _mouse = UiPointer.HitTest(cursor) is null ? cursor : Screen.Size / 2;
            Input.PressMouse(_mouse.Value);
            return;
        }

        _mouse = mouse + way.Normalized * MathF.Min(way.Length(), HandSpeed * Screen.Height * Frame.DeltaTime);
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
        _nextAbilityAt = Frame.Time + Skill.AbilityPause * Between(0.75f, 1.25f);
    }

    private void ReleaseKey()
    {
        if (_held is { Key: var key })
            Input.ReleaseKey(key);

        _held = null;
    }

    /// <param name="Target">Where on the screen the pilot wants to aim, if anywhere.</param>
    private readonly record struct Sighting(double Time, Vector2? Target = null, bool IsDwelling = false);
}
