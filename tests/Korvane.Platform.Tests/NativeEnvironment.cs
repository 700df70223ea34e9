using System.Runtime.InteropServices;

namespace Korvane.Platform.Tests;

/// <summary>The environment that native libraries read; <see cref="Environment"/> changes only a copy of it.</summary>
internal static partial class NativeEnvironment
{
    public static void UseTestDisplay()
    {
        foreach (var (name, value) in TestDisplay.Variables)
            Assert.Equal(0, Set(name, value, overwrite: 1));
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Set(string name, string value, int overwrite);
}
