namespace Korvane.Engine;

/// <summary>The drawing surface, in pixels from the bottom left.</summary>
public static class Screen
{
    public static event Action? Resized;

    /// <summary>For the host, which may outlast a run. Carries the argument of <see cref="Dissolve"/>.</summary>
    public static event Action<bool>? Dissolving;

    public static int Width { get; private set; }

    public static int Height { get; private set; }

    public static Vector2 Size => new(Width, Height);

    /// <summary>What no notch or rounded corner covers: all of a desktop window.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>0 where it is unknown or says nothing about the player's hand, as on a desktop.</summary>
    public static float Dpi { get; set; }

    /// <summary>Asks the host to keep the screen saver away while the player is at the game.</summary>
    public static bool StayAwake { get; set; }

    public static void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || (width, height) == (Width, Height))
            return;

        (Width, Height) = (width, height);
        foreach (var handler in Delegate.EnumerateInvocationList(Resized))
            Log.Guard(handler);
    }

    /// <summary>
    /// Call it before something large appears or vanishes: a host that draws lets its last picture fade over the next ones.
    /// That is all there is to it, so nothing waits and the pointer meets only what is really there.
    /// </summary>
    /// <param name="isSceneKept">Only the interface changes, over a scene that is to be seen moving on.</param>
    public static void Dissolve(bool isSceneKept = false) => Log.Guard(Dissolving, isSceneKept);

    internal static void Reset()
    {
        Resized = null;
        Dpi = 0;
        StayAwake = false;
    }
}
