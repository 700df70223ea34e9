using Korvane.Content.Effects;

namespace Korvane.Content.Models;

internal static class Anchors
{
    // Of the way from the middle to the corners, where there is only air.
    private const float ShellReach = 0.85f;

    /// <summary>Puts an empty child at each of some places on a part, and names them as a group.</summary>
    public static PlaceholderGroup Anchor(this SceneObject part, string group, params IEnumerable<Vector3> places)
    {
        SceneObject[] points = [.. places.Select(place => new SceneObject(group).At(place))];
        part.Holding(points);
        return new(group, points);
    }

    public static PlaceholderGroup AnchorShell(this SceneObject part, Bounds body)
    {
        var anchor = part.Anchor(PointGroups.Shell, body.Center);
        anchor.Placeholders[0]?.Scaled(ShellReach * body.Extents.Length());
        return anchor;
    }
}
