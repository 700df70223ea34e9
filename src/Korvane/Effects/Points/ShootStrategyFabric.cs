/*
 * Creates the point strategy for a type, with a turn counter of its own if it goes one by one, or
 * null for an undefined type.
 */
namespace Korvane.Effects;

public static class ShootStrategyFabric
{
    public static PointsChoosingStrategyBase? Create(ChoosingStrategyType type, IReadOnlyList<SceneObject>? points) => type switch
    {
        ChoosingStrategyType.All => new AllPointsChoosingStrategy(points),
        ChoosingStrategyType.OneByOne => new OneByOnePointsChoosingStrategy(points),
        ChoosingStrategyType.Random => new RandomPointsChoosingStrategy(points),
        _ => null,
    };
}
