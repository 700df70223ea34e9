using Korvane.Engine.Ui;

namespace Korvane.Platform.Graphics;

/// <summary>Takes the edge off a change of screen: the last picture from before it fades over those that follow.</summary>
internal sealed class Dissolve(GraphicsDevice device)
{
    private const float Length = 0.15f;

    /// <summary>For how long the old screen may hide that the new one still lacks a picture.</summary>
    private const float LongestWait = Length / 2;

    // So that a slow frame, such as the first of a new scene, does not swallow all of it.
    private const float LongestStep = Length / 3;

    private RenderTarget? _picture;
    private float _age;
    private float _fadesFrom;

    /// <param name="show">Draws the last frame, with what may still be fading in it, into a framebuffer.</param>
    public void Begin(Action<uint> show)
    {
        var picture = new RenderTarget(Screen.Width, Screen.Height);
        show(device.Uploaded(picture).Framebuffer);
        End();
        (_picture, _age, _fadesFrom) = (picture, 0, 0);
    }

    /// <param name="ui">The interface of the frame that is being drawn.</param>
    /// <param name="isComplete">Whether that frame has all its pictures.</param>
    public void Cover(UiDrawList ui, bool isComplete)
    {
        if (_picture is null)
            return;

        _age += MathF.Min(Frame.DeltaTime, LongestStep);
        if (!isComplete && _age <= LongestWait)
            _fadesFrom = _age;
        if (_age >= Length)
            End();
        else
            ui.Cover(_picture, Ease(1 - Maths.InverseLerp(_fadesFrom, Length, _age)));
    }

    // What is new is to be seen soon, and what is old to go unnoticed.
    private static float Ease(float left) => left * left;

    private void End()
    {
        if (_picture is not null)
            device.Drop(_picture);
        _picture = null;
    }
}
