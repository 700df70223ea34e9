namespace Korvane.Platform.Graphics;

/// <summary>The uniform block <c>View</c> of <c>common.glsl</c>, field for field in the std140 layout.</summary>
internal readonly record struct ViewBlock(
    Matrix4x4 ViewProjection,
    Matrix4x4 WorldToShadow,
    Vector4 EyeAndTime,
    Vector4 ToSunAndShadowOffset,
    Vector4 SunAndHazeStart,
    Vector4 SkyLightAndHazeSlope,
    Vector4 GroundLightAndHazeStrength,
    Vector4 ZenithAndAspect,
    Vector4 Horizon,
    Vector4 Pixel)
{
    /// <summary>The constant <c>timeLoop</c> of <c>common.glsl</c>.</summary>
    private const double TimeLoop = 5200;

    // The engine's depth runs from 0 to 1, OpenGL's from -1 to 1.
    private static readonly Matrix4x4 ToGlDepth = Matrix4x4.CreateScale(1, 1, 2) * Matrix4x4.CreateTranslation(0, 0, -1);

    /// <summary>For masks and the interface, which know no eye and no light.</summary>
    public static ViewBlock Flat(Vector2 size, in Matrix4x4 viewProjection) => Of(size, viewProjection, default, Lighting.Studio);

    public static ViewBlock Of(Camera camera, Vector2 size, ShadowMap shadows)
    {
        var block = Of(size, camera.ViewProjection, camera.Owner.Position, camera.Lighting);
        return block with
        {
            WorldToShadow = shadows.WorldToMap,
            ToSunAndShadowOffset = block.ToSunAndShadowOffset with { W = 1.5f * shadows.TexelSize },
        };
    }

    private static ViewBlock Of(Vector2 size, in Matrix4x4 viewProjection, Vector3 eye, Lighting light) => new(
        viewProjection * ToGlDepth,
        default,
        new(eye, (float)(Frame.Time % TimeLoop)),
        new(light.ToSun.Normalized, 0),
        light.Sun.ToVector() with { W = light.HazeStart },
        light.SkyLight.ToVector() with { W = 1 / MathF.Max(1, light.HazeEnd - light.HazeStart) },
        light.GroundLight.ToVector() with { W = light.HazeStrength },
        light.Zenith.ToVector() with { W = size.X / size.Y },
        light.Horizon.ToVector(),
        new(Vector2.One / size, 0, 0));
}
