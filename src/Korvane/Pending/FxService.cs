/*
 * Takes requests to preload effects and to play them at a position or on a surface; a null effect
 * is accepted, and the empty bodies play nothing.
 */
using Korvane.Play.Notifiers;

namespace Korvane.Play.Effects;

public sealed class FxService : Service<FxService>
{
    public void Update(float dt) { }

    public void PreloadBattleFxs() { }

    public void PreloadMetaFxs() { }

    public void PlaySimple(FxSimple? fx, Vector3 position, SceneObject? parent, float delay, DeathNotifier? death) { }

    public void PlaySurface(FxSurface? fx, SurfaceView surfaceView, float delay, DeathNotifier? death) { }
}
