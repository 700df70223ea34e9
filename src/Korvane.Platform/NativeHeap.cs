using System.Runtime.InteropServices;

namespace Korvane.Platform;

/// <summary>The C library's heap, in which a software renderer keeps its buffers and textures.</summary>
internal static unsafe class NativeHeap
{
    /// <summary>Gives free pages back to the system. The GNU library keeps them until it is asked; others have no need.</summary>
    public static void Trim()
    {
        if (NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
