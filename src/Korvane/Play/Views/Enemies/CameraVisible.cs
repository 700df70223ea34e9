/*
 * Counts its object as visible while any renderer collected at start is; before that, it is not.
 */
namespace Korvane.Play.Views;

public sealed class CameraVisible : Behaviour
{
    private Renderer[] _renderers = [];

    public bool IsCameraVisible => Array.Exists(_renderers, static renderer => renderer.IsVisible);

    protected override void OnStart() => _renderers = [.. Owner.FindAllInChildren<Renderer>()];
}
