using Korvane.Engine.Ui;

namespace Korvane.Platform.Graphics;

/// <summary>Takes the edge off a change of screen: the last picture from before it fades over those that follow.</summary>
internal sealed class Dissolve(GraphicsDevice device)
{
    private const float Length = 0.15f;

    /// <summary>For how long the old screen may hide that the new one is still making its pictures.</summary>
    private const float LongestWait = Length / 2;

    // So that a slow frame, such as the first of a new scene, does not swallow all of it.
    private const float LongestStep = Length / 3;

    private RenderTarget? _picture;

    // Lies over the last frame, which Begin may have drawn once more. So it outlives the fading.
    private RenderTarget? _shown;

    private float _age;
    private float _fadesFrom;
    private bool _isNew;
    private bool _isSceneKept;

    /// <summary>Whether nothing of the new screen is to be seen yet, so that it need not be drawn.</summary>
    public bool HidesAll => _picture is not null && !_isSceneKept && _fadesFrom == _age;

    /// <param name="show">Draws the last frame, with what may still be fading in it, into a framebuffer.</param>
    /// <param name="isSceneKept">That is the interface alone, and the new frames are to be seen through it at once.</param>
    public void Begin(Action<uint> show, bool isSceneKept)
    {
        var picture = new RenderTarget(Screen.Width, Screen.Height);
        show(device.Uploaded(picture).Framebuffer);

        // Another change may follow in this very frame, and then draws the last one again with all that is in it.
        if (_picture is not null && _picture != _shown)
            device.Drop(_picture);
        (_picture, _age, _fadesFrom, _isNew, _isSceneKept) = (picture, 0, 0, !isSceneKept, isSceneKept);
    }

    /// <summary>The old screen, for the frame that has changed it; null in all others.</summary>
    public RenderTarget? TakeNewPicture()
    {
        var picture = _isNew ? _picture : null;
        _isNew = false;
        return picture;
    }

    /// <param name="mayShow">Whether the new screen has its pictures, and this frame the time to draw it.</param>
    public void Advance(bool mayShow)
    {
        if (_picture is null)
            return;

        _age += MathF.Min(Frame.DeltaTime, LongestStep);
        if (!mayShow && _age <= LongestWait)
            _fadesFrom = _age;
        if (_age >= Length)
            _picture = null;
    }

    /// <param name="ui">The interface of that frame.</param>
    public void Cover(UiDrawList ui)
    {
        if (HidesAll)
            ui.Clear();
        if (_picture is not null)
            ui.Cover(_picture, Ease(1 - Maths.InverseLerp(_fadesFrom, Length, _age)));

        if (_shown is not null && _shown != _picture)
            device.Drop(_shown);
        _shown = _picture;
    }

    // What is new is to be seen soon, and what is old to go unnoticed.
    private static float Ease(float left) => left * left;
}
