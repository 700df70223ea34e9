/*
 * Makes an object that bursts into ten tumbling pieces. A ParticleEmitter that does not start by
 * itself holds their motion and look, and a DestroyLayout holds a slot for each piece. The two
 * must agree, because the second value of a slot is an index into Chunks, which the emitter gets
 * as its meshes.
 */
using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Effects;

public static class Wreckage
{
    private const int PieceCount = 10;

    /// <summary>
    /// Built once and shared by all wreckage. The chunks are white or grey so that the emitter's
    /// colour can tint them.
    /// </summary>
    private static Mesh[] Chunks => field ??=
    [
        Box(1.4f, 0.2f, 1.1f, Color.White).Jittered(amount: 0.15f, seed: 3).Build(),
        Boulder(0.6f, Color.White.Darker(0.35f)).Jittered(amount: 0.15f, seed: 4).Build(),
        Box(0.3f, 1.7f, 0.3f, Color.White.Darker(0.15f)).Build(),
    ];

    /// <summary>
    /// Pieces that fill a body of that size when its model is destroyed, and fly apart. The object must stay active.
    /// </summary>
    public static SceneObject Pieces(Color color, float radius, float height) => new SceneObject("Wreckage")
        .With(new ParticleEmitter
        {
            PlaysOnActivation = false,
            Local = true,
            Meshes = Chunks,
            Shape = EmitShape.Cone(degrees: 55),
            Lifetime = (2, 2.8f),
            Speed = (7, 14),
            Gravity = 24,
            Floor = 0.3f,
            SizeOverLife = Curve.Linear((0.85f, 1), (1, 0)),
            Spin = (150, 450),
            Color = new((0, color), (0.3f, color.Darker(0.45f))),
        })
        .With(new DestroyLayout { Settings = new() { Slots = [.. Slots(radius, height)] } });

    private static IEnumerable<DestroySettings.Slot> Slots(float radius, float height)
    {
        for (var i = 0; i < PieceCount; i++)
        {
            // Only X and Z come from the spiral; Y is replaced so that the pieces spread over the
            // height. With a height of 5 they start at 0.5, 1, 1.5 and so on up to 5, and take the
            // meshes 0, 1, 2, 0 in turn.
            var round = Emitters.Spiral(i) * (radius * 0.7f);
            yield return new(round with { Y = height * (i + 1) / PieceCount }, i % Chunks.Length);
        }
    }
}
