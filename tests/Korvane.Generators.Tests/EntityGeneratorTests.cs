using Korvane.Engine.Entities;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Korvane.Generators.Tests;

public class EntityGeneratorTests
{
    [Theory]
    [InlineData("FuelListener, Fuel, Parked", null)]
    [InlineData("FuelListener, Fuel", "KV0001: Component 'Parked' is missing")]
    [InlineData("Fuel, Parked", "KV0001: Component 'FuelListener' is missing")]
    [InlineData("FuelListener, Fuel, Parked, Rotor", "KV0002: 'Rotor' is listed")]
    public void The_order_list_must_name_exactly_the_declared_components(string order, string? error)
    {
        var errors = Compile($$"""
            using Korvane.Engine.Entities;

            namespace Sample;

            [ComponentOrder] enum Order { {{order}} }
            [Observed] public class FuelComponent : IComponent { public float Value; }
            [Unique] public class ParkedComponent : IComponent;

            public class Feature : SystemList;
            public class Contexts { public GameContext game { get; } = new(); }
            """);

        if (error is null)
        {
            Assert.Empty(errors);
        }
        else
        {
            Assert.StartsWith(error, Assert.Single(errors));
        }
    }

    private static List<string> Compile(string source)
    {
        var framework = Path.GetDirectoryName(typeof(object).Assembly.Location) ?? "";
        var references = new[] { "System.Private.CoreLib.dll", "System.Runtime.dll", "System.Collections.dll" }
            .Select(file => Path.Combine(framework, file))
            .Append(typeof(Entity).Assembly.Location)
            .Select(path => MetadataReference.CreateFromFile(path));
        var compilation = CSharpCompilation.Create(
            "Sample", [CSharpSyntaxTree.ParseText(source)], references, new(OutputKind.DynamicallyLinkedLibrary));

        CSharpGeneratorDriver.Create(new EntityGenerator())
            .RunGeneratorsAndUpdateCompilation(compilation, out var generated, out var reported);

        return [.. reported.Concat(generated.GetDiagnostics())
            .Where(diagnostic => diagnostic.Severity == DiagnosticSeverity.Error)
            .Select(diagnostic => $"{diagnostic.Id}: {diagnostic.GetMessage()}")];
    }
}
