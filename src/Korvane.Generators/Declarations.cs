/*
 * Turns Roslyn symbols into the plain models that the writers work from. ReadComponent and
 * ReadOrder are the ways in; both find the context through ContextOf, and the remaining helpers
 * interpret attributes. Framework types are recognised by name and namespace, so renaming one
 * there requires changing the string here.
 */
using Microsoft.CodeAnalysis;

namespace Korvane.Generators;

/// <summary>Reads the component classes and the order lists out of the compilation.</summary>
internal static class Declarations
{
    public const string Framework = "Korvane.Engine.Entities";

    private const string DefaultContext = "Game";

    /// <summary>
    /// Types are written with global:: and keep their question marks, so they mean the same in
    /// generated code whatever namespace surrounds it.
    /// </summary>
    private static readonly SymbolDisplayFormat TypeFormat = SymbolDisplayFormat.FullyQualifiedFormat
        .AddMiscellaneousOptions(SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier);

    public static ComponentModel? ReadComponent(ISymbol? symbol)
    {
        // Interfaces holds just those the class declares itself. A class that gets IComponent
        // through its base class yields null.
        if (symbol is not INamedTypeSymbol type || !type.Interfaces.Any(each => Is(each, "IComponent")))
            return null;

        // Public instance fields in declaration order, which also becomes their order in the
        // model. Properties do not count, nor do fields of a base class.
        var fields = type.GetMembers().OfType<IFieldSymbol>()
            .Where(field => field is { IsStatic: false, DeclaredAccessibility: Accessibility.Public })
            .Select(field => new FieldModel(field.Name, field.Type.ToDisplayString(TypeFormat), KeyOf(field)));
        var name = Names.WithoutEnding(type.Name, "Component");
        return new ComponentModel(name, type.ToDisplayString(), ContextOf(type), new(fields))
        {
            IsUnique = Mark(type, "UniqueAttribute") is not null,
            Observation = ObservationOf(type),
            Location = type.Locations[0],
        };
    }

    public static OrderModel ReadOrder(INamedTypeSymbol list) =>
        new(ContextOf(list), list.ContainingNamespace.ToDisplayString(), list.Name,
            new(list.GetMembers().OfType<IFieldSymbol>().Select(member => new OrderEntry(member.Name, member.Locations[0]))));

    /// <summary>
    /// The first attribute whose direct base is ContextAttribute decides, and its class name gives
    /// the context. Without one the symbol belongs to the default context.
    /// </summary>
    private static string ContextOf(ISymbol symbol) =>
        symbol.GetAttributes().Select(mark => mark.AttributeClass).FirstOrDefault(mark => Is(mark?.BaseType, "ContextAttribute"))
            is { } context
            ? Names.WithoutEnding(context.Name, "Attribute")
            : DefaultContext;

    /// <summary>
    /// A field with both marks counts as Unique, since that is tested first.
    /// </summary>
    private static KeyKind KeyOf(IFieldSymbol field) =>
        Mark(field, "UniqueKeyAttribute") is not null ? KeyKind.Unique
        : Mark(field, "SharedKeyAttribute") is not null ? KeyKind.Shared
        : KeyKind.None;

    /// <summary>
    /// FromAnyEntity must be given as true; left out or set to false, it means OwnEntity.
    /// </summary>
    private static Observation ObservationOf(ISymbol type) => Mark(type, "ObservedAttribute") switch
    {
        null => Observation.None,
        var mark when mark.NamedArguments.Any(argument => argument is { Key: "FromAnyEntity", Value.Value: true }) =>
            Observation.AnyEntity,
        _ => Observation.OwnEntity,
    };

    private static AttributeData? Mark(ISymbol symbol, string name) =>
        symbol.GetAttributes().FirstOrDefault(mark => Is(mark.AttributeClass, name));

    /// <summary>
    /// A null type fails the name test, so its namespace is not read.
    /// </summary>
    private static bool Is(ISymbol? type, string name) =>
        type?.Name == name && type.ContainingNamespace.ToDisplayString() == Framework;
}
