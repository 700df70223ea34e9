namespace Korvane.Engine.Rendering;

/// <summary>A renderer whose geometry is made anew for each camera in each frame, such as particles and lines.</summary>
public abstract class EffectRenderer : Renderer
{
    /// <summary>Called, farthest renderer first, for every camera that draws the object's layer.</summary>
    protected internal abstract void Draw(EffectBatch batch);
}
