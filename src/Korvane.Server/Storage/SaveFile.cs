using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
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

    private readonly SqliteConnection _connection;
    private readonly Lock _gate = new();

    public SaveFile(string directory)
    {
        Location = Path.GetFullPath(Path.Combine(directory, Name));
        _connection = Connection(Location);
        var isReading = false;
        try
        {
            if (!File.Exists(Location))
                Create(directory, Location);

            isReading = true;
            Rehearse();
            _connection.Open();
            Check();
            isReading = false;

            // A full disk or a read-only file would otherwise show only with the first request.
            Execute($"BEGIN; PRAGMA user_version = {Version}; ROLLBACK");

            // No write-ahead log: it would hold confirmed changes, and SQLite drops a damaged one without a word.
            Execute("PRAGMA journal_mode = TRUNCATE; PRAGMA synchronous = FULL");
        }
        catch (Exception error) when (error
            is SqliteException or JsonException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            _connection.Dispose();

            // After a crash even reading has to write, to undo the unfinished transaction.
            var isWriting = !isReading
                || error is IOException or UnauthorizedAccessException
                    or SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_FULL };
            var problem = isWriting ? "cannot be written"
                : IsPending(Journal) ? $"cannot be read with the journal beside it ({Journal}), and both were left untouched"
                : "cannot be read and was left untouched";
            throw new SaveFileException(Location, $"{problem}: {error.Message}", error);
        }
    }

    /// <summary>For a copy that is only checked.</summary>
    private SaveFile(SqliteConnection connection) => (_connection, Location) = (connection, connection.DataSource);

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
        }
    }

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Puts a checksum before a document, because SQLite does not notice a changed digit.</summary>
    private static string Seal(string document) => Hash(document) + document;

    private static string Unseal(string stored) =>
        stored.Length >= SealLength && stored[SealLength..] is var document && Hash(document) == stored[..SealLength]
            ? document
            : throw new InvalidDataException("An account does not match its checksum.");

    private static SqliteConnection Connection(string path) =>
        new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ConnectionString);

    /// <summary>A new save gets its name only when it is whole, so an empty file of that name is a damaged save.</summary>
    private static void Create(string directory, string path)
    {
        CreateFolder(directory);
        using var turn = TakeTurn(path);
        if (File.Exists(path))
            return;

        var draft = $"{path}.new";
        CreateForOwner(draft);
        try
        {
            using (var connection = Connection(draft))
            {
                connection.Open();
                using var command = connection.CreateCommand();
                command.CommandText = "PRAGMA journal_mode = OFF";
                command.ExecuteNonQuery();

                // Apart, because errors go unreported after a statement that returns a row.
                command.CommandText = $"BEGIN; {Schema} PRAGMA user_version = {Version}; COMMIT";
                command.ExecuteNonQuery();
            }

            // A journal that has outlived its save would be played back into this one.
            File.Delete($"{path}-journal");
            File.Move(draft, path);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Whether there is a transaction to undo. SQLite fills in a journal's first byte once it can do so.</summary>
    private static bool IsPending(string journal)
    {
        if (!File.Exists(journal))
            return false;

        try
        {
            using var stream = new FileStream(journal, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            return stream.ReadByte() > 0;
        }
        catch (FileNotFoundException)
        {
            // It was another server's, which has finished its transaction.
            return false;
        }
    }

    /// <summary>Keeps a second server from making or judging the same save, and waits for one that is doing so.</summary>
    private static FileStream TakeTurn(string save)
    {
        const int mostTries = 100;
        for (var tries = 1; ; tries++)
        {
            try
            {
                return new(
                    $"{save}.lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            }
            catch (IOException) when (tries < mostTries)
            {
                Thread.Sleep(50);
            }
        }
    }

    private static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, OwnerOnly | UnixFileMode.UserExecute);
    }

    /// <summary>Makes an empty file that no other user can read. SQLite gives its journal the same permissions.</summary>
    private static void CreateForOwner(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;

        File.Delete(path);
        File.Open(path, options).Dispose();
    }

    /// <summary>
    /// Undoes a transaction that a crash cut off in a copy first. SQLite would do so in the save before anyone can read it,
    /// and takes any journal beside it for its own.
    /// </summary>
    private void Rehearse()
    {
        if (!IsPending(Journal))
            return;

        var copy = $"{Location}.copy";
        using var turn = TakeTurn(Location);
        try
        {
            File.Copy(Location, copy, overwrite: true);
            File.Copy(Journal, $"{copy}-journal", overwrite: true);
            using var rehearsal = new SaveFile(Connection(copy));
            rehearsal._connection.Open();
            rehearsal.Check();
        }
        catch (Exception) when (!IsPending(Journal))
        {
            // Another server was writing to the save or mending it, and has finished.
        }
        finally
        {
            File.Delete(copy);
            File.Delete($"{copy}-journal");
        }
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
