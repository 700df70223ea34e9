using System.Collections;

namespace Korvane.Server.Data;

/// <summary>Records in the order of their file. Asking for an id that is not among them refuses the request.</summary>
internal sealed class Catalogue<TId, TRecord>(string kind, IEnumerable<TRecord> records, Func<TRecord, TId> idOf)
    : IEnumerable<TRecord>
    where TId : notnull
    where TRecord : class
{
    private readonly OrderedDictionary<TId, TRecord> _records = new(records.Select(r => KeyValuePair.Create(idOf(r), r)));

    public TRecord this[TId id] => Find(id) ?? throw Refusal.Unknown(kind, id);

    public TRecord? Find(TId id) => _records.GetValueOrDefault(id);

    public IEnumerator<TRecord> GetEnumerator() => _records.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
