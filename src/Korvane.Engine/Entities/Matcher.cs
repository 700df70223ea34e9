/*
 * Describes which slots of an entity must all be filled, of which at least one must be, and which
 * must be empty. Each refinement returns a new matcher with merged slots and leaves the old one as
 * it was, so a matcher can serve as a dictionary key. Merging keeps every slot array sorted and
 * free of duplicates, and equality and hashing depend on that.
 */
namespace Korvane.Engine.Entities;

/// <summary>A condition on the filled slots of an entity. Matchers over the same slots are equal.</summary>
public sealed class Matcher<TEntity> : IEquatable<Matcher<TEntity>> where TEntity : Entity
{
    /// <summary>
    /// Used only to print the matcher; equality ignores it.
    /// </summary>
    private readonly IReadOnlyList<string> _names;
    private readonly int[] _all;
    private readonly int[] _any;
    private readonly int[] _none;

    /// <summary>Matches every entity; the three refinements narrow it.</summary>
    public Matcher(IReadOnlyList<string> componentNames) : this(componentNames, [], [], []) { }

    private Matcher(IReadOnlyList<string> names, int[] all, int[] any, int[] none)
    {
        _names = names;
        _all = all;
        _any = any;
        _none = none;
    }

    /// <summary>The slots whose filling or emptying can change the outcome.</summary>
    internal IEnumerable<int> Indices => _all.Union(_any).Union(_none);

    public Matcher<TEntity> AllOf(params int[] indices) => new(_names, Merge(_all, indices), _any, _none);

    /// <summary>
    /// A further call widens the choice instead of adding a second condition: AnyOf(1).AnyOf(2)
    /// accepts an entity with either slot filled.
    /// </summary>
    public Matcher<TEntity> AnyOf(params int[] indices) => new(_names, _all, Merge(_any, indices), _none);

    public Matcher<TEntity> NoneOf(params int[] indices) => new(_names, _all, _any, Merge(_none, indices));

    public Matcher<TEntity> AllOf(params Matcher<TEntity>[] components) => AllOf(IndicesOf(components));

    public Matcher<TEntity> AnyOf(params Matcher<TEntity>[] components) => AnyOf(IndicesOf(components));

    public Matcher<TEntity> NoneOf(params Matcher<TEntity>[] components) => NoneOf(IndicesOf(components));

    /// <summary>
    /// An empty _any has to be let through explicitly, since its count of filled slots is always 0.
    /// With _all [1, 3] and _none [4], an entity filling 1 and 3 matches until 4 is filled too.
    /// </summary>
    public bool Matches(TEntity entity) =>
        CountFilled(entity, _all) == _all.Length
        && (_any.Length == 0 || CountFilled(entity, _any) > 0)
        && CountFilled(entity, _none) == 0;

    public bool Equals(Matcher<TEntity>? other) =>
        other is not null && _all.SequenceEqual(other._all) && _any.SequenceEqual(other._any) && _none.SequenceEqual(other._none);

    public override bool Equals(object? obj) => Equals(obj as Matcher<TEntity>);

    /// <summary>
    /// Hashes the contents, because an array's own hash code goes by reference and would differ
    /// between equal matchers.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Hash(_all), Hash(_any), Hash(_none));

    public override string ToString()
    {
        (string Name, int[] Indices)[] conditions = [(nameof(AllOf), _all), (nameof(AnyOf), _any), (nameof(NoneOf), _none)];
        return string.Join('.', conditions
            .Where(condition => condition.Indices.Length > 0)
            .Select(condition => $"{condition.Name}({string.Join(", ", condition.Indices.Select(index => _names[index]))})"));
    }

    /// <summary>
    /// Sorting makes the order of calls irrelevant: [1, 3] merged with [2, 1] gives [1, 2, 3], as
    /// any other route to those slots does.
    /// </summary>
    private static int[] Merge(int[] present, int[] added) => [.. present.Union(added).Order()];

    /// <summary>
    /// Accepts only matchers with exactly one slot in _all and no other condition, and takes that
    /// slot; anything else throws.
    /// </summary>
    private static int[] IndicesOf(Matcher<TEntity>[] components) =>
        Array.ConvertAll(components, component => component is { _all: [var index], _any: [], _none: [] }
            ? index
            : throw new EntityException($"{component} cannot be combined.", "Combine matchers of single components."));

    private static int CountFilled(TEntity entity, int[] indices)
    {
        var filled = 0;
        foreach (var index in indices)
            filled += entity.HasComponent(index) ? 1 : 0;

        return filled;
    }

    private static int Hash(int[] indices)
    {
        var hash = new HashCode();
        foreach (var index in indices)
            hash.Add(index);

        return hash.ToHashCode();
    }
}
