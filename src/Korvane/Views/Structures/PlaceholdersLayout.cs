namespace Korvane.Views;

/// <summary>The named groups of points on a model at which shots start, hits land and effects play.</summary>
public sealed class PlaceholdersLayout : Behaviour
{
    private readonly Dictionary<string, List<SceneObject>> _placeholders = [];

    public required IReadOnlyList<PlaceholderGroup> Placeholders { get; init; }

    public IEnumerable<string> GroupNames => Placeholders.Select(group => group.Name);

    public IReadOnlyList<SceneObject>? GetPlaceholders(string? name) =>
        string.IsNullOrEmpty(name) ? null : _placeholders.GetValueOrDefault(name);

    protected override void OnCreated()
    {
        foreach (var group in Placeholders)
            _placeholders.Add(group.Name, [.. group.Placeholders.OfType<SceneObject>()]);
    }
}

public sealed record PlaceholderGroup(string Name, IReadOnlyList<SceneObject?> Placeholders);
