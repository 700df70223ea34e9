using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Korvane.Server.Storage;

/// <summary>The SQLite file. Device ids and tokens open an account, so it holds only their hashes.</summary>
internal sealed class SaveFile : IDisposable
{
    public const string Name = "server.db";

    private const long Version = 1;
    private const int ReceiptsKept = 200;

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
        Directory.CreateDirectory(directory);
        var path = Path.GetFullPath(Path.Combine(directory, Name));
        _connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ConnectionString);
        try
        {
            _connection.Open();
            Prepare();
        }
        catch (Exception error) when (error is SqliteException or JsonException or InvalidDataException)
        {
            _connection.Dispose();
            throw new SaveFileException(path, error.Message, error);
        }
    }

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

    public long? KeyOfDevice(string deviceId) => Value<long?>("SELECT key FROM accounts WHERE device_hash = $1", Hash(deviceId));

    public long? KeyOfToken(string token, int now) =>
        Value<long?>("SELECT account_key FROM tokens WHERE hash = $1 AND expires_at > $2", Hash(token), now);

    public long Add(string deviceId, Account account) => Value<long>(
        "INSERT INTO accounts (device_hash, account, told) VALUES ($1, $2, '{}') RETURNING key",
        Hash(deviceId), Json.Write(account));

    public Account Load(long key) => Json.Read<Account>(Text("SELECT account FROM accounts WHERE key = $1", key));

    public void Save(long key, Account account) =>
        Execute("UPDATE accounts SET account = $2 WHERE key = $1 AND account <> $2", key, Json.Write(account));

    /// <summary>The player state as the client was told it last.</summary>
    public string LoadTold(long key) => Text("SELECT told FROM accounts WHERE key = $1", key);

    public void SaveTold(long key, string state) =>
        Execute("UPDATE accounts SET told = $2 WHERE key = $1 AND told <> $2", key, state);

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

    private static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Reads all that is there before it writes anything.</summary>
    private void Prepare()
    {
        var isNew = Value<long>("SELECT count(*) FROM sqlite_schema") == 0;
        if (!isNew)
        {
            Check();
        }
        Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");
        if (isNew)
        {
            Execute($"BEGIN; {Schema} PRAGMA user_version = {Version}; COMMIT");
        }
    }

    private void Check()
    {
        if (Value<long>("PRAGMA user_version") is not Version and var version)
        {
            throw new InvalidDataException($"It has format {version}, and this program reads format {Version}.");
        }
        if (Text("PRAGMA quick_check") is not "ok" and var damage)
        {
            throw new InvalidDataException(damage);
        }
        using var command = Command("SELECT account, told FROM accounts", []);
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            Json.Read<Account>(rows.GetString(0));
            Json.Read<JsonObject>(rows.GetString(1));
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
        {
            command.Parameters.AddWithValue($"${i + 1}", values[i]);
        }
        return command;
    }
}

/// <summary>The answer to a request that succeeded, kept in case the request comes again.</summary>
internal sealed record Receipt(string Operation, string Answer);
