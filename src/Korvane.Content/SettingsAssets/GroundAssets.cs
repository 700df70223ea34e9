/*
 * Registers the looks of map slots and of the blocks that hold them. Slot turns one set of meshes
 * into a prefab for each stage of building, while Block combines the shared fog measures with an
 * optional object and road. The meshes are turned into scene objects inside template delegates.
 */
using Korvane.Content.Effects;
using Korvane.Content.Models;
using Korvane.Meta.Views;

namespace Korvane.Content.SettingsAssets;

/// <summary>The looks of slots, and of blocks with their roads.</summary>
public static class GroundAssets
{
    public static void Register(AssetLibrary library)
    {
        library.Add("ScriptableObjects/Slots/building", () => Slot(SlotModels.Apron));
        library.Add("ScriptableObjects/Slots/normal", () => Slot(SlotModels.Pad));
        library.Add("ScriptableObjects/Slots/extra", () => Slot(SlotModels.HeavyPad));
        // The first block passes null for both the unlock object and the road, so its settings
        // carry neither.
        library.Add("ScriptableObjects/Blocks/first", () => Block(unlockObject: null, road: null));
        library.Add("ScriptableObjects/Blocks/block", () => Block(new("SurveyCamp", SurveyCamp), Road()));
    }

    private static SlotVisualSettings Slot(SlotModels models)
    {
        return new()
        {
            mapSlotLocked = new("Locked", () => Pad(models.Overgrown)),
            mapSlotUnlocking = new("Unlocking", () => Pad(models.BeingCleared)),
            mapSlotUnlocked = new("Unlocked", () => Pad(models.Vacant)),
            mapSlotConstructing = new("Constructing", () => Pad(models.Scaffolded).Holding(Smokes.WorkDust(0.4f * models.Size))),
            mapSlotConstruct = new("Construct", () => Pad(models.Occupied)),
            Dust = Smokes.Building,
        };

        // The collider is as wide as the slot and 1.5 high; raising its centre by half of that,
        // 0.75, rests its underside on the ground.
        SceneObject Pad(Mesh mesh) => new SceneObject()
            .With(new MeshRenderer(mesh), out var renderer)
            .With(new BoxCollider(new(models.Size, 1.5f, models.Size), new(0, 0.75f, 0)))
            .With(new RendererLayout { Renderers = [renderer] })
            .With(new SlotLayout());
    }

    private static BlockVisualSettings Block(Template? unlockObject, RoadVisualSettings? road) => new()
    {
        FowMask = Fog.Mask,
        FowMaskWidth = Fog.ClearingWidth,
        FowMaskHeight = Fog.ClearingWidth,
        FowGapWidth = Fog.GapWidth,
        UnlockObjectPrefab = unlockObject,
        Road = road,
    };

    private static SceneObject SurveyCamp() => BlockModels.SurveyCamp.ToObject().Holding(Fog.Gap())
        .With(new BoxCollider(new(9, 7, 9), new(0, 3.5f, 0))).With(new BlockLayout());

    /// <summary>
    /// The curve dips to -0.03 at 0.2 before it climbs to 1. The offset is negative because it is
    /// the depth of the piers below the road's level.
    /// </summary>
    private static RoadVisualSettings Road() => new()
    {
        Name = "Causeway",
        CompleteRoadPrefab = new("Paved", () => BlockModels.Causeway.ToObject()),
        RoadPrefab = new("Rising", () => BlockModels.Causeway.ToObject()),
        RoadInCurve = Curve.Smooth((0, 0), (0.2f, -0.03f), (1, 1)),
        RoadInDuration = 1.4f,
        RoadMaxYOffset = -BlockModels.PierDepth,
    };
}
