namespace Korvane.Meta.Views;

/// <summary>A widget that floats over a point of the base.</summary>
public abstract class BubbleLayout : Behaviour
{
    /// <summary>The bubble's scale from the bottom of the screen (0) to its top (1), which gives it perspective.</summary>
    public Curve ScaleAnimation { get; init; } = Curve.Constant(1);

    public void Follow(Vector3 worldPoint)
    {
        if (Camera.Main is { } camera)
            Owner.Position = camera.WorldToScreen(worldPoint);
    }

    public void FollowAndScale(Vector3 worldPoint)
    {
        Follow(worldPoint);
        Owner.LocalScale = new(ScaleAnimation.Evaluate(Owner.Position.Y / Screen.Height));
    }
}
