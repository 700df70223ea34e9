using System.Diagnostics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Korvane.Bench;

/// <summary>The floor of start-up time and memory: a program that opens a GL window, clears it and ends.</summary>
internal static unsafe class BareWindow
{
    public const string Role = "bare-window";

    /// <summary>Answers with its peak resident bytes as soon as the window is up.</summary>
    public static int Show()
    {
        OpenDisplay();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var (width, height) = WindowSize.Current;
        var window = SDL_CreateWindow("Bare window", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null || SDL_GL_CreateContext(window) is null)
        {
            Console.Error.WriteLine($"No GL window can be opened ({SDL_GetError()}).");
            return 1;
        }

        GL.GetApi(name => SDL_GL_GetProcAddress(name)).Clear(ClearBufferMask.ColorBufferBit);
        SDL_GL_SwapWindow(window);
        Console.WriteLine(Process.GetCurrentProcess().PeakWorkingSet64);
        SDL_Quit();
        return 0;
    }

    public static void OpenDisplay()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is not null)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
