namespace Korvane.Engine.Rendering;

public enum Blending
{
    Opaque,

    /// <summary>The shader gives a premultiplied colour.</summary>
    Alpha,
    Additive,
}

/// <summary>
/// The program in <c>content/shaders/{name}.glsl</c>. Lines such as <c>#pragma blend alpha</c> say how it is drawn,
/// and its uniforms that begin with an underscore are the properties of its materials.
/// </summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> Loaded = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<string, int> PropertyIds = [];

    private Shader(string name, string source)
    {
        Name = name;
        Source = source;
        Blending = Declares("blend alpha") ? Blending.Alpha : Declares("blend additive") ? Blending.Additive : Blending.Opaque;
        IsTwoSided = Declares("two_sided");
        IgnoresDepth = Declares("ignore_depth");
        CastsShadows = Declares("cast_shadows");
        Order = Declares("order late") ? 1 : Declares("order early") ? -1 : 0;

        bool Declares(string pragma) => source.Contains($"#pragma {pragma}", StringComparison.Ordinal);
    }

    /// <summary>Every shader that has been asked for so far.</summary>
    public static IReadOnlyCollection<Shader> Known => Loaded.Values;

    public string Name { get; }

    public string Source { get; }

    public Blending Blending { get; }

    public bool IsTwoSided { get; }

    public bool IgnoresDepth { get; }

    public bool CastsShadows { get; }

    /// <summary>Within the opaque and the blended pass a lower order is drawn first, whatever its distance.</summary>
    public int Order { get; }

    public static Shader Find(string name)
    {
        AssetLibrary.AssertNotPreparing();
        if (!Loaded.TryGetValue(name, out var shader))
        {
            var source = PackagedFiles.ReadText($"shaders/{name}.glsl");
            Loaded[name] = shader = new(name, source ?? throw new KeyNotFoundException($"There is no shader \"{name}\"."));
        }

        return shader;
    }

    /// <summary>The number that stands for a property name in every material.</summary>
    public static int PropertyId(string name)
    {
        AssetLibrary.AssertNotPreparing();
        PropertyIds.TryAdd(name, PropertyIds.Count);
        return PropertyIds[name];
    }

    public override string ToString() => Name;
}
