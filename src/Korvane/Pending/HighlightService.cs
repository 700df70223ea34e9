namespace Korvane.Play.Effects;

public sealed class HighlightService : Service<HighlightService>
{
    public void Update() { }
}
