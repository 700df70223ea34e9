namespace Korvane.Views;

/// <summary>Fits its element to the screen, and again whenever the window changes size.</summary>
public abstract class ScreenFitter : UiBehaviour
{
    protected abstract void Resize();

    protected override void OnCreated() => Screen.Resized += Resize;

    protected override void OnStart() => Resize();

    protected override void OnDestroyed() => Screen.Resized -= Resize;
}

/// <summary>Keeps the element over the safe area.</summary>
public sealed class UiResizer : ScreenFitter
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Resize();
    }

    protected override void Resize() => ApplySafeArea(Screen.SafeArea);

    private void ApplySafeArea(Rect area) =>
        (Element.AnchorMin, Element.AnchorMax) = (area.Min / Screen.Size, area.Max / Screen.Size);
}

/// <summary>Lets an element inside the safe area cover the whole screen.</summary>
public sealed class UiFullScreenStretch : ScreenFitter
{
    protected override void Resize()
    {
        var area = Screen.SafeArea;
        (Element.AnchorMin, Element.AnchorMax) = (-area.Min / area.Size, (Screen.Size - area.Min) / area.Size);
    }
}

/// <summary>Scales a picture of its native size until it covers the screen, cropped on one side.</summary>
public sealed class UiFullScreenResize : ScreenFitter
{
    protected override void Resize()
    {
        if (Owner.Find<Image>()?.Sprite is not { } sprite)
            return;

        var cover = Screen.Size / sprite.Size;
        Owner.LocalScale = new(MathF.Max(cover.X, cover.Y) / GameApplication.Instance.UiLayout.CanvasScaler.ScaleFactor);
    }
}
