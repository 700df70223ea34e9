/*
 * Checks EntityGenerator by running it on a small program compiled in memory. Sample builds that
 * compilation around a given order list. The first test looks at the errors from the generator and
 * from compiling its output together, and the second at how the generator reuses its earlier work
 * when an unrelated source changes.
 */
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
        CSharpGeneratorDriver.Create(new EntityGenerator())
            .RunGeneratorsAndUpdateCompilation(Sample(order), out var generated, out var reported);

        // Errors of the generator and of the compiled result are joined, so a null expectation
        // also proves that the written code compiles. Assert.Single further demands that a wrong
        // list gives one clear error and no trail of others after it.
        var errors = reported.Concat(generated.GetDiagnostics())
            .Where(diagnostic => diagnostic.Severity == DiagnosticSeverity.Error)
            .Select(diagnostic => $"{diagnostic.Id}: {diagnostic.GetMessage()}");
        if (error is null)
        {
            Assert.Empty(errors);
        }
        else
        {
            Assert.StartsWith(error, Assert.Single(errors));
        }
    }

    [Fact]
    public void An_edit_elsewhere_writes_no_code_anew()
    {
        // Pilot carries no component attribute, so changing it must not touch what the generator
        // writes.
        var elsewhere = CSharpSyntaxTree.ParseText("public class Pilot : System.Exception;");
        var sample = Sample("FuelListener, Fuel, Parked").AddSyntaxTrees(elsewhere);
        var edited = sample.ReplaceSyntaxTree(
            elsewhere, CSharpSyntaxTree.ParseText("public class Pilot : System.Exception { public int Age; }"));

        // Both runs go through one chain, because each run returns a driver that holds the cache
        // for the next. Outputs are recorded only when step tracking is switched on.
        var run = CSharpGeneratorDriver
            .Create(
                [new EntityGenerator().AsSourceGenerator()], driverOptions: new(default, trackIncrementalGeneratorSteps: true))
            .RunGenerators(sample).RunGenerators(edited).GetRunResult();

        var outputs = run.Results.Single().TrackedOutputSteps.Values.SelectMany(steps => steps).SelectMany(step => step.Outputs);
        // Cached means that the output step did not run again at all; a step that ran and wrote
        // the same text would be reported differently.
        Assert.Equal(IncrementalStepRunReason.Cached, Assert.Single(outputs).Reason);
    }

    private static CSharpCompilation Sample(string order)
    {
        var framework = Path.GetDirectoryName(typeof(object).Assembly.Location) ?? "";
        // The assemblies are taken from the runtime that runs the tests. If the generated code
        // comes to need a type from another one, that file has to be added here, or the first test
        // fails with compile errors.
        var references = new[] { "System.Private.CoreLib.dll", "System.Runtime.dll", "System.Collections.dll" }
            .Select(file => Path.Combine(framework, file))
            .Append(typeof(Entity).Assembly.Location)
            .Select(path => MetadataReference.CreateFromFile(path));
        // With two dollar signs only the double braces are filled in, so the single braces stay
        // part of the C# text. FuelListener in the order list comes from [Observed] on
        // FuelComponent.
        var source = CSharpSyntaxTree.ParseText($$"""
            using Korvane.Engine.Entities;

            namespace Sample;

            [ComponentOrder] enum Order { {{order}} }
            [Observed] public class FuelComponent : IComponent { public float Value; }
            [Unique] public class ParkedComponent : IComponent;

            public class Feature : SystemList;
            public class Contexts { public GameContext game { get; } = new(); }
            """);
        return CSharpCompilation.Create("Sample", [source], references, new(OutputKind.DynamicallyLinkedLibrary));
    }
}
