/*
 * Writes the typed face of an entity over the slot-based methods of its base class. Each component
 * is reached through its constant in the lookup table, and Accessors picks the shape: a switch for
 * a flag, a value with pooled instances, or a value with extra methods for a list of listeners.
 * The unique accessors of the context and the event systems call the members written here.
 */
namespace Korvane.Generators;

/// <summary>The entity class of a context, with the accessors of every component.</summary>
internal static class EntityWriter
{
    public static string Write(ContextModel model) => $$"""
        public sealed partial class {{model.Entity}} : Entity
        {
            {{Code.Blocks(model.Components.SelectMany(each => Accessors(each, $"{model.Lookup}.{each.Name}"))).Indented()}}
        }
        """;

    /// <summary>
    /// The order of cases matters: a flag has no value to expose, and a listener list needs the
    /// Value members too, because its own methods call Replace and Remove.
    /// </summary>
    private static string[] Accessors(ComponentModel component, string slot) => component switch
    {
        { IsFlag: true } => [Flag(component, slot)],
        { ListenerInterface: { } listener } => [Value(component, slot), Listeners(component, listener)],
        _ => [Value(component, slot)],
    };

    /// <summary>
    /// A flag carries no data, so one static instance serves every entity.
    /// </summary>
    private static string Flag(ComponentModel flag, string slot) => $$"""
        private static readonly {{flag.Type}} {{flag.Member}}Component = new();

        public bool {{flag.Presence}}
        {
            get => HasComponent({{slot}});
            set => SetFlag({{slot}}, value, {{flag.Member}}Component);
        }
        """;

    private static string Value(ComponentModel value, string slot)
    {
        var name = value.Name;
        var type = value.Type;
        // Each text is used twice: "x = y" stands in the initializer of a new instance, and after
        // "spare." as a statement for a reused one.
        var assignments = value.Fields.Select(field => $"{field.Name} = {field.Parameter}").ToList();
        // Fill runs as an argument, thus before the component is added or replaced. It overwrites
        // every field of the model in a spare instance, so that no value of its former use remains
        // there.
        return $$"""
            public {{type}} {{value.Member}} => ({{type}})GetComponent({{slot}});

            public bool {{value.Presence}} => HasComponent({{slot}});

            public void Add{{name}}({{value.Parameters}}) =>
                AddComponent({{slot}}, Fill{{name}}({{value.Arguments}}));

            public void Replace{{name}}({{value.Parameters}}) =>
                ReplaceComponent({{slot}}, Fill{{name}}({{value.Arguments}}));

            public void Remove{{name}}() => RemoveComponent({{slot}});

            private {{type}} Fill{{name}}({{value.Parameters}})
            {
                if (TakeSpare({{slot}}) is not {{type}} spare)
                {
                    return new() { {{string.Join(", ", assignments)}} };
                }

                {{Code.Lines(assignments.Select(assignment => $"spare.{assignment};")).Indented()}}
                return spare;
            }
            """;
    }

    /// <summary>
    /// Both methods change the list in place and then pass it through Replace. Remove reads the
    /// list without a presence check, so the entity must have the component. When the last listener
    /// goes, the component goes as well, unless the caller passes false; then an empty list stays.
    /// The field name "value" must match the one EventWriter gives the listener component.
    /// </summary>
    private static string Listeners(ComponentModel list, string listener) => $$"""
        public void Add{{list.Name}}({{listener}} value)
        {
            var listeners = {{list.Presence}} ? {{list.Member}}.value : [];
            listeners.Add(value);
            Replace{{list.Name}}(listeners);
        }

        public void Remove{{list.Name}}({{listener}} value, bool removeComponentWhenEmpty = true)
        {
            var listeners = {{list.Member}}.value;
            listeners.Remove(value);
            if (removeComponentWhenEmpty && listeners.Count == 0)
            {
                Remove{{list.Name}}();
            }
            else
            {
                Replace{{list.Name}}(listeners);
            }
        }
        """;
}
