/*
 * Stores property values by integer id in three dictionaries: vectors, matrices and textures.
 * Floats and colours have no store of their own but are converted and pass through GetVector and
 * SetVector, so the last write to an id wins whichever kind it was. The overloads that take a name
 * first turn it into an id. Enabled keywords form a set, and a joined string is rebuilt when that
 * set changes.
 */
namespace Korvane.Engine.Rendering;

/// <summary>A shader with values for its properties and keywords. What was never set reads as zero, "_Color" as white.</summary>
public sealed class Material(Shader shader)
{
    public static readonly int ColorId = Shader.PropertyId("_Color");
    public static readonly int MainTextureId = Shader.PropertyId("_MainTex");

    /// <summary>
    /// White is entered from the start, so Has(ColorId) is true even for a new material.
    /// </summary>
    private readonly Dictionary<int, Vector4> _vectors = new() { [ColorId] = Vector4.One };
    private readonly Dictionary<int, Matrix4x4> _matrices = [];
    private readonly Dictionary<int, Texture?> _textures = [];
    /// <summary>
    /// Ordinal sorting makes the joined string independent of the order of enabling: "B" and then
    /// "A" still gives "A B".
    /// </summary>
    private readonly SortedSet<string> _keywords = new(StringComparer.Ordinal);

    public Material(string shaderName) : this(Shader.Find(shaderName)) { }

    /// <summary>Makes an independent copy.</summary>
    public Material(Material original) : this(original.Shader)
    {
        // The dictionaries are copied, but the textures they refer to stay shared with the
        // original.
        _vectors = new(original._vectors);
        _matrices = new(original._matrices);
        _textures = new(original._textures);
        _keywords.UnionWith(original._keywords);
        // UnionWith bypasses EnableKeyword, so the joined string has to be carried over here.
        Keywords = original.Keywords;
    }

    public Shader Shader => shader;

    /// <summary>The enabled keywords, sorted and separated by spaces: the name of the shader's variant.</summary>
    public string Keywords { get; private set; } = "";

    public Color Color
    {
        get => GetColor(ColorId);
        set => SetColor(ColorId, value);
    }

    public Texture? MainTexture
    {
        get => GetTexture(MainTextureId);
        set => SetTexture(MainTextureId, value);
    }

    /// <summary>Whether a number, vector or colour was set for the property.</summary>
    public bool Has(int id) => _vectors.ContainsKey(id);

    public float GetFloat(int id) => GetVector(id).X;

    public float GetFloat(string name) => GetFloat(Shader.PropertyId(name));

    public Color GetColor(int id) => Color.From(GetVector(id));

    public Vector4 GetVector(int id) => _vectors.GetValueOrDefault(id);

    public Matrix4x4 GetMatrix(int id) => _matrices.GetValueOrDefault(id);

    public Texture? GetTexture(int id) => _textures.GetValueOrDefault(id);

    /// <summary>
    /// Fills all four components: after 0.5 is set, GetVector gives 0.5 in each, and GetFloat reads
    /// X.
    /// </summary>
    public void SetFloat(int id, float value) => SetVector(id, new(value));

    public void SetFloat(string name, float value) => SetFloat(Shader.PropertyId(name), value);

    public void SetColor(int id, Color value) => SetVector(id, value.ToVector());

    public void SetColor(string name, Color value) => SetColor(Shader.PropertyId(name), value);

    public void SetVector(int id, Vector4 value) => _vectors[id] = value;

    public void SetMatrix(int id, in Matrix4x4 value) => _matrices[id] = value;

    public void SetTexture(int id, Texture? value) => _textures[id] = value;

    public void SetTexture(string name, Texture? value) => SetTexture(Shader.PropertyId(name), value);

    public bool IsKeywordEnabled(string keyword) => _keywords.Contains(keyword);

    public void EnableKeyword(string keyword)
    {
        if (_keywords.Add(keyword))
            Keywords = string.Join(' ', _keywords);
    }

    public void DisableKeyword(string keyword)
    {
        if (_keywords.Remove(keyword))
            Keywords = string.Join(' ', _keywords);
    }
}
