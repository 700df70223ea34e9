namespace Korvane.Content.Maps;

/// <summary>The stage on which a scene films models for its windows. Unturned, its camera looks along +Z.</summary>
public static class ModelStage
{
    // Further down than any scene's camera sees, so that neither needs a layer of its own.
    private const float Depth = 2000;

    /// <summary>What every stage films into; only one scene is loaded at a time.</summary>
    public static RenderTarget Picture { get; } = new(512, 512);

    public static SceneObject Build(out RenderObjectLayout layout)
    {
        var camera = new Camera
        {
            Target = Picture,
            Background = Color.Clear,
            Lighting = Lighting.Studio,
            FieldOfView = 30,
            FarPlane = 300,
        };
        return new SceneObject("ModelStage").At(0, -Depth, 0)
            .Holding(
                new SceneObject("Target").As(out var target),
                new SceneObject("RenderCamera").At(0, 9, -24).Turned(16, 0, 0).With(camera).Inactive())
            .With(new RenderObjectLayout { Target = target, RenderCamera = camera }, out layout);
    }
}
