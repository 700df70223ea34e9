using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>Shows one status effect on a unit, however many stacks of it there are.</summary>
public sealed class EffectView(
    int id, int targetViewId, SurfaceView? surfaceView, EffectSettings? effectSettings, IReadOnlyList<SceneObject>? placeholders,
    TickNotifier tickNotifier) : View(id), ITickObserver
{
    private readonly List<IFxView> _fxs = [];
    private IFxView? _fxSurface;

    public int TargetViewId => targetViewId;

    public EffectSettings? GetVisualSettings() => effectSettings;

    public override void Init()
    {
        tickNotifier.Register(this);
        _fxs.AddRange(PlayAtPoints(effectSettings?.Fx));
    }

    public override void Cleanup()
    {
        PlayAtPoints(effectSettings?.AfterFx);
        _fxs.ForEach(fx => fx.Kill());
        _fxs.Clear();
        StopFxSurface();
        tickNotifier.Unregister(this);
    }

    public override void Update(float dt) { }

    public void OnTick() { }

    public void PlayFxSurface()
    {
        if (surfaceView is null)
            return;

        // An effect that returns to the top may never have been stopped; forgetting its overlay would leave that running.
        StopFxSurface();
        _fxSurface = FxService.Instance.PlaySurface(effectSettings?.FxSurface, surfaceView);
    }

    public void StopFxSurface()
    {
        _fxSurface?.Kill();
        _fxSurface = null;
    }

    private List<FxSimpleView> PlayAtPoints(FxSimple? fx) => fx is null || placeholders is null
        ? []
        : [.. placeholders.Where(point => point.Exists())
            .Select(point => FxService.Instance.PlaySimple(fx, point.Position, point))];
}
