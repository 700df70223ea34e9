namespace Korvane.Engine.Devices;

/// <summary>Secrets by name, kept under a key that the operating system holds.</summary>
public interface ICredentialStore
{
    string? Read(string name);

    void Write(string name, string value);
}

public sealed class MemoryCredentialStore : ICredentialStore
{
    private readonly Dictionary<string, string> _values = [];

    public string? Read(string name) => _values.GetValueOrDefault(name);

    public void Write(string name, string value) => _values[name] = value;
}
