/*
 * Moves the cursor and decides what the player aims at. Execute lets the stick move the cursor,
 * then casts a ray through it: TestCollide finds the enemy and keeps its id in _targetId, and
 * TestAoeCollide puts a ground point in place of that aim while an area ability is aimed.
 * UpdateAim and UpdateTarget then work from _targetId, so they have to come after the casts.
 * _assistEnable and _currentAssistTime carry a near miss from frame to frame until it becomes an
 * aim.
 */
using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>
/// The relative stick, the search for an enemy under the cursor, and the assist that pulls the cursor onto a near miss.
/// The weapons and abilities read the result, <c>AimReady</c> and <c>AimAbilityReady</c>, in the next frame.
/// </summary>
public sealed class PlayerAimSystem : IInitializeStep, IExecuteStep
{
    /// <summary>The cursor takes this many assist times to be pulled onto its target.</summary>
    private const float PullFactor = 1.5f;

    private readonly EntityGroup<GameEntity> _groupAimingAbility = World.Group(GameMatcher.AimingAbility);
    private readonly EntityGroup<GameEntity> _groupAimingArea =
        World.Group(GameMatcher.AimingAbility, GameMatcher.AbilityBehaviourArea);
    private readonly EntityGroup<GameEntity> _groupEnemiesSelect = World.Group(GameMatcher.Enemy, GameMatcher.SelectNotifier);
    private readonly int _checkAimMask = Layers.Mask(TargetSupportLayout.AimLayer);
    private readonly int _checkAssistMask = Layers.Mask(TargetSupportLayout.AssistLayer);
    private readonly int _checkAoeMask = Layers.Mask("platforms", "water");
    private readonly AimStick _stick = new();
    /// <summary>
    /// The enemy found by the last cast, near misses included. It can be set while AimReady is not,
    /// as long as the assist is still running.
    /// </summary>
    private int _targetId = World.NoId;
    private int _lastTargetId = World.NoId;
    /// <summary>
    /// True while a near miss waits for its assist time. A new enemy turns it on; a direct hit, an
    /// area aim or the end of that time turns it off.
    /// </summary>
    private bool _assistEnable = true;
    /// <summary>
    /// The state of the last frame, kept to notice the frame in which area aiming ends.
    /// </summary>
    private bool _isAimingAoeAbility;
    private float _timeToAssist;
    /// <summary>
    /// Counts from the last change of target. UpdateAimLockPosition advances it, so it stands still
    /// while the launcher is out of locks.
    /// </summary>
    private float _currentAssistTime;
    private float _currentAimTime;

    private static AimView Cursor => World.Hud.AimView;

    private bool IsAimingAbility => _groupAimingAbility.Count > 0;

    private bool IsAimingAoeAbility => _groupAimingArea.Count > 0;

    private EnemyView? TargetView => World.Find(_targetId)?.View<EnemyView>();

    public void Initialize()
    {
        _timeToAssist = World.Parameters.TimeToAssist;
        _stick.Calibrate();
    }

    public void Execute()
    {
        // The touch is looked up even without a helicopter, so that a finger put down early
        // already holds the stick when one can aim.
        var touch = _stick.FindTouch();
        if (PlayerWeapon.InFlight is not { } helicopter)
        {
            Cursor.Visible(false);
            _stick.Recentre(touch);
            ClearAimTarget();
            return;
        }

        Cursor.Visible(true);
        _stick.UpdateInput(touch);
        if (Camera.Main is { } camera)
        {
            var ray = camera.ScreenPointToRay(Cursor.GetPosition());
            TestCollide(helicopter, ray);
            TestAoeCollide(ray);
            UpdateAim(camera);
            UpdateTarget(helicopter, camera);
        }

        UpdateAimActive(helicopter);
        UpdateDetectTarget(helicopter);
    }

    /// <summary>
    /// Applies to the lock-on launcher only. PlayerAttackDetectSystem writes the count; until it
    /// has done so, the launcher counts as out of locks.
    /// </summary>
    private static bool IsOutOfLocks(GameEntity helicopter) =>
        helicopter.HasWeapon(ShotBehavior.target)
        && (!helicopter.hasHelicopterTargetCount || helicopter.helicopterTargetCount.Targets < 1);

    private static bool IsAimedAt(SceneObject model) =>
        World.Player.hasAimReady && World.Player.aimReady.CurrentTarget == model
        || World.Player.hasAimAbilityReady && World.Player.aimAbilityReady.CurrentTarget == model;

    private static void ClearAimTarget()
    {
        var player = World.Player;
        if (player.hasAimReady)
            player.RemoveAimReady();

        if (player.hasAimAbilityReady)
            player.RemoveAimAbilityReady();
    }

    /// <summary>
    /// While an ability is aimed both aims are written, so the weapon's aim follows the ability's.
    /// A null model stands for a point with no enemy.
    /// </summary>
    private void SetAimTarget(SceneObject? model, Vector3 point)
    {
        if (IsAimingAbility)
            World.Player.ReplaceAimAbilityReady(model, point);

        World.Player.ReplaceAimReady(model, point);
    }

    private void TestCollide(GameEntity helicopter, Ray ray)
    {
        var targetId = World.NoId;
        // The assist layer is tried only when the aim layer is missed, so a direct hit wins over a
        // near miss of another enemy.
        var direct = RayCaster.Cast(ray, _checkAimMask);
        if ((direct ?? RayCaster.Cast(ray, _checkAssistMask)) is { } hit)
        {
            targetId = TakeAim(helicopter, hit, isDirect: direct is not null);
        }
        else
        {
            // Only losing an enemy readies the gun: an area aim over open ground loses its point in every frame.
            // The lock-on launcher fires without an aim, so an enemy that the aim brushes must not hurry its salvos.
            if (World.Player is { hasAimReady: true, aimReady.CurrentTarget: not null }
                && !helicopter.HasWeapon(ShotBehavior.target))
            {
                helicopter.MakeShotDue();
            }

            ClearAimTarget();
        }

        // The same enemy as before keeps its assist time running. Another one starts again from 0
        // with the assist on, even after a direct hit: the aim is set by then, and the next direct
        // hit on that enemy turns the assist off again.
        if (targetId == _targetId)
            return;

        _targetId = targetId;
        _currentAssistTime = 0;
        _assistEnable = targetId != World.NoId;
        if (targetId == World.NoId)
            ClearAimTarget();
    }

    /// <returns>The id of the enemy that was hit, if it may be aimed at.</returns>
    private int TakeAim(GameEntity helicopter, RayHit hit, bool isDirect)
    {
        var viewId = ViewService.Instance.GetViewIdByTransform(hit.Object);
        // A hit on anything else, or on an enemy without a view, counts as no enemy, although the
        // ray did strike something.
        if (World.Game.GetEntityWithViewId(viewId) is not { hasEnemy: true, isNonTarget: false, isEnemyActivated: true } enemy
            || enemy.View<EnemyView>()?.GetTransform() is not { } model)
        {
            return World.NoId;
        }

        // The launcher passes over an enemy it has locked already, so its next lock goes to
        // another. An ability may still aim at that enemy.
        var isLockedAlready = enemy.isEnemyDetected && helicopter.HasWeapon(ShotBehavior.target);
        if (isLockedAlready && !IsAimingAbility)
            return World.NoId;

        // A near miss sets no aim here and has to wait for UpdateTarget. An ability is the
        // exception: it holds on to an enemy that is locked or aimed at already, even when the
        // cursor slips off it a little.
        if (isDirect || IsAimingAbility && (isLockedAlready || IsAimedAt(model)))
        {
            _assistEnable = false;
            SetAimTarget(model, hit.Point);
        }

        return enemy.entityId.Id;
    }

    private void TestAoeCollide(Ray ray)
    {
        // In the frame after area aiming ends, the selection is taken off all enemies, since
        // CheckAndSelectAoeEnemies no longer runs to do it.
        if (_isAimingAoeAbility && !IsAimingAoeAbility)
        {
            foreach (var enemy in _groupEnemiesSelect)
                enemy.selectNotifier.Notifier.Notify(false);
        }

        _isAimingAoeAbility = IsAimingAoeAbility;
        // This comes after TestCollide, so the ground point replaces an enemy aimed at in the same
        // frame. If the ray meets no ground, that aim stands.
        if (_groupAimingArea.Oldest is { } ability && RayCaster.Cast(ray, _checkAoeMask) is { } ground)
        {
            var anySelected = CheckAndSelectAoeEnemies(ability, ground.Point);
            SetAimTarget(null, ground.Point);
            Cursor.Locked(anySelected);
            Cursor.AoeAimPosition(ground.Point);
        }
    }

    private bool CheckAndSelectAoeEnemies(GameEntity ability, Vector3 point)
    {
        var anySelected = false;
        var effectIds = World.Catalogues.AbilitiesService.AbilityForId(ability.abilityId.Value)?.EffectIdList;
        // An unknown ability or one without effects gives a null list. The comparison is then
        // false, and nothing is selected.
        for (var i = 0; i < effectIds?.Count; i++)
        {
            if (EffectEntities.Record(effectIds[i]) is not { Target: AbilityBehaviourTypes.Area } effect)
                continue;

            foreach (var enemy in _groupEnemiesSelect)
            {
                // The loop does not stop at the first enemy inside, because those outside have to
                // be told that they are not selected.
                var selected = enemy.IsInArea(point, effect.RadiusSqr ?? 0);
                enemy.selectNotifier.Notifier.Notify(selected);
                anySelected |= selected;
            }
        }

        return anySelected;
    }

    /// <summary>Once the finger is off the stick, the cursor closes in on its target and stays with it.</summary>
    private void UpdateAim(Camera camera)
    {
        // The time goes back to 0 while the finger is down or no enemy is found, so each pull
        // starts from its beginning.
        if (_stick.IsHeld || TargetView is not { } target)
        {
            _currentAimTime = 0;
            return;
        }

        var centre = camera.WorldToScreen(target.GetCenterAim()).XY;
        // With an assist time of 0.4 the pull is given 0.6.
        var pull = Maths.ShareOfWay(World.Progress(_currentAimTime, _timeToAssist * PullFactor), World.DeltaTime);
        AimStick.UpdateAimPosition(Maths.Lerp(Cursor.GetPosition(), centre, pull));
        _currentAimTime += World.DeltaTime;
    }

    private void UpdateTarget(GameEntity helicopter, Camera camera)
    {
        // Without locks the assist, the lock mark and the notifier all rest, though TestCollide
        // may still have set an aim.
        if (IsOutOfLocks(helicopter))
            return;

        var target = TargetView;
        if (IsAimingAoeAbility)
        {
            _assistEnable = false;
        }
        else if (!_assistEnable)
        {
            Cursor.Locked(target is not null);
        }
        else if (_currentAssistTime > _timeToAssist)
        {
            // The near miss now becomes an aim at the enemy's centre, not at the point the ray
            // hit. The null check matters at the start, when the assist is on before any enemy has
            // been found.
            _assistEnable = false;
            if (target is not null)
                SetAimTarget(target.GetTransform(), target.GetCenterAim());
        }

        var destination = target is null ? Cursor.GetPosition() : camera.WorldToScreen(target.GetCenterAim()).XY;
        // The mark gets the full assist time to reach a near miss and half of it otherwise, 0.4
        // against 0.2 for example. Without a target it goes back to the cursor.
        UpdateAimLockPosition(destination, _assistEnable && target is not null ? _timeToAssist : _timeToAssist / 2);
        helicopter.aimingNotifier.Notifier.Notify(target);
    }

    private void UpdateAimLockPosition(Vector2 destination, float duration)
    {
        var share = Maths.ShareOfWay(World.Progress(_currentAssistTime, duration), World.DeltaTime);
        var position = Maths.Lerp(Cursor.GetAssistPosition(), destination, share);
        Cursor.LockPosition(position);
        // The player's aim position is that of the travelling lock mark, not that of the cursor.
        World.Player.ReplaceAimPosition(position);
        _currentAssistTime += World.DeltaTime;
    }

    /// <summary>
    /// An area ability keeps the cursor active over open ground, and another ability needs an
    /// enemy. With no ability aimed, only a lack of locks turns it off.
    /// </summary>
    private void UpdateAimActive(GameEntity helicopter) =>
        Cursor.Active(IsAimingAbility ? IsAimingAoeAbility || _targetId != World.NoId : !IsOutOfLocks(helicopter));

    /// <summary>Starts the cursor's lock-on animation whenever the launcher turns to another enemy.</summary>
    private void UpdateDetectTarget(GameEntity helicopter)
    {
        var isLocking = helicopter.HasWeapon(ShotBehavior.target) && World.Player.hasAimReady && !IsOutOfLocks(helicopter);
        if (!isLocking || World.Find(helicopter.helicopterAim.TargetId) is not { hasEnemySignatureRadius: true } enemy)
        {
            // Forgetting the enemy lets the animation play again when the launcher comes back to
            // the same one.
            _lastTargetId = World.NoId;
        }
        else if (enemy.entityId.Id != _lastTargetId)
        {
            _lastTargetId = enemy.entityId.Id;
            Cursor.AimAnimation(enemy.enemySignatureRadius.SignatureRadius);
        }
    }
}
