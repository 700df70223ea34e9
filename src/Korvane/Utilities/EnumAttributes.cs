/*
 * Attributes that attach texts to enumeration members, for reflection to read back.
 */
namespace Korvane.Utilities;

/// <summary>The texts by which documents and analytics know an enumeration member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumValuesAttribute(params string?[]? texts) : Attribute
{
    /// <summary>
    /// Null texts are dropped and a null array gives an empty list, so later texts move up one
    /// index for each null before them.
    /// </summary>
    private readonly List<string> _texts = [.. texts?.OfType<string>() ?? []];

    /// <summary>
    /// A new array on each read, so a caller's changes do not reach the attribute.
    /// </summary>
    public string[] AllValues => [.. _texts];

    public bool IsContain(string text) => _texts.Contains(text);
}

[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumDescriptionAttribute(string description = "") : Attribute
{
    public string Description => description;
}
