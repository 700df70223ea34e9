using System.Collections.Concurrent;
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

internal enum FramePhase
{
    Start,
    Behaviours,
    Animation,
    Late,
    CameraRig,
    Particles,
    Layout,
}

/// <summary>
/// One run of the engine, with or without a window: the host steps it and draws what it finds afterwards.
/// Only one exists at a time, and disposing it returns every static to its first state.
/// </summary>
public sealed class Runtime : IDisposable
{
    /// <summary>After a stall the world skips ahead by no more than this many seconds.</summary>
    public const float LongestFrame = 0.25f;

    private static readonly ActiveSet<Behaviour>[] Phases =
        [.. Enum.GetValues<FramePhase>().Select(_ => new ActiveSet<Behaviour>())];

    // Static constructors add to it from whichever thread first meets their type: the mixer's is the sound card's.
    private static readonly ConcurrentQueue<Action> Resets = [];
    private static Runtime? _current;

    private bool _hasQuit;

    public Runtime(RuntimeOptions options)
    {
        if (_current is not null)
            throw new InvalidOperationException("The engine is already running.");

        DataFolder.Open(options.DataDirectory);
        Preferences.Load();
        Assets.Library = options.Assets;
        Clock.Provider = options.Time;
        Rng.Source = options.Seed is { } seed ? new(seed) : new();
        Screen.Resize(options.ScreenSize.Width, options.ScreenSize.Height);
        _current = this;
    }

    /// <summary>While paused the host runs no frames.</summary>
    public bool IsPaused { get; private set; }

    public bool HasFocus { get; private set; } = true;

    /// <summary>Registers, from a static constructor, how a type forgets its statics whenever a run ends.</summary>
    public static void OnReset(Action reset) => Resets.Enqueue(reset);

    /// <summary>Runs one frame, up to the drawing.</summary>
    public void Step(float dt)
    {
        dt = MathF.Min(dt, LongestFrame);
        Frame.Advance(dt);
        HttpTraffic.Deliver();

        Run(FramePhase.Start, dt);
        Input.BeginFrame();
        Input.Pinch(UiPointer.Process(), dt);
        Run(FramePhase.Behaviours, dt);
        Job.ResumeAll();
        Tween.AdvanceAll(dt);
        Run(FramePhase.Animation, dt);
        Run(FramePhase.Late, dt);
        Run(FramePhase.CameraRig, dt);
        Run(FramePhase.Particles, dt);
        UiLayouts.RebuildNow();
        Run(FramePhase.Layout, dt);
    }

    public void SetFocus(bool hasFocus)
    {
        if (hasFocus == HasFocus)
            return;

        HasFocus = hasFocus;
        if (!hasFocus)
            Input.Cancel();
        Broadcast(behaviour => behaviour.OnApplicationFocus(hasFocus));
    }

    public void SetPaused(bool paused)
    {
        if (paused == IsPaused)
            return;

        IsPaused = paused;
        Broadcast(behaviour => behaviour.OnApplicationPause(paused));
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
        Preferences.Save();
    }

    public void Dispose()
    {
        if (_current != this)
            return;

        Quit();
        Job.StopAll(null);
        SceneLoader.Reset();
        foreach (var reset in Resets)
            Log.Guard(reset);
        Screen.Reset();
        Frame.Reset();
        Clock.Provider = TimeProvider.System;
        _current = null;
    }

    internal static ActiveSet<Behaviour> Scheduled(FramePhase phase) => Phases[(int)phase];

    private static void Run(FramePhase phase, float dt)
    {
        foreach (var behaviour in Scheduled(phase))
            behaviour.Run(phase, dt);
    }

    private static void Broadcast(Action<Behaviour> callback)
    {
        var behaviours = SceneLoader.Roots.SelectMany(root => root.FindAllInChildren<Behaviour>(includeInactive: false)).ToList();
        foreach (var behaviour in behaviours.Where(behaviour => behaviour.IsRunning))
            behaviour.Call(callback);
    }
}
