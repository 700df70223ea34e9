using System.Collections.ObjectModel;

namespace Korvane.Generators;

/// <summary>
/// A list that equals any other with equal items. By this the compiler sees that an edit has left a model as it was, and
/// keeps the code written from it.
/// </summary>
internal sealed class ItemList<T>(IEnumerable<T> items) : ReadOnlyCollection<T>([.. items])
{
    public override bool Equals(object? other) => other is ItemList<T> list && this.SequenceEqual(list);

    public override int GetHashCode() => Count;
}
