/*
 * Draws the aiming cursor as one of four crosses, together with a pooled marker on the ground.
 * ChangeAim picks the cross that later calls work on; Active and Locked store their flag and
 * repaint that cross and the marker through UpdateView. ShowAoeAim and Visible meet in UpdateAoe,
 * which decides whether the marker is seen. Until InitAoeAim has taken the marker from its pool,
 * calls to scale or move it do nothing.
 */
using Korvane.Play.Systems;

namespace Korvane.Play.Hud;

/// <summary>The cursor, and the marker on the ground for area abilities. The cursor's place is the battle's aim.</summary>
public sealed class AimView(AimCursorLayout layout) : View
{
    public const string AimAnimState = "Aim";

    private AimCrossLayout? _currentAim;
    private AoeAimLayout? _aoe;
    private bool _showsAoe;
    private bool _locked;
    private bool _active;

    public override void Init() => HideMessage();

    public override void Cleanup()
    {
        // Once released, the marker must also be forgotten: a kept reference would let later calls
        // move a pooled object and would stop InitAoeAim from taking a new one.
        ResourceManager.Release(_aoe?.Owner);
        _aoe = null;
        HideMessage();
    }

    public override void Update(float dt) { }

    public void ChangeAim(ShotBehavior? shotBehavior, bool useAbility)
    {
        _currentAim = useAbility ? layout.Ability : shotBehavior switch
        {
            ShotBehavior.nontarget => layout.NonTarget,
            ShotBehavior.target => layout.Target,
            ShotBehavior.machinegun => layout.Machinegun,
            _ => null,
        };
        // With no weapon and no ability there is no match, so all four crosses go off.
        foreach (var cross in (ReadOnlySpan<AimCrossLayout>)[layout.Machinegun, layout.NonTarget, layout.Target, layout.Ability])
            cross.Owner.Active = cross == _currentAim;
    }

    public void InitAoeAim() =>
        _aoe ??= ResourceManager.PoolOf(ResourcesList.AoeAimAreaPrefab)
            .Take<AoeAimLayout>(World.Layout.BuildingsContainer, isActive: false);

    public void ShowAoeAim(bool show)
    {
        _showsAoe = show;
        UpdateAoe();
    }

    public void SetScaleAoeAim(float scale) => _aoe?.Owner.LocalScale = new(scale);

    public void AoeAimPosition(Vector3 position) => _aoe?.Owner.Position = position;

    public void Visible(bool visible)
    {
        layout.Owner.Active = visible;
        // The marker hangs in the buildings container, not under the cursor, so it has to be
        // hidden separately.
        UpdateAoe();
    }

    public void Active(bool active)
    {
        _active = active;
        UpdateView();
    }

    public void Locked(bool locked)
    {
        _locked = locked;
        UpdateView();
    }

    /// <param name="signatureRadius">The enemy's; a lock on it takes the inverse of this in seconds.</param>
    public void AimAnimation(float signatureRadius)
    {
        // The locked assist must already be showing, so Locked(true) has to come first, on a
        // cursor that is active.
        if (_currentAim is not { Animator: { } animator, IsRunning: true, AssistLocked.Active: true })
            return;

        // Speed 2 plays the one-second state in half a second, which keeps it in step with the
        // lock.
        animator.Speed = signatureRadius;
        animator.Play(AimAnimState);
    }

    public void Position(Vector2 position) => layout.Owner.Position = position.WithZ();

    public Vector2 GetPosition() => layout.Owner.Position.XY;

    public void LockPosition(Vector2 position)
    {
        _currentAim?.AssistNormal.Position = position.WithZ();
        _currentAim?.AssistLocked.Position = position.WithZ();
    }

    public Vector2 GetAssistPosition() => _currentAim?.AssistNormal.Position.XY ?? GetPosition();

    /// <summary>Tells the player that the ability needs a target.</summary>
    public void ShowMessage()
    {
        layout.Message.Animator.Enabled = true;
        layout.Message.Owner.Active = true;
        layout.Message.Animator.Restart();
    }

    public void HideMessage()
    {
        layout.Message.Animator.Enabled = false;
        layout.Message.Owner.Active = false;
    }

    /// <summary>Without a cursor there is no point of the ground to mark.</summary>
    private void UpdateAoe() => _aoe?.Owner.Active = _showsAoe && layout.Owner.Active;

    private void UpdateView()
    {
        if (_currentAim is { } cross)
        {
            // One pair of the three shows: unavailable wins over a lock, and a lock over normal.
            // The marker below has no unavailable look, so it follows the lock alone.
            cross.CrossNormal.Active = cross.AssistNormal.Active = _active && !_locked;
            cross.CrossLocked.Active = cross.AssistLocked.Active = _active && _locked;
            cross.CrossUnavailable.Active = cross.AssistUnavailable.Active = !_active;
        }

        _aoe?.Normal.Active = !_locked;
        _aoe?.Locked.Active = _locked;
    }
}
