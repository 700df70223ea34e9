/*
 * Paints a material over a model's surface and drives its strength through fade-in, run and
 * fade-out. InitStates chains these as states, Play claims the surface, and Complete clears it at
 * the end. Effects on one surface share its Painter, which decides whose updates count.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Effects;

public sealed class FxSurfaceView(FxSurface settings, SurfaceView surfaceView, float delay, DeathNotifier? deathNotifier)
    : FxView(settings.Delay + delay, settings.Duration, deathNotifier)
{
    /// <summary>
    /// Kept so that Interrupt can jump straight to the fade-out.
    /// </summary>
    private IFxState? _fadeOutState;
    private bool _started;

    // A model has one overlay. An effect that is still fading out must neither repaint nor remove that of its successor.
    private bool IsCovered => surfaceView.Painter is { IsCompleted: false } painter && painter != this;

    protected override void InitStates(IFxState played)
    {
        var fadedIn = played.Next(Following(settings.FadeIn, settings.FadeInDuration));
        _fadeOutState = InsertRunState(fadedIn).Next(Following(settings.FadeOut, settings.FadeOutDuration));
        _fadeOutState.Next(new FxActionState(Complete));
    }

    protected override void Play()
    {
        // Claimed before the first UpdateParams, which would otherwise be skipped while an earlier
        // effect is unfinished.
        surfaceView.Painter = this;
        surfaceView.SetMaterial(settings.Material);
        UpdateParams(settings.FadeIn, 0);
        _started = true;
    }

    protected override void Interrupt()
    {
        // Before Play the surface is untouched, so there is nothing to fade and cleaning up is
        // enough.
        if (_started)
            SetState(_fadeOutState);
        else
            Cleanup();
    }

    protected override void Release() => _started = false;

    /// <summary>
    /// An infinite effect sets the value once at fraction 0 and then rests in an empty state; a
    /// finite one follows the curve for Duration.
    /// </summary>
    private IFxState InsertRunState(IFxState previous) => IsInfinite
        ? previous.Next(new FxActionState(() => UpdateParams(settings.Value, 0))).Next(new FxEmptyState())
        : previous.Next(Following(settings.Value, Duration));

    private FxWaitState Following(Curve curve, float duration) =>
        new(duration, timeFractionCallback: t => UpdateParams(curve, t));

    private void UpdateParams(Curve curve, float t)
    {
        if (!IsCovered)
            surfaceView.SetParams(settings.Color, curve.Evaluate(t));
    }

    private void Complete()
    {
        // Only the overlay is left to a successor; this effect's own cleanup runs in either case.
        if (!IsCovered)
            surfaceView.Clear();
        Cleanup();
    }
}
