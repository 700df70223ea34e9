using System.IO.MemoryMappedFiles;

namespace Korvane.Engine.Audio;

/// <summary>Zeroed working memory that goes back to the system at once. A heap would keep the room of a whole tune.</summary>
internal sealed unsafe class Scratch<T> : IDisposable where T : unmanaged
{
    private readonly MemoryMappedViewAccessor _view;
    private readonly int _length;

    public Scratch(int length)
    {
        using var pages = MemoryMappedFile.CreateNew(mapName: null, (long)length * sizeof(T));
        _view = pages.CreateViewAccessor();
        _length = length;
    }

    public Span<T> Span => new((void*)_view.SafeMemoryMappedViewHandle.DangerousGetHandle(), _length);

    public void Dispose() => _view.Dispose();
}
