/*
 * Builds C# source text from a context's model; nothing here touches a live entity. Context writes
 * the accessors that find, create and destroy the single holder of a unique component, and Indices
 * writes the registration of key indices beside the lookups that query them. The written code
 * leans on the other writers' output: the name and type tables, the matchers, and the Add, Replace
 * and presence members of the entity class. A change to a naming pattern there must be made here
 * too, or the generated code stops compiling.
 */
namespace Korvane.Generators;

/// <summary>The context class with the accessors of its unique components, and its key indices with their lookups.</summary>
internal static class ContextWriter
{
    public static string Context(ContextModel model) => $$"""
        public sealed partial class {{model.Context}}() : EntityContext<{{model.Entity}}>(
            new ContextInfo("{{model.Name}}", {{model.Lookup}}.componentNames, {{model.Lookup}}.componentTypes))
        {
            {{Code.Blocks(model.Components.Where(each => each.IsUnique).Select(each => Unique(model, each))).Indented()}}
        }
        """;

    public static string Indices(ContextModel model)
    {
        // One pair per key field. Ordinal order does not depend on the machine's culture, and the
        // sort is stable, so keys of one component stay in field order.
        var indices = model.Components
            .SelectMany(component => component.Fields.Where(field => field.Key != KeyKind.None).Select(key => (component, key)))
            .OrderBy(index => index.component.Name, StringComparer.Ordinal)
            .ToList();
        // Without keys neither class part is written, so the method that adds the indices does not
        // exist for such a context.
        if (indices.Count == 0)
            return "";

        var names = indices.Select(index => $"public const string {index.component.Name} = \"{index.component.Name}\";");
        // The names are constants of Contexts, so the registration, which sits in the same class,
        // uses them bare, while the extension class has to write Contexts before them.
        return $$"""
            public partial class Contexts
            {
                {{Code.Lines(names).Indented()}}

                private void Add{{model.Name}}Indices()
                {
                    {{Code.Lines(indices.Select(index => Registration(model, index.component, index.key))).Indented(2)}}
                }
            }

            public static partial class ContextsExtensions
            {
                {{Code.Blocks(indices.Select(index => Lookup(model, index.component, index.key))).Indented()}}
            }
            """;
    }

    /// <summary>
    /// The group is fetched at the first access and kept in a field, so later reads only ask it for
    /// its single entity.
    /// </summary>
    private static string Unique(ContextModel model, ComponentModel component) => $"""
        private EntityGroup<{model.Entity}>? _{component.Member}Group;

        public {model.Entity}? {component.Member}Entity =>
            (_{component.Member}Group ??= GetGroup({model.Matcher}.{component.Name})).GetSingleEntity();

        {(component.IsFlag ? UniqueFlag(component) : UniqueValue(model, component))}
        """;

    /// <summary>
    /// Setting true twice creates one entity, as the second call finds the holder. Setting false
    /// destroys the whole holder, including whatever other components it carries.
    /// </summary>
    private static string UniqueFlag(ComponentModel flag) => $$"""
        public bool {{flag.Presence}}
        {
            get => {{flag.Member}}Entity is not null;
            set
            {
                if (!value)
                {
                    {{flag.Member}}Entity?.Destroy();
                }
                else if ({{flag.Member}}Entity is null)
                {
                    CreateEntity().{{flag.Presence}} = true;
                }
            }
        }
        """;

    private static string UniqueValue(ContextModel model, ComponentModel value)
    {
        var name = value.Name;
        var holder = value.Member + "Entity";
        // Set refuses when a holder exists, Replace reuses it or creates one, and Remove destroys
        // the entire entity, doing nothing if there is none. In this raw literal \n stays two
        // characters, so the written code gets an escape and not a broken string.
        return $$"""
            public {{value.Type}} {{value.Member}} =>
                {{holder}}?.{{value.Member}}
                ?? throw new EntityException("No entity has {{name}}.", "Check {{value.Presence}} first.");

            public bool {{value.Presence}} => {{holder}} is not null;

            public {{model.Entity}} Set{{name}}({{value.Parameters}})
            {
                if ({{value.Presence}})
                {
                    throw new EntityException(
                        "Could not set {{name}}!\n{{model.Name}} already has an entity with {{value.FullName}}!",
                        "You should check if the context already has a {{holder}} before setting it "
                        + "or use context.Replace{{name}}().");
                }

                var entity = CreateEntity();
                entity.Add{{name}}({{value.Arguments}});
                return entity;
            }

            public void Replace{{name}}({{value.Parameters}}) =>
                ({{holder}} ?? CreateEntity()).Replace{{name}}({{value.Arguments}});

            public void Remove{{name}}() => {{holder}}?.Destroy();
            """;
    }

    /// <summary>
    /// The index is handed the component as its general type, hence the cast before the key field
    /// is read.
    /// </summary>
    private static string Registration(ContextModel model, ComponentModel component, FieldModel key) => $"""
        {model.Member}.AddEntityIndex(new {IndexType(model, key)}(
            {component.Name}, {model.Member}.GetGroup({model.Matcher}.{component.Name}),
            static component => (({component.Type})component).{key.Name}));
        """;

    private static string Lookup(ContextModel model, ComponentModel component, FieldModel key)
    {
        // A unique key finds at most one entity, so its lookup returns a nullable entity; a shared
        // key returns a set. Keys of kind None were filtered out in Indices.
        var head = key.Key == KeyKind.Unique ? $"{model.Entity}? GetEntityWith" : $"EntitySet<{model.Entity}> GetEntitiesWith";
        return $"""
            public static {head}{component.Name}(this {model.Context} context, {key.Type} {key.Name}) =>
                context.GetEntityIndex<{IndexType(model, key)}>(Contexts.{component.Name}).Find({key.Name});
            """;
    }

    /// <summary>
    /// The enum member's name becomes part of a type name: Unique with a key of type int gives
    /// UniqueIndex&lt;…, int&gt;. Registration and Lookup both call this, so that an index is asked
    /// for by the type it was added with.
    /// </summary>
    private static string IndexType(ContextModel model, FieldModel key) => $"{key.Key}Index<{model.Entity}, {key.Type}>";
}
