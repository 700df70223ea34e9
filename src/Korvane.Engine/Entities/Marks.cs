namespace Korvane.Engine.Entities;

// What the source generator reads from the component declarations.

/// <summary>Base of the marks that put a component into a context. The mark's own name is the context's.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Enum)]
public abstract class ContextAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>An enumeration that lists every component of its context by name, in slot order.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class ComponentOrderAttribute : Attribute;

/// <summary>One entity holds the component, so the context offers accessors for it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UniqueAttribute : Attribute;

/// <summary>Changes of the component can be listened to: on the changed entity, or from any entity.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ObservedAttribute : Attribute
{
    public bool FromAnyEntity { get; init; }
}

/// <summary>The context finds the one entity that has a given value in this field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UniqueKeyAttribute : Attribute;

/// <summary>The context finds all entities that have a given value in this field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SharedKeyAttribute : Attribute;
