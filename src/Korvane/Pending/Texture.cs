/*
 * Texture type with no members, left open to subclassing.
 */
namespace Korvane.Engine.Rendering;

public class Texture;
