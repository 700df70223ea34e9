/*
 * Colours a model through the overlay of its SurfaceView, with a strength that follows a fade-in,
 * a running and a fade-out curve. Effects on one model share the Painters list: Play appends to
 * it, Release removes from it, and only the last entry writes to the overlay. One that is covered
 * goes on computing its strength, so that Repaint can bring it back as it should look by then.
 */
namespace Korvane.Effects;

public sealed class FxSurfaceView(FxSurface settings, SurfaceView surfaceView, float delay, DeathNotifier? deathNotifier)
    : FxView(settings.Delay + delay, settings.Duration, deathNotifier)
{
    private IFxState? _fadeOutState;
    private bool _started;
    private float _strength;

    // A model has one overlay. An effect runs on unseen under a later one, and is seen again if it outlasts that.
    private bool IsOnTop => surfaceView.Painters is [.., var top] && top == this;

    protected override void InitStates(IFxState played)
    {
        var fadedIn = played.Next(Following(settings.FadeIn, settings.FadeInDuration));
        _fadeOutState = InsertRunState(fadedIn).Next(Following(settings.FadeOut, settings.FadeOutDuration));
        _fadeOutState.Next(new FxActionState(Complete));
    }

    protected override void Play()
    {
        // Joins the list before UpdateParams, which writes to the overlay only for the effect on
        // top.
        surfaceView.Painters.Add(this);
        surfaceView.SetMaterial(settings.Material);
        UpdateParams(settings.FadeIn, 0);
        _started = true;
    }

    protected override void Interrupt()
    {
        // A kill during the delay finds nothing on the model to fade out, so it goes straight to
        // the cleanup.
        if (_started)
            SetState(_fadeOutState);
        else
            Cleanup();
    }

    protected override void Release()
    {
        surfaceView.Painters.Remove(this);
        _started = false;
    }

    /// <summary>
    /// An endless effect holds the value at the start of the curve until it is killed; otherwise
    /// the curve is stretched over Duration, which does not include the fades.
    /// </summary>
    private IFxState InsertRunState(IFxState previous) => IsInfinite
        ? previous.Next(new FxActionState(() => UpdateParams(settings.Value, 0))).Next(new FxEmptyState())
        : previous.Next(Following(settings.Value, Duration));

    private FxWaitState Following(Curve curve, float duration) =>
        new(duration, timeFractionCallback: t => UpdateParams(curve, t));

    private void UpdateParams(Curve curve, float t)
    {
        _strength = curve.Evaluate(t);
        if (IsOnTop)
            surfaceView.SetParams(settings.Color, _strength);
    }

    private void Complete()
    {
        if (IsOnTop)
        {
            surfaceView.Clear();
            // This effect is still last in the list, as Cleanup removes it only afterwards, so the
            // one to show again is the last but one. With [A, B], B's end repaints A.
            if (surfaceView.Painters is [.., var beneath, _])
                beneath.Repaint();
        }

        Cleanup();
    }

    private void Repaint()
    {
        surfaceView.SetMaterial(settings.Material);
        surfaceView.SetParams(settings.Color, _strength);
    }
}
