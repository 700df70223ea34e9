namespace Korvane.Effects;

/// <summary>Where the pieces of a model lie at the moment it falls apart.</summary>
public sealed class DestroySettings : SettingsAsset
{
    public Template? Prefab { get; init; }

    /// <summary>Used when there are no slots: the piece at each position shows the mesh of the same index.</summary>
    public IReadOnlyList<Vector3> Positions { get; init; } = [];

    public IReadOnlyList<Slot> Slots { get; init; } = [];

    /// <param name="MeshId">An index into the emitter's meshes; -1 shows nothing.</param>
    public readonly record struct Slot(Vector3 Position, int MeshId = -1);
}
