/*
 * Creates an effect's view under a new id of its own, separate from targetViewId, and initialises
 * it after registration only if asked.
 */
using Korvane.Play.Effects;
using Korvane.Play.Notifiers;

namespace Korvane.Services;

public sealed partial class ViewService
{
    public int CreateEffectView(
        int targetViewId, SurfaceView? surfaceView, EffectSettings? settings, IReadOnlyList<SceneObject>? placeholders,
        TickNotifier tickNotifier, bool init) =>
        Create(id => new EffectView(id, targetViewId, surfaceView, settings, placeholders, tickNotifier), init);
}
