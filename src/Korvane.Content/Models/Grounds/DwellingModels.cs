using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal sealed record DwellingModel(Mesh Intact, Mesh Ruin);

internal static class DwellingModels
{
    public static DwellingModel Cottage => field ??= Model(Box(4, 2.6f, 3, Color.Hex(0xF2EEE2), 0.3f));

    public static DwellingModel Barracks => field ??= Model(Box(3, 2.2f, 5, Color.Hex(0x7C8A70), 0.7f));

    public static DwellingModel FuelTank => field ??= Model(Cylinder(1.9f, 3, Color.Hex(0xE5483C), 10, 0.3f));

    public static DwellingModel AmmoDump => field ??= Model(Box(4, 2, 3, Color.Hex(0x8A7A4A), 0.2f));

    private static DwellingModel Model(MeshBuilder body) =>
        new(body.On(0, 0, 0).Build(), body.Scaled(1, 0.3f, 1).Jittered(0.3f).Painted(Color.Hex(0x3A3634)).On(0, -0.2f, 0).Build());
}
