using Korvane.Engine.Networking;
using Korvane.Engine.Tweening;
using Korvane.Engine.Ui;

namespace Korvane.Engine;

public sealed record RuntimeOptions(string DataDirectory)
{
    public AssetLibrary Assets { get; init; } = new();

    public TimeProvider Time { get; init; } = TimeProvider.System;

    public int? Seed { get; init; }

    public (int Width, int Height) ScreenSize { get; init; } = (1280, 720);
}

/// <summary>
/// One run of the engine, with or without a window: the host steps it and draws what it finds afterwards.
/// Only one exists at a time, and disposing it returns every static to its first state.
/// </summary>
public sealed class Runtime : IDisposable
{
    /// <summary>After a stall the world skips ahead by no more than this many seconds.</summary>
    public const float LongestFrame = 0.25f;

    private static Runtime? _current;

    private bool _hasQuit;

    public Runtime(RuntimeOptions options)
    {
        if (_current is not null)
            throw new InvalidOperationException("The engine is already running.");

        DataFolder.Open(options.DataDirectory);
        Preferences.Load();
        Assets.Library = options.Assets;
        Assets.FindFile = Sprite.FindSvg;
        Clock.Provider = options.Time;
        Rng.Source = options.Seed is { } seed ? new(seed) : new();
        Screen.Resize(options.ScreenSize.Width, options.ScreenSize.Height);
        _current = this;
    }

    /// <summary>While paused the host runs no frames.</summary>
    public bool IsPaused { get; private set; }

    public bool HasFocus { get; private set; } = true;

    /// <summary>Frames then have a length of 0. They go on, so that the picture follows the window and answers arrive.</summary>
    public bool IsWaiting => Frame.AwaitsPlayer && !HasFocus;

    /// <summary>Registers, from a static constructor, how a type forgets its statics whenever a run ends.</summary>
    public static void OnReset(Action reset) => Statics.OnReset(reset);

    /// <summary>Runs one frame, up to the drawing.</summary>
    public void Step(float dt)
    {
        dt = IsWaiting ? 0 : MathF.Min(dt, LongestFrame);
        Frame.Advance(dt);
        HttpTraffic.Deliver();

        Schedule.Run(FramePhase.Start, dt);
        Input.BeginFrame();
        Input.Pinch(UiPointer.Process(), dt);
        Schedule.Run(FramePhase.Behaviours, dt);
        Job.ResumeAll();
        Tween.AdvanceAll(dt);
        Schedule.Run(FramePhase.Animation, dt);
        Schedule.Run(FramePhase.Late, dt);
        Schedule.Run(FramePhase.CameraRig, dt);
        Schedule.Run(FramePhase.Particles, dt);
        UiLayouts.RebuildNow();
        Schedule.Run(FramePhase.Layout, dt);
    }

    public void SetFocus(bool hasFocus)
    {
        if (hasFocus == HasFocus)
            return;

        HasFocus = hasFocus;
        if (!hasFocus)
            Input.Cancel();
        Broadcast(behaviour => behaviour.OnApplicationFocus(HasFocus));
    }

    public void SetPaused(bool paused)
    {
        if (paused == IsPaused)
            return;

        IsPaused = paused;
        Broadcast(behaviour => behaviour.OnApplicationPause(IsPaused));
        Preferences.Save();
    }

    /// <summary>Pauses and then quits, as closing the window does.</summary>
    public void Quit()
    {
        if (_hasQuit)
            return;

        _hasQuit = true;
        SetPaused(true);
        Broadcast(behaviour => behaviour.OnApplicationQuit());
        Preferences.Finish();
    }

    public void Dispose()
    {
        if (_current != this)
            return;

        Quit();
        Job.StopAll(null);
        SceneLoader.Reset();
        Statics.Reset();
        Screen.Reset();
        Frame.Reset();
        Clock.Provider = TimeProvider.System;
        _current = null;
    }

    private static void Broadcast(Action<Behaviour> callback)
    {
        var behaviours = SceneLoader.Roots.SelectMany(root => root.FindAllInChildren<Behaviour>(includeInactive: false)).ToList();
        foreach (var behaviour in behaviours.Where(behaviour => behaviour.IsRunning))
            behaviour.Call(callback);
    }
}
