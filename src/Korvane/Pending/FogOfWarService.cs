/*
 * Fog of war service whose Update has an empty body.
 */
namespace Korvane.Play.Effects;

public sealed class FogOfWarService : Service<FogOfWarService>
{
    public void Update() { }
}
