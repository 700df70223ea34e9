using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Models;

internal static class BlockModels
{
    public static Mesh SurveyCamp => field ??= Box(3, 3, 3, Color.Hex(0xB98A52), 0.2f).On(0, 0, 0).Build();

    public static Mesh Causeway => field ??= Box(5, 0.3f, 10, Color.Hex(0xB9BCB8), 0.1f).Build();
}
