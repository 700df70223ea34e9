using Korvane.Engine.Devices;
using SDL;

namespace Korvane.Platform.Devices;

internal sealed class BrowserOpener : IUrlOpener
{
    public void Open(Uri page)
    {
        if (!SDL3.SDL_OpenURL(page.AbsoluteUri))
            Log.Warning($"{page} could not be opened: {SDL3.SDL_GetError()}");
    }
}
