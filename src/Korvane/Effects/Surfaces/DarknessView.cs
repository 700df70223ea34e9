/*
 * Builds a dark sheet across the main camera's view and attaches it to the camera, so that it
 * moves along. It starts hidden; Show switches it, and Cleanup destroys it.
 */
namespace Korvane.Effects;

/// <summary>Dims everything that the main camera sees, with a sheet just beyond its near plane.</summary>
public sealed class DarknessView
{
    private const float Offset = 0.1f;

    private static readonly Color DarknessColor = new(0, 0, 0, 0.78f);

    private readonly SceneObject _darkness;

    public DarknessView()
    {
        var camera = Camera.Main ?? throw new InvalidOperationException("There is no camera to darken.");
        // Two triangles that share the diagonal from corner 0 to corner 2 fill the rectangle.
        var sheet = new Mesh(camera.FrustumCorners(camera.NearPlane + Offset), [0, 1, 2, 0, 2, 3]);
        _darkness = sheet.ToObject("Darkness", new(ShaderConstants.Shaders.Darkness) { Color = DarknessColor });
        _darkness.SetParent(camera.Owner);
        Show(false);
    }

    public void Show(bool isVisible) => _darkness.Active = isVisible;

    public void Cleanup() => _darkness.Destroy();
}

public sealed record DarknessLayout(Renderer Renderer);
