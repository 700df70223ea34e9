namespace Korvane.Content.Interface;

/// <summary>
/// Shows a bubble's body over a point higher or lower than the one that its root follows, at any zoom. The root's position
/// is a screen point with its depth, from which the point of the world is found again.
/// </summary>
public sealed class Reanchor(UiObject body, float rise) : Behaviour
{
    protected override void OnLateUpdate(float dt)
    {
        if (Camera.Main is { } camera)
            body.Position = camera.WorldToScreen(camera.ScreenToWorld(Owner.Position) + Vector3.Up * rise);
    }
}
