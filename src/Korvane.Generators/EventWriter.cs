/*
 * Writes the code that tells listeners when an observed component has been added to its group.
 * Write gathers the observed components and a feature that adds one system for each; Event writes
 * the interface, the listener component and the system. The system's Filter and Execute come from
 * one of two variants, and both end in the same Tell method. The listener component is used
 * through its entity accessors and matcher, so it needs its own place among the context's
 * components.
 */
namespace Korvane.Generators;

/// <summary>For each observed component: its listener interface, the component that lists listeners, and its system.</summary>
internal static class EventWriter
{
    public static string Write(ContextModel model)
    {
        // The feature adds its systems in this order, so the sort by name also settles their
        // sequence.
        var observed = model.Components
            .Where(each => each.Observation != Observation.None)
            .OrderBy(each => each.Name, StringComparer.Ordinal)
            .ToList();
        // A context without observed components gets no feature class, not an empty one.
        if (observed.Count == 0)
            return "";

        return $$"""
            public sealed class {{model.Name}}EventSystems : Feature
            {
                public {{model.Name}}EventSystems(Contexts contexts)
                {
                    {{Code.Lines(observed.Select(each => $"Add(new {each.EventName}EventSystem(contexts));")).Indented(2)}}
                }
            }

            {{Code.Blocks(observed.Select(each => Event(model, each)))}}
            """;
    }

    private static string Event(ContextModel model, ComponentModel component)
    {
        var listeners = component.ListenerIn(model.Namespace);
        // The type of the listener component's first field serves both as its value and as the
        // system's buffer, so it must offer Clear and AddRange.
        var list = listeners.Fields[0].Type;
        // Each item brings its own leading comma, because the entity always comes first. Fields x
        // and y of type int give ", int x, int y"; a flag gives nothing, leaving only the entity.
        var parameters = string.Concat(component.Fields.Select(field => $", {field.Type} {Names.Lower(field.Name)}"));
        // These reads stand inside the written loop, so they are made anew for each listener: if
        // one replaces the component, the next hears the new values.
        var arguments = string.Concat(component.Fields.Select(field => $", entity.{component.Member}.{field.Name}"));
        var turn = component.Observation == Observation.AnyEntity
            ? TellEveryHolder(model, component, listeners)
            : TellOwnListeners(model, component, listeners);
        return $$"""
            public interface I{{listeners.Name}}
            {
                void On{{component.EventName}}({{model.Entity}} entity{{parameters}});
            }

            public sealed class {{listeners.Name}}Component : IComponent
            {
                public required {{list}} value;
            }

            public sealed class {{component.EventName}}EventSystem(Contexts contexts) : ReactiveSystem<{{model.Entity}}>(
                contexts.{{model.Member}}.GetGroup({{model.Matcher}}.{{component.Name}}), GroupChange.Added)
            {
                private readonly {{list}} _listenerBuffer = [];
                {{turn.Indented()}}

                // Works on a copy, so that a listener may add and remove listeners.
                private void Tell({{model.Entity}} holder, {{model.Entity}} entity)
                {
                    _listenerBuffer.Clear();
                    _listenerBuffer.AddRange(holder.{{listeners.Member}}.value);
                    foreach (var listener in _listenerBuffer)
                    {
                        listener.On{{component.EventName}}(entity{{arguments}});
                    }
                }
            }
            """;
    }

    /// <summary>
    /// Holder and changed entity are the same here, so Filter demands both components: Tell reads
    /// the listener list from the entity itself. The text opens with an empty line to part Filter
    /// from the buffer field above it.
    /// </summary>
    private static string TellOwnListeners(ContextModel model, ComponentModel component, ComponentModel listeners) => $$"""

        protected override bool Filter({{model.Entity}} entity) => entity.{{component.Presence}} && entity.{{listeners.Presence}};

        protected override void Execute(global::System.Collections.Generic.List<{{model.Entity}}> entities)
        {
            foreach (var entity in entities)
            {
                Tell(entity, entity);
            }
        }
        """;

    /// <summary>
    /// Here the listeners may sit on other entities, so Filter asks only for the observed component
    /// and a group supplies the holders. Two changed entities and three holders make six calls of
    /// Tell.
    /// </summary>
    private static string TellEveryHolder(ContextModel model, ComponentModel component, ComponentModel listeners) => $$"""
        private readonly EntityGroup<{{model.Entity}}> _listeners =
            contexts.{{model.Member}}.GetGroup({{model.Matcher}}.{{listeners.Name}});

        protected override bool Filter({{model.Entity}} entity) => entity.{{component.Presence}};

        protected override void Execute(global::System.Collections.Generic.List<{{model.Entity}}> entities)
        {
            foreach (var entity in entities)
            {
                foreach (var holder in _listeners)
                {
                    Tell(holder, entity);
                }
            }
        }
        """;
}
