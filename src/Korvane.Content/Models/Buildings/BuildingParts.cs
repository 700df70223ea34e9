using static Korvane.Content.Models.Paints;
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal static class BuildingParts
{
    public static readonly Paint Roofing = Color.Hex(0x77818C);

    /// <summary>Walls under a flat roof that is sunk behind a parapet, standing on y = 0.</summary>
    public static MeshBuilder Storey(float width, float height, float depth, Livery livery) => Group(
        Box(width, height, depth, Plaster).On(0, 0, 0).Banded(Vector3.Up, 0, 0.55f, livery.Armour).Shaded(0.2f),
        Box(width + 0.24f, 0.32f, depth + 0.24f, livery.Trim).Inset(face => face.Looks(Vector3.Up), 0.22f, 0.14f, Roofing)
            .At(0, height + 0.06f, 0)).Grounded();

    /// <summary>A row of panes centred on the origin, on a wall that faces +Z.</summary>
    public static MeshBuilder Windows(int count, float spacing, float width, float height, Paint pane) => Group(
            Sheet(Outline.Rectangle(width + 0.16f, height + 0.16f), Gunmetal),
            Sheet(Outline.Rectangle(width, height), pane).At(0, 0.02f, 0))
        .AlongZ().At(-spacing * (count - 1) / 2, 0, 0.02f).Repeated(count, new(spacing, 0, 0));

    /// <summary>Paint on the floor.</summary>
    public static MeshBuilder Marking(float width, float depth, Paint paint) =>
        Sheet(Outline.Rectangle(width, depth), paint).At(0, 0.04f, 0);

    /// <summary>A box with a fan in its top, for a roof.</summary>
    public static MeshBuilder Cooler() => Group(
        Box(0.9f, 0.5f, 0.9f, Alloy).On(0, 0, 0).Grounded(),
        Disc(0.34f, Soot, 8, innerRadius: 0.1f).At(0, 0.52f, 0));

    public static MeshBuilder Pole(float height) => Rod(Vector3.Zero, new(0, height, 0), 0.08f, Alloy, 5, 0.05f);

    /// <summary>A cloth of lengths that hang from each other along +X, with a wave running down them.</summary>
    public static SceneObject Fluttering(IReadOnlyList<LiveryMesh> lengths, float length, float degrees)
    {
        var wave = new Clip { Loops = true };
        var hoist = new SceneObject("Cloth");
        SceneObject? holder = null;
        foreach (var (i, mesh) in lengths.Index())
        {
            var piece = mesh.ToObject("Length").At(holder is null ? 0 : length, 0, 0);
            piece.SetParent(holder ?? hoist);
            wave.TurnY(piece, [.. Enumerable.Range(0, 9).Select(key => (key * 0.2f, Swing(i, key / 8f)))]);
            holder = piece;
        }

        return hoist.With(new ClipPlayer(wave));

        float Swing(int index, float phase) => degrees * (1 + index) / 2 * float.SinPi(2 * phase - index * 0.55f);
    }
}
