namespace Korvane.SettingsAssets;

/// <summary>Marks a setting that names an attachment point of a model.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class PlaceholderAttribute : Attribute;

/// <summary>Marks a value that is there to be read off, not authored.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ReadOnlyAttribute : Attribute;

/// <summary>Marks a setting that names the modifier by which a status effect changes a look.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EffectVisualModifier : Attribute;
