namespace Korvane.Engine.Entities;

/// <summary>The entity framework was misused. The hint, on a line of its own, says what to do instead.</summary>
public sealed class EntityException(string message, string hint) : InvalidOperationException($"{message}\n{hint}");
