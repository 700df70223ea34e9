namespace Korvane.Content.Models;

/// <summary>How a kind of window shows a model.</summary>
/// <param name="Yaw">Of the model; at 180 it faces the camera.</param>
/// <param name="Pitch">Degrees by which the camera looks down.</param>
/// <param name="Aspect">The narrowest picture, as width over height, into which the model must fit.</param>
internal readonly record struct Framing(string Action, float Yaw, float Pitch, float Aspect);

/// <summary>What the root of every unit's model carries.</summary>
internal static class ModelRig
{
    private const float FieldOfView = 26;
    private const float Margin = 1.06f;

    extension(SceneObject root)
    {
        /// <summary>Offers only the solid parts to overlays and highlights, which look wrong on blur and halos.</summary>
        public SceneObject WithSurfaces() => root.With(new RendererLayout
        {
            Renderers =
            [
                .. root.FindAllInChildren<MeshRenderer>(includeInactive: false)
                    .Where(renderer => renderer.SharedMaterial == Materials.Lit),
            ],
        });

        /// <summary>Frames an upright cylinder round the root, so that the model fits however the player turns it.</summary>
        public SceneObject WithPreviews(float radius, float bottom, float top, params ReadOnlySpan<Framing> framings)
        {
            foreach (var (action, yaw, pitch, aspect) in framings)
            {
                // Seen from above, the near rim hangs below the model's foot.
                var overhang = MathF.Min(radius, top - bottom) * MathF.Sin(pitch * Maths.DegToRad);
                var height = Margin * MathF.Max(2 * radius / aspect, top - bottom + 1.5f * overhang);
                var distance = height / 2 / MathF.Tan(FieldOfView / 2 * Maths.DegToRad);
                var focus = new Vector3(0, (bottom + top - overhang * 0.7f) / 2, 0);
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
