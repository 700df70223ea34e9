using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Korvane.Server.Storage;

/// <summary>The SQLite file. Device ids and tokens open an account, so it holds only their hashes.</summary>
internal sealed class SaveFile : IDisposable
{
    public const string Name = "server.db";

    private const long Version = 2;
    private const int ReceiptsKept = 200;
    private const int SealLength = SHA256.HashSizeInBytes * 2;
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    private const string Schema = """
        CREATE TABLE accounts (
            key INTEGER PRIMARY KEY,
            device_hash TEXT NOT NULL UNIQUE,
            account TEXT NOT NULL,
            told TEXT NOT NULL);
        CREATE TABLE tokens (hash TEXT PRIMARY KEY, account_key INTEGER NOT NULL, expires_at INTEGER NOT NULL);
        CREATE TABLE receipts (
            number INTEGER PRIMARY KEY,
            account_key INTEGER NOT NULL,
            request_id TEXT NOT NULL,
            operation TEXT NOT NULL,
            answer TEXT NOT NULL,
            UNIQUE (account_key, request_id));
        """;

    private readonly FileStream? _claim;
    private readonly SqliteConnection _connection = new();
    private readonly Lock _gate = new();

    public SaveFile(string directory)
    {
        const string unwritable = "cannot be written";
        Location = Path.GetFullPath(Path.Combine(directory, Name));
        var problem = unwritable;
        try
        {
            CreateFolder(directory);
            _claim = Claim();
            if (!File.Exists(Location))
                Create();

            if (IsCutOff())
            {
                problem = $"cannot be read with the journal beside it ({Journal}), and both were left untouched";
                Rehearse();
            }

            problem = "cannot be read and was left untouched";
            Open(Location);
            Check();

            // A full disk or a read-only file would otherwise show only with the first request.
            problem = unwritable;
            Execute($"BEGIN; PRAGMA user_version = {Version}; ROLLBACK");

            // No write-ahead log: it would hold confirmed changes, and SQLite drops a damaged one without a word.
            Execute("PRAGMA journal_mode = TRUNCATE; PRAGMA synchronous = FULL");
        }
        catch (Exception error) when (error is not SaveFileException)
        {
            Dispose();

            // After a crash even reading has to write, to undo the unfinished transaction.
            var isWriting = error is IOException or UnauthorizedAccessException
                or SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_FULL };
            throw new SaveFileException(Location, $"{(isWriting ? unwritable : problem)}: {error.Message}", error);
        }
    }

    public string Location { get; }

    private string Journal => $"{Location}-journal";

    public long AccountCount => Value<long>("SELECT count(*) FROM accounts");

    /// <summary>Runs the work alone and commits it. When it throws, nothing of it is kept.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (_gate)
        {
            using var transaction = _connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    public List<long> Keys() => Json.Read<List<long>>(Text("SELECT json_group_array(key) FROM accounts"));

    public long? KeyOfDevice(string deviceId) => Value<long?>("SELECT key FROM accounts WHERE device_hash = $1", Hash(deviceId));

    public long? KeyOfToken(string token, int now) =>
        Value<long?>("SELECT account_key FROM tokens WHERE hash = $1 AND expires_at > $2", Hash(token), now);

    public long Add(string deviceId, Account account) => Value<long>(
        "INSERT INTO accounts (device_hash, account, told) VALUES ($1, $2, $3) RETURNING key",
        Hash(deviceId), Seal(Json.Write(account)), Seal("{}"));

    public Account Load(long key) => Json.Read<Account>(Unseal(Text("SELECT account FROM accounts WHERE key = $1", key)));

    public void Save(long key, Account account) =>
        Execute("UPDATE accounts SET account = $2 WHERE key = $1 AND account <> $2", key, Seal(Json.Write(account)));

    /// <summary>The player state as the client was told it last.</summary>
    public string LoadTold(long key) => Unseal(Text("SELECT told FROM accounts WHERE key = $1", key));

    public void SaveTold(long key, string state) =>
        Execute("UPDATE accounts SET told = $2 WHERE key = $1 AND told <> $2", key, Seal(state));

    public void AddToken(string token, long key, int now, int expiresAt)
    {
        Execute("DELETE FROM tokens WHERE expires_at <= $1", now);
        Execute("INSERT INTO tokens VALUES ($1, $2, $3)", Hash(token), key, expiresAt);
    }

    public Receipt? FindReceipt(long key, string requestId)
    {
        using var command = Command(
            "SELECT operation, answer FROM receipts WHERE account_key = $1 AND request_id = $2", [key, requestId]);
        using var row = command.ExecuteReader();
        return row.Read() ? new(row.GetString(0), row.GetString(1)) : null;
    }

    /// <summary>The client sends one request at a time and repeats only the latest, so old receipts can go.</summary>
    public void AddReceipt(long key, string requestId, Receipt receipt)
    {
        Execute(
            "INSERT INTO receipts (account_key, request_id, operation, answer) VALUES ($1, $2, $3, $4)",
            key, requestId, receipt.Operation, receipt.Answer);
        Execute(
            """
            DELETE FROM receipts WHERE account_key = $1
                AND number <= (SELECT number FROM receipts WHERE account_key = $1 ORDER BY number DESC LIMIT 1 OFFSET $2)
            """,
            key, ReceiptsKept);
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _connection.Dispose();
            _claim?.Dispose();
        }
    }

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Puts a checksum before a document, because SQLite does not notice a changed digit.</summary>
    private static string Seal(string document) => Hash(document) + document;

    private static string Unseal(string stored) =>
        stored.Length >= SealLength && stored[SealLength..] is var document && Hash(document) == stored[..SealLength]
            ? document
            : throw new InvalidDataException("An account does not match its checksum.");

    private static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, OwnerOnly | UnixFileMode.UserExecute);
    }

    /// <summary>Opens or makes a file that no other user can read. SQLite gives its journal the same permissions.</summary>
    private static FileStream OpenForOwner(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.None };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        return File.Open(path, options);
    }

    /// <summary>Keeps a second server out for as long as this one lives.</summary>
    private FileStream Claim()
    {
        var path = $"{Location}.lock";
        try
        {
            return OpenForOwner(path);
        }
        catch (IOException failure) when (File.Exists(path))
        {
            throw new SaveFileException(Location, "is in use by another server, or cannot be written.", failure);
        }
    }

    /// <summary>A new save gets its name only when it is whole, so an empty file of that name is a damaged save.</summary>
    private void Create()
    {
        var draft = $"{Location}.new";
        File.Delete(draft);
        OpenForOwner(draft).Dispose();
        try
        {
            Open(draft);
            Execute("PRAGMA journal_mode = OFF");

            // Apart, because errors go unreported after a statement that returns a row.
            Execute($"BEGIN; {Schema} PRAGMA user_version = {Version}; COMMIT");
            _connection.Close();

            // A journal that has outlived its save would be played back into this one.
            File.Delete(Journal);
            File.Move(draft, Location);
        }
        finally
        {
            _connection.Close();
            File.Delete(draft);
        }
    }

    /// <summary>Whether there is a transaction to undo. SQLite fills in a journal's first byte once it can do so.</summary>
    private bool IsCutOff()
    {
        if (!File.Exists(Journal))
            return false;

        using var stream = File.OpenRead(Journal);
        return stream.ReadByte() > 0;
    }

    /// <summary>
    /// Undoes a transaction that a crash cut off in a copy first. SQLite would do so in the save before anyone can read it,
    /// and takes any journal beside it for its own.
    /// </summary>
    private void Rehearse()
    {
        var copy = $"{Location}.copy";
        try
        {
            File.Copy(Location, copy, overwrite: true);
            File.Copy(Journal, $"{copy}-journal", overwrite: true);
            Open(copy);
            Check();
        }
        finally
        {
            _connection.Close();
            File.Delete(copy);
            File.Delete($"{copy}-journal");
        }
    }

    private void Open(string path)
    {
        _connection.ConnectionString = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ConnectionString;
        _connection.Open();
    }

    /// <summary>Reads all that is there, and writes nothing.</summary>
    private void Check()
    {
        if (Value<long>("SELECT count(*) FROM sqlite_schema") == 0)
            throw new InvalidDataException("It is empty.");
        if (Value<long>("PRAGMA user_version") is not Version and var version)
            throw new InvalidDataException($"It has format {version}, and this program reads format {Version}.");
        if (Text("SELECT group_concat(sql, ';' || char(10)) || ';' FROM sqlite_schema").ReplaceLineEndings()
            != Schema.ReplaceLineEndings())
        {
            throw new InvalidDataException("Its tables are not those of a save.");
        }

        // Unlike the quick check this holds the rows against their indexes, which finds a changed device hash.
        if (Text("PRAGMA integrity_check(1)") is not "ok" and var damage)
            throw new InvalidDataException(damage);

        using var command = Command("SELECT account, told FROM accounts", []);
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            Json.Read<Account>(Unseal(rows.GetString(0)));
            Unseal(rows.GetString(1));
        }
    }

    private void Execute(string sql, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        command.ExecuteNonQuery();
    }

    private T? Value<T>(string sql, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        return (T?)command.ExecuteScalar();
    }

    private string Text(string sql, params ReadOnlySpan<object> values) =>
        Value<string>(sql, values) ?? throw new InvalidDataException("A row of the save file is missing.");

    private SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }
}

/// <summary>The answer to a request that succeeded, kept in case the request comes again.</summary>
internal sealed record Receipt(string Operation, string Answer);
