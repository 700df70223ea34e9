/*
 * Registers the visual settings of three kinds of slot and two kinds of block. Slot turns one set
 * of models into five templates, one for each state of a slot, while Block combines the shared fog
 * mask with an optional unlock object and road. Meshes and scene objects are made inside template
 * lambdas, so registering builds none of them.
 */
using Korvane.Content.Models;
using Korvane.Meta.Views;
using Korvane.Play.Effects;

namespace Korvane.Content.Assets;

/// <summary>The looks of slots, and of blocks with their roads.</summary>
public static class GroundAssets
{
    /// <summary>
    /// Equal to Fog.ClearingWidth, 2 * 36 + 2, but written out here, so a new bank radius there
    /// means changing this too. It serves as width and height, which keeps the mask square.
    /// </summary>
    private const float MistClearing = 74;

    private static readonly Template FogMask = new("FogMask", () =>
        new SceneObject().Holding(Mist.Clearing.ToObject("Clearing").Turned(90, 0, 0)));

    /// <summary>
    /// The first block gets neither an unlock object nor a road; the other gets both.
    /// </summary>
    public static void Register(AssetLibrary library)
    {
        library.Add("ScriptableObjects/Slots/building", () => Slot(SlotModels.Apron));
        library.Add("ScriptableObjects/Slots/normal", () => Slot(SlotModels.Pad));
        library.Add("ScriptableObjects/Slots/extra", () => Slot(SlotModels.HeavyPad));
        library.Add("ScriptableObjects/Blocks/first", () => Block(unlockObject: null, road: null));
        library.Add("ScriptableObjects/Blocks/block", () => Block(new("SurveyCamp", SurveyCamp), Road()));
    }

    private static SlotVisualSettings Slot(SlotModels models)
    {
        return new()
        {
            mapSlotLocked = State("Locked", () => models.Overgrown),
            mapSlotUnlocking = State("Unlocking", () => models.BeingCleared),
            mapSlotUnlocked = State("Unlocked", () => models.Vacant),
            mapSlotConstructing = State("Constructing", () => models.Scaffolded),
            mapSlotConstruct = State("Construct", () => models.Occupied),
        };

        // The box is 1.5 high and centred at 0.75, so it stands on the ground, and its footprint
        // is the same in all five states.
        Template State(string name, Func<Mesh> mesh) => new(name, () => mesh().ToObject()
            .With(new BoxCollider(new(models.Size, 1.5f, models.Size), new(0, 0.75f, 0)))
            .With(new RendererLayout())
            .With(new SlotLayout()));
    }

    private static BlockVisualSettings Block(Template? unlockObject, RoadVisualSettings? road) => new()
    {
        FowMask = FogMask,
        FowMaskWidth = MistClearing,
        FowMaskHeight = MistClearing,
        UnlockObjectPrefab = unlockObject,
        Road = road,
    };

    private static SceneObject SurveyCamp() =>
        BlockModels.SurveyCamp.ToObject().With(new BoxCollider(new(10, 6, 10), new(0, 3, 0))).With(new BlockLayout());

    /// <summary>
    /// Both prefabs use the same causeway mesh. The curve dips to -0.12 a quarter of the way along
    /// before it climbs to 1.
    /// </summary>
    private static RoadVisualSettings Road() => new()
    {
        Name = "Causeway",
        CompleteRoadPrefab = new("Paved", () => BlockModels.Causeway.ToObject()),
        RoadPrefab = new("Rising", () => BlockModels.Causeway.ToObject()),
        RoadInCurve = Curve.Smooth((0, 0), (0.25f, -0.12f), (1, 1)),
        RoadInDuration = 1.4f,
        RoadMaxYOffset = -3,
    };
}
