/*
 * Keeps a set of behaviours for each frame phase; Runtime.Step runs the phases in turn, with
 * input, jobs and tweens in between.
 */
namespace Korvane.Engine;

/// <summary>
/// The values index Schedule's array, so they must count up from 0 without gaps.
/// </summary>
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

/// <summary>The behaviours that have work to do in each phase of a frame.</summary>
internal static class Schedule
{
    private static readonly ActiveSet<Behaviour>[] Phases =
        [.. Enum.GetValues<FramePhase>().Select(_ => new ActiveSet<Behaviour>())];

    public static void Set(Behaviour behaviour, FramePhase phase, bool scheduled)
    {
        if (scheduled)
            Phases[(int)phase].Add(behaviour);
        else
            Phases[(int)phase].Remove(behaviour);
    }

    public static void Run(FramePhase phase, float dt)
    {
        foreach (var behaviour in Phases[(int)phase])
            behaviour.Run(phase, dt);
    }
}
