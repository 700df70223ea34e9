namespace Korvane.Play.Effects;

public sealed class FxService : Service<FxService>
{
    public void Update(float dt) { }

    public void PreloadBattleFxs() { }
}
