/*
 * Writes the tables by which generated code addresses components: Lookup numbers them, and
 * Matchers builds on those numbers. The entity accessors use the slots, the context takes the
 * names and types, and groups are requested through the matchers.
 */
namespace Korvane.Generators;

/// <summary>The two tables of a context that have a row for each component: slot numbers and matchers.</summary>
internal static class TableWriter
{
    /// <summary>
    /// A component's position in the model is its slot, and both arrays follow the same order.
    /// Components A and B get 0 and 1, and TotalComponents is 2. Sorting one list alone would pair
    /// slots with wrong names or types.
    /// </summary>
    public static string Lookup(ContextModel model) => $$"""
        public static class {{model.Lookup}}
        {
            {{Code.Lines(model.Components.Select((each, slot) => $"public const int {each.Name} = {slot};")).Indented()}}

            public const int TotalComponents = {{model.Components.Count}};

            public static readonly string[] componentNames =
            [
                {{Code.Lines(model.Components.Select(each => $"\"{each.Name}\",")).Indented(2)}}
            ];

            public static readonly global::System.Type[] componentTypes =
            [
                {{Code.Lines(model.Components.Select(each => $"typeof({each.Type}),")).Indented(2)}}
            ];
        }
        """;

    public static string Matchers(ContextModel model)
    {
        var matcher = $"Matcher<{model.Entity}>";
        var combiners = new[] { "AllOf", "AnyOf" }.Select(name => $"""
            public static {matcher} {name}(params int[] indices) => _everything.{name}(indices);

            public static {matcher} {name}(params {matcher}[] matchers) => _everything.{name}(matchers);
            """);
        // Each matcher is made at its first use and then kept. The slot constant is an int, so the
        // call picks the AllOf that takes indices.
        var singles = model.Components.Select(each => $"""
            private static {matcher}? _matcher{each.Name};

            public static {matcher} {each.Name} => _matcher{each.Name} ??= AllOf({model.Lookup}.{each.Name});
            """);
        return $$"""
            public static class {{model.Matcher}}
            {
                private static readonly {{matcher}} _everything = new({{model.Lookup}}.componentNames);

                {{Code.Blocks(combiners.Concat(singles)).Indented()}}
            }
            """;
    }
}
