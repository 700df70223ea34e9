/*
 * Receives the pages that Device.OpenUrl lets through; the in-memory opener only lists them.
 */
namespace Korvane.Engine.Devices;

public interface IUrlOpener
{
    void Open(Uri page);
}

public sealed class MemoryUrlOpener : IUrlOpener
{
    public List<Uri> Opened { get; } = [];

    public void Open(Uri page) => Opened.Add(page);
}
