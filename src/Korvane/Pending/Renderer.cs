/*
 * Abstract component type, so only a derived renderer can be created.
 */
namespace Korvane.Engine.Rendering;

public abstract class Renderer : Behaviour;
