/*
 * Sealed type with no members, so it serves only as a reference.
 */
namespace Korvane.Engine.Ui;

public sealed class Sprite;
