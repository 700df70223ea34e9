/*
 * Pool type with no members, so it can only be created and passed around.
 */
namespace Korvane.Views;

public sealed class GameObjectPool;
