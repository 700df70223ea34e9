/*
 * Battle HUD whose update methods and lifecycle overrides have empty bodies, so calling them
 * changes nothing on screen. Reading AimView or Layout throws NotSupportedException, so callers
 * can't reach the aim or the containers through this class. UpdateHelicopter is virtual, so a
 * subclass can handle the helicopter's parameters in its own way.
 */
using Korvane.Play.Model;
using Korvane.Play.Notifiers;
using Korvane.Play.Views;

namespace Korvane.Play.Hud;

public class BattleHudView : HudView
{
    public AimView AimView => throw new NotSupportedException();

    public BattleHudLayout Layout => throw new NotSupportedException();

    public void OnHelicopterChanged(HelicopterNotifiers notifiers) { }

    public void UpdateAbilities(List<GameEntity> abilities, GameEntity helicopter, EnergyChangedNotifier notifier) { }

    public virtual void UpdateHelicopter(HelicopterParameters parameters) { }

    public void UpdateProgress(float fraction) { }

    public void UpdateJoystickPosition(Vector2 position) { }

    public void AddHit(float value, HitLayout.HitState state, Vector3 position) { }

    protected override void OnLoad(UiLayout layout) { }

    protected override void OnShow() { }

    protected override void OnUpdate(float dt) { }

    protected override void OnHide() { }

    protected override void OnCleanup() { }

    protected override void OnDestroy() { }
}
