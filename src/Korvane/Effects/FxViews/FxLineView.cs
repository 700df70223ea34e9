/*
 * Draws a line between two scene objects and follows them both until the duration ends, or until
 * it is killed if that is 0. Both ends start at the origin, so the line has no length during the
 * delay. There is no stop phase: a kill jumps straight to the cleanup state, which runs on the
 * next tick.
 */
namespace Korvane.Effects;

public sealed class FxLineView : PooledFxView
{
    private readonly SceneObject _from;
    private readonly SceneObject _to;
    private readonly LineRenderer _lineRenderer;
    private IFxState? _completeState;

    public FxLineView(FxLine fxLine, SceneObject from, SceneObject to, float delay, DeathNotifier? deathNotifier)
        : base(fxLine, isActive: true, fxLine.Delay + delay, fxLine.Duration, deathNotifier)
    {
        (_from, _to) = (from, to);
        _lineRenderer = Transform.Get<LineRenderer>();
        _lineRenderer.UseWorldSpace = true;
        _lineRenderer.SetPositions(from.Position, from.Position);
    }

    protected override void InitStates(IFxState played) =>
        _completeState = played.Next(Running(UpdatePosition)).Next(new FxActionState(Cleanup));

    protected override void Play() => Transform.Active = true;

    protected override void Interrupt() => SetState(_completeState);

    private void UpdatePosition(float dt) => _lineRenderer.SetPositions(_from.Position, _to.Position);
}
