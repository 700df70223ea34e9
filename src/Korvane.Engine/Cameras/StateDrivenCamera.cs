using Korvane.Engine.Animation;

namespace Korvane.Engine.Cameras;

/// <summary>Which camera films a state of the rig's animator, and over how many seconds it takes over.</summary>
public sealed record CameraInstruction(string State, VirtualCamera Camera, float Blend = 1.5f)
{
    public int FullHash { get; } = Animator.FullHash(State);
}

/// <summary>
/// Offers the <see cref="CameraOperator"/> the camera of an animator's state. A state without one changes nothing.
/// </summary>
public sealed class StateDrivenCamera(Animator animator, params CameraInstruction[] instructions) : Behaviour
{
    private static readonly List<StateDrivenCamera> Running = [];

    private CameraInstruction? _chosen;

    public IReadOnlyList<CameraInstruction> Instructions => instructions;

    public IReadOnlyList<VirtualCamera> ChildCameras { get; } = [.. instructions.Select(entry => entry.Camera).Distinct()];

    /// <summary>Of several rigs, the one enabled last.</summary>
    internal static StateDrivenCamera? Live => Running is [.., var last] ? last : null;

    internal CameraInstruction? Choose()
    {
        foreach (var instruction in instructions)
        {
            if (instruction.FullHash == animator.StateFullHash && instruction.Camera.IsRunning)
                return _chosen = instruction;
        }

        return _chosen ??= instructions is [var first, ..] ? first : null;
    }

    protected override void OnEnabled() => Running.Add(this);

    protected override void OnDisabled()
    {
        Running.Remove(this);
        _chosen = null;
    }
}
