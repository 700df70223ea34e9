namespace Korvane.Services.StaticData;

/// <summary>What the catalogues do with their tables of records.</summary>
public static class CatalogueTables
{
    /// <summary>The record with that id; none for an unknown or absent id.</summary>
    public static T? Find<T>(this Dictionary<string, T> table, string? id)
        where T : class => id is null ? null : table.GetValueOrDefault(id);

    /// <summary>Adds the records in order. A repeated id throws, and leaves the records before it in the table.</summary>
    internal static void AddAll<TKey, T>(this Dictionary<TKey, T> table, IEnumerable<T> records, Func<T, TKey> id)
        where TKey : notnull
    {
        foreach (var record in records)
            table.Add(id(record), record);
    }

    /// <summary>Empties the table after giving each record the chance to release what it holds.</summary>
    internal static void Clear<TKey, T>(this IDictionary<TKey, T> table, Action<T> clear)
    {
        foreach (var record in table.Values)
            Log.Guard(clear, record);

        table.Clear();
    }
}
