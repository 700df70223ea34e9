namespace Korvane.Content.Models;

internal static class Anchors
{
    /// <summary>Puts an empty child at each of some places on a part, and names them as a group.</summary>
    public static PlaceholderGroup Anchor(this SceneObject part, string group, params IEnumerable<Vector3> places)
    {
        SceneObject[] points = [.. places.Select(place => new SceneObject(group).At(place))];
        part.Holding(points);
        return new(group, points);
    }
}
