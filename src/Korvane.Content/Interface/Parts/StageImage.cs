using Korvane.Content.Maps;

namespace Korvane.Content.Interface;

/// <summary>
/// Shows what the model stage is filming, and has it filmed at the size at which it is shown. There is one stage, so of
/// several images the last to appear has it, and the others show nothing.
/// </summary>
public sealed class StageImage : TargetImage
{
    private static readonly List<StageImage> Running = [];

    static StageImage() => Runtime.OnReset(Running.Clear);

    public StageImage()
    {
        KeepAspect = true;
        TakesPointer = false;
    }

    private static bool IsFilming
    {
        get
        {
            foreach (var camera in Camera.Running)
            {
                if (camera.Target == ModelStage.Picture)
                    return true;
            }

            return false;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Running.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Running.Remove(this);
    }

    protected override void OnLateUpdate(float dt)
    {
        if (Running[^1] != this)
        {
            Texture = null;
            return;
        }

        // Any other scale is left out, or a window that pops in would ask for a new size every frame.
        var fitted = Owner.FindInParents<ScreenFitter>()?.Owner.LocalScale.X ?? 1;
        var pixels = Element.Size * fitted * (Owner.FindInParents<Canvas>()?.ScaleFactor ?? 1);
        ModelStage.Picture.Resize(Maths.RoundToInt(pixels.X), Maths.RoundToInt(pixels.Y));
        Texture = IsFilming ? ModelStage.Picture : null;
    }
}
