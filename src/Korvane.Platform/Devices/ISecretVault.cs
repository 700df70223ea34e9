namespace Korvane.Platform.Devices;

/// <summary>One secret that the operating system keeps encrypted.</summary>
public interface ISecretVault
{
    /// <summary>Null when nothing is stored.</summary>
    byte[]? Load();

    void Save(byte[] secret);
}
