using System.Runtime.InteropServices;

namespace Korvane.Platform;

/// <summary>The C library's heap, in which a software renderer keeps its buffers and textures.</summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    /// <summary>
    /// Has the system take back each picture of a window's size as soon as it is freed. The GNU library would come to keep them
    /// on its heap, where small buffers settle in the gaps. What a frame needs again and again does stay there.
    /// </summary>
    public static void KeepPicturesApart()
    {
        if (!NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var address))
            return;

        var set = (delegate* unmanaged<int, int, int>)address;
        _ = set(MapThreshold, 3 << 20);
        _ = set(TrimThreshold, 64 << 20);
    }

    /// <summary>Gives free pages back to the system. The GNU library keeps them until it is asked; others have no need.</summary>
    public static void Trim()
    {
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
