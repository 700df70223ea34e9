using System.Collections;

namespace Korvane.Server.Data;

/// <summary>Records in the order of their file.</summary>
internal sealed class Catalogue<TId, TRecord>(string kind, IEnumerable<TRecord> records, Func<TRecord, TId> idOf)
    : IEnumerable<TRecord>
    where TId : notnull
    where TRecord : class
{
    private readonly OrderedDictionary<TId, TRecord> _records = new(records.Select(r => KeyValuePair.Create(idOf(r), r)));

    /// <summary>For an id from the data or the save, where an unknown one is the server's own fault.</summary>
    public TRecord this[TId id] => Find(id) ?? throw new InvalidDataException($"The data files lack {Describe(id)}.");

    /// <summary>For an id from a request, which an unknown one refuses.</summary>
    public TRecord Requested(TId id) => Find(id) ?? throw Refusal.Unknown(kind, id);

    public TRecord? Find(TId id) => _records.GetValueOrDefault(id);

    /// <summary>Names, for a message, each of these that it does not hold.</summary>
    public IEnumerable<string> Unknown(IEnumerable<TId> ids) => ids.Where(id => Find(id) is null).Select(Describe);

    public IEnumerator<TRecord> GetEnumerator() => _records.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private string Describe(TId id) => $"the {kind} \"{id}\"";
}
