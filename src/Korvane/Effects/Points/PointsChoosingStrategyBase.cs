/*
 * Offers three ways to pick points from a group: all of them, the next in turn, or one at random.
 * The base class turns a missing group into an empty one, and an empty group yields an empty list.
 */
namespace Korvane.Effects;

public enum ChoosingStrategyType
{
    All,
    OneByOne,
    Random,
}

/// <summary>Picks, from a group of points on a unit, those that one shot, hit or cast uses.</summary>
public abstract class PointsChoosingStrategyBase(ChoosingStrategyType type, IReadOnlyList<SceneObject>? points)
{
    public ChoosingStrategyType Type => type;

    public IReadOnlyList<SceneObject> Points { get; } = points ?? [];

    public abstract List<SceneObject> GetPoints();
}

public sealed class AllPointsChoosingStrategy(IReadOnlyList<SceneObject>? points)
    : PointsChoosingStrategyBase(ChoosingStrategyType.All, points)
{
    /// <summary>
    /// Returns a new list, so a caller may change it without touching the group.
    /// </summary>
    public override List<SceneObject> GetPoints() => [.. Points];
}

public sealed class OneByOnePointsChoosingStrategy(IReadOnlyList<SceneObject>? points)
    : PointsChoosingStrategyBase(ChoosingStrategyType.OneByOne, points)
{
    /// <summary>
    /// The index of the point to hand out next; it stays below Points.Count.
    /// </summary>
    private int _current;

    public override List<SceneObject> GetPoints()
    {
        if (Points.Count == 0)
            return [];

        var point = Points[_current];
        // Wraps round after the last point: with three points the index runs 0, 1, 2, 0.
        _current = (_current + 1) % Points.Count;
        return [point];
    }
}

public sealed class RandomPointsChoosingStrategy(IReadOnlyList<SceneObject>? points)
    : PointsChoosingStrategyBase(ChoosingStrategyType.Random, points)
{
    /// <summary>
    /// Draws do not depend on each other, so the same point may come up twice in a row.
    /// </summary>
    public override List<SceneObject> GetPoints() => Points.Count == 0 ? [] : [Points[Rng.Range(0, Points.Count)]];
}
