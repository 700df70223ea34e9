using static Korvane.Engine.Rendering.MeshBuilder;

namespace Korvane.Content.Maps;

/// <summary>The scenery of each map, under the scene name that its level file gives.</summary>
public static class MapScenes
{
    public static void Register(AssetLibrary library)
    {
        library.AddTemplate("Atoll", () => Island("atoll.json"));
        library.AddTemplate("GannetSound", () => Island("gannet_sound.json"));
        library.AddTemplate("CinderKey", () => Island("cinder_key.json"));
    }

    private static SceneObject Island(string levelFile)
    {
        var plan = SitePlan.Read(levelFile);
        var land = new HeightField(new(-130, -140, 260, 280), 4, HeightAt) { SeaLevel = -2 };
        return new SceneObject().Holding(
            Terrain(land, face => Color.Hex(face.Center.Y < -0.6f ? 0xE6D29Au : 0x7FB04Fu), -0.6f).Mottled(0.03f).Build()
                .ToScenery("Land").OnLayer(Layers.Named("platforms")).With(new BoxCollider(new(260, 1, 280), new(0, -0.5f, 0))),
            new Sea().Around(land).ToScenery("Sea", Materials.Water)
                .OnLayer(Layers.Named("water")).With(new BoxCollider(new(2000, 1, 2000), new(0, -2.5f, 0))));

        float HeightAt(Vector2 place) =>
            MathF.Min(0, 0.4f * (28 - plan.Blocks.Min(block => Vector2.Distance(block.Position.XZ, place))));
    }
}
