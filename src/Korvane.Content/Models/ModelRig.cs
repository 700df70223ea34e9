using Korvane.Meta.Views;
using Korvane.Play.Effects;

namespace Korvane.Content.Models;

/// <summary>How a kind of window shows a model.</summary>
/// <param name="Yaw">Of the model; at 180 it faces the camera.</param>
/// <param name="Pitch">Degrees by which the camera looks down.</param>
/// <param name="Margin">The picture's height as a multiple of the model's size.</param>
internal readonly record struct Framing(string Action, float Yaw, float Pitch, float Margin);

/// <summary>What the root of every unit's model carries.</summary>
internal static class ModelRig
{
    private const float FieldOfView = 26;

    extension(SceneObject root)
    {
        /// <summary>Offers the solid parts to overlays and highlights, which would look wrong on rotor blur or a halo.</summary>
        public SceneObject WithSurfaces() => root.With(new RendererLayout
        {
            Renderers =
            [
                .. root.FindAllInChildren<MeshRenderer>(includeInactive: false)
                    .Where(renderer => renderer.SharedMaterial == Materials.Lit),
            ],
        });

        public SceneObject WithPreviews(Vector3 focus, float size, params ReadOnlySpan<Framing> framings)
        {
            foreach (var (action, yaw, pitch, margin) in framings)
            {
                var distance = size * margin / 2 / MathF.Tan(FieldOfView / 2 * Maths.DegToRad);
                root.Add(new CameraSettingsLayout
                {
                    Action = action,
                    Init = true,
                    HelicopterLocalRotation = new(0, yaw, 0),
                    CameraLocalPosition = focus - Quaternion.Euler(pitch, 0, 0).Rotate(Vector3.Forward) * distance,
                    CameraLocalRotation = new(pitch, 0, 0),
                    FoV = FieldOfView,
                });
            }

            return root.With(new RenderTargetObjectLayout());
        }
    }
}
