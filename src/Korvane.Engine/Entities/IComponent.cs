namespace Korvane.Engine.Entities;

/// <summary>Plain data in one slot of an entity. A component without fields is a flag.</summary>
public interface IComponent;
