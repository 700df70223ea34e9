using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal sealed class SlotModels(float size)
{
    public static SlotModels Apron { get; } = new(10);

    public static SlotModels Pad { get; } = new(6);

    public static SlotModels HeavyPad { get; } = new(7);

    public float Size => size;

    public Mesh Overgrown => field ??= Slab(0x8A8578);

    public Mesh BeingCleared => field ??= Slab(0xC9A66B);

    public Mesh Vacant => field ??= Slab(0xB9BCB8);

    public Mesh Scaffolded => field ??= Slab(0xFFC933);

    public Mesh Occupied => Vacant;

    private Mesh Slab(uint color) => Box(size, 0.5f, size, Color.Hex(color), 0.1f).Build();
}
