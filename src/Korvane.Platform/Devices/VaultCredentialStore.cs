/*
 * Answers reads from a dictionary that is filled once, at construction; each write changes it and
 * then saves the whole of it as JSON through Use, which catches the vault's failures.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Korvane.Engine.Devices;

namespace Korvane.Platform.Devices;

/// <summary>Keeps all credentials in one entry of a vault. Once the vault fails, they last only until the program ends.</summary>
public sealed class VaultCredentialStore : ICredentialStore
{
    private Dictionary<string, string> _values = [];
    private ISecretVault? _vault;

    public VaultCredentialStore(ISecretVault vault)
    {
        _vault = vault;
        Use(open => _values = Parse(open.Load()));
    }

    public string? Read(string name) => _values.GetValueOrDefault(name);

    public void Write(string name, string value)
    {
        // Comes before the save, so that the value can be read even if the save fails.
        _values[name] = value;
        Use(open => open.Save(JsonSerializer.SerializeToUtf8Bytes(_values)));
    }

    private static Dictionary<string, string> Parse(byte[]? secret)
    {
        try
        {
            return secret is null ? [] : JsonSerializer.Deserialize<Dictionary<string, string>>(secret) ?? [];
        }
        catch (JsonException)
        {
            // Malformed JSON counts as an empty store, and the next write saves over it.
            return [];
        }
    }

    private void Use(Action<ISecretVault> action)
    {
        try
        {
            if (_vault is not null)
                action(_vault);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or CryptographicException)
        {
            // One failed load or save ends all later saving, since Use then skips its action.
            _vault = null;
            Log.Info($"There is no usable key store, so the sign-in is kept in memory only: {exception.Message}");
        }
    }
}
