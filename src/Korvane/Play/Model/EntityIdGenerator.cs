/*
 * Hands out ids by counting up from zero, without reuse.
 */
namespace Korvane.Play.Model;

public sealed class EntityIdGenerator
{
    private int _currentId;

    public int GetId() => _currentId++;
}
