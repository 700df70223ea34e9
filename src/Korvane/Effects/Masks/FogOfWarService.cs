namespace Korvane.Effects;

/// <summary>Keeps the mask by which the base's fog parts over the unlocked blocks.</summary>
public sealed class FogOfWarService : MaskService<FogOfWarService>
{
    /// <summary>The tag of the fog's object in the base scene.</summary>
    public const string Tag = "FoW";

    private readonly Material _material = new(ShaderConstants.Shaders.FowMask) { Color = Color.White };
    private bool _isOn;

    public void SetRenderContext(Camera camera, FogOfWarLayout layout) => SetRenderContext(camera, layout.RenderTexture);

    public void TurnOnFog()
    {
        var fog = SceneLoader.FindWithTag(Tag) ?? throw new InvalidOperationException($"No object is tagged \"{Tag}\".");
        fog.Get<Renderer>().Enabled = true;
        _isOn = true;
    }

    public void AddRenderer(Renderer renderer) => Renderers.Add(renderer);

    public void RemoveRenderer(Renderer renderer) => Renderers.Remove(renderer);

    public void Update()
    {
        if (_isOn)
            Render();
    }

    protected override void Draw(CommandList commands, Renderer renderer)
    {
        _material.MainTexture = renderer.SharedMaterial?.MainTexture;
        commands.Draw(renderer, _material);
    }
}
