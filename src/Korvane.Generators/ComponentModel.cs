using Microsoft.CodeAnalysis;

namespace Korvane.Generators;

internal enum KeyKind
{
    None,
    Unique,
    Shared,
}

internal enum Observation
{
    None,
    OwnEntity,
    AnyEntity,
}

internal sealed record FieldModel(string Name, string Type, KeyKind Key = KeyKind.None)
{
    public string Parameter => "new" + Names.Upper(Name);
}

/// <param name="Name">The class name without its ending "Component".</param>
/// <param name="FullName">The class name with its namespace.</param>
internal sealed record ComponentModel(string Name, string FullName, string Context, ItemList<FieldModel> Fields)
{
    public bool IsUnique { get; init; }

    public Observation Observation { get; init; }

    /// <summary>For a listener component, the interface of the listeners in its list.</summary>
    public string? ListenerInterface { get; init; }

    public Location? Location { get; init; }

    public bool IsFlag => Fields.Count == 0;

    public string Type => "global::" + FullName;

    public string Member => Names.Lower(Name);

    public string Presence => (IsFlag ? "is" : "has") + Name;

    public string Parameters => string.Join(", ", Fields.Select(each => $"{each.Type} {each.Parameter}"));

    public string Arguments => string.Join(", ", Fields.Select(each => each.Parameter));

    public string EventName => Observation == Observation.AnyEntity ? "Any" + Name : Name;

    /// <summary>A generator cannot see its own output, so the listener components are modelled rather than found.</summary>
    public ComponentModel ListenerIn(string space)
    {
        var name = EventName + "Listener";
        var listener = $"global::{space}.I{name}";
        var list = new FieldModel("value", $"global::System.Collections.Generic.List<{listener}>");
        return new ComponentModel(name, $"{space}.{name}Component", Context, new([list]))
        {
            ListenerInterface = listener,
            Location = Location,
        };
    }
}

/// <summary>The enumeration that gives a context its name, its namespace and the order of its slots.</summary>
internal sealed record OrderModel(string Context, string Namespace, string Name, ItemList<OrderEntry> Entries);

internal sealed record OrderEntry(string Component, Location Location);

/// <param name="Components">In slot order.</param>
internal sealed record ContextModel(string Name, string Namespace, IReadOnlyList<ComponentModel> Components)
{
    public string Entity => Name + "Entity";

    public string Context => Name + "Context";

    public string Matcher => Name + "Matcher";

    public string Lookup => Name + "ComponentsLookup";

    public string Member => Names.Lower(Name);
}

internal static class Names
{
    public static string Lower(string name) => char.ToLowerInvariant(name[0]) + name.Substring(1);

    public static string Upper(string name) => char.ToUpperInvariant(name[0]) + name.Substring(1);

    public static string WithoutEnding(string name, string ending) =>
        name.EndsWith(ending, StringComparison.Ordinal) ? name.Substring(0, name.Length - ending.Length) : name;
}
