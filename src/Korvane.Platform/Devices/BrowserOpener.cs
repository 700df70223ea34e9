using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Korvane.Engine.Devices;
using static SDL.SDL3;

namespace Korvane.Platform.Devices;

/// <summary>Opens pages without keeping the frames waiting, whatever state the desktop is in.</summary>
internal sealed unsafe class BrowserOpener(SessionBus? bus) : IUrlOpener
{
    public void Open(Uri page) => Task.Run(() =>
    {
        // The window library has the browser come to the front, but waits half a minute for a portal that is stuck.
        if (bus?.IsPortalStuck is true)
            OpenWithoutPortal(page.AbsoluteUri);
        else
            SDL_RunOnMainThread(&OpenWithPortal, Marshal.StringToCoTaskMemUTF8(page.AbsoluteUri), false);
    });

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OpenWithPortal(nint page)
    {
        if (!SDL_OpenURL((byte*)page))
            Log.Warning($"{Marshal.PtrToStringUTF8(page)} could not be opened: {SDL_GetError()}");
        Marshal.FreeCoTaskMem(page);
    }

    private static void OpenWithoutPortal(string page)
    {
        try
        {
            Process.Start("xdg-open", [page]).Dispose();
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"{page} could not be opened: {failure.Message}");
        }
    }
}
