namespace Korvane.Services.StaticData;

/// <summary>A value that applies within a range of player levels.</summary>
public interface IPlayerLevelValue
{
    PlayerLevelRequirements? Requirements { get; }
}

internal static class PlayerLevelValues
{
    public static List<T> SortedByLevel<T>(this IEnumerable<T> values)
        where T : IPlayerLevelValue => [.. values.OrderBy(value => value.Requirements?.MinPlayerLevel)];

    /// <summary>The first value whose range holds the level, else the last one. A value without a range holds none.</summary>
    public static T? ForLevel<T>(this List<T> values, int playerLevel)
        where T : class, IPlayerLevelValue =>
        values.Find(value => value.Requirements?.Contains(playerLevel) == true) ?? values.LastOrDefault();
}
