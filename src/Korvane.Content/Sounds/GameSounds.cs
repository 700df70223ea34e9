/*
 * Registers all the game's sounds and builds the layout that refers to them by name. Register
 * sorts them onto three shelves: one without a scene, one for the base music and one for the
 * battle scene. The sound classes add recipes to the shelf they are handed, so the choice of shelf
 * is made only here. CreateLayout must agree with the names those classes add.
 */
using Korvane.Meta;
using Korvane.Play;

namespace Korvane.Content.Sounds;

public static class GameSounds
{
    public static void Register(AssetLibrary library)
    {
        // Given no scene name, unlike the two shelves below. Interface, reward and base sounds
        // share it.
        var shelf = new SoundShelf(library);
        InterfaceSounds.Register(shelf);
        RewardSounds.Register(shelf);
        BaseSounds.Register(shelf);

        // The tune takes longer than all else that the base needs.
        new SoundShelf(library, MetaScene.SceneName, isAwaited: false)
            .AddLoop(SoundNames.BaseMusic, 0.5f, BaseTune.Seconds, BaseTune.Compose, SoundGroup.Music);

        // Synthesis makes garbage enough for a full collection, which must not fall into a fight.
        var battle = new SoundShelf(library, PlayScene.SceneName);
        BattleSounds.Register(battle);
        // The verdict's sounds live in RewardSounds but go on the battle shelf, so they come with
        // the fight and not with the other rewards.
        RewardSounds.RegisterVerdict(battle);
        // The length and the composer come from the same class and have to change together.
        battle.AddLoop(SoundNames.BattleMusic, 0.3f, BattleTune.Seconds, BattleTune.Compose, SoundGroup.Music);
    }

    /// <summary>
    /// Each property holds its own name, and the Register methods add sounds under the same nameof,
    /// so a rename carries through both sides. A new property needs a line here and an Add under
    /// that name; HelicopterTargetAcquared gets its sound from the battle shelf, the others from
    /// the first.
    /// </summary>
    public static SoundsLayout CreateLayout() => new()
    {
        SelectHelicopter = nameof(SoundsLayout.SelectHelicopter),
        SelectHelicopterAbility = nameof(SoundsLayout.SelectHelicopterAbility),
        LevelUpHelicopter = nameof(SoundsLayout.LevelUpHelicopter),
        HelicopterTargetAcquared = nameof(SoundsLayout.HelicopterTargetAcquared),
        SwapCarousel = nameof(SoundsLayout.SwapCarousel),
        FoundOpponent = nameof(SoundsLayout.FoundOpponent),
        StartSlotUnlocking = nameof(SoundsLayout.StartSlotUnlocking),
        FinishSlotUnlocking = nameof(SoundsLayout.FinishSlotUnlocking),
        StartBlockUnlocking = nameof(SoundsLayout.StartBlockUnlocking),
        FinishBlockUnlocking = nameof(SoundsLayout.FinishBlockUnlocking),
        NewRoad = nameof(SoundsLayout.NewRoad),
        BuildingClick = nameof(SoundsLayout.BuildingClick),
        GeneratorCollect = nameof(SoundsLayout.GeneratorCollect),
        WarningSound = nameof(SoundsLayout.WarningSound),
        SelectCreatePanelTower = nameof(SoundsLayout.SelectCreatePanelTower),
        StartTowerConstruction = nameof(SoundsLayout.StartTowerConstruction),
        FinishTowerConstruction = nameof(SoundsLayout.FinishTowerConstruction),
        TowerClick = nameof(SoundsLayout.TowerClick),
        TowerMoveToStash = nameof(SoundsLayout.TowerMoveToStash),
        NewItemTask = nameof(SoundsLayout.NewItemTask),
        CompleteItemTask = nameof(SoundsLayout.CompleteItemTask),
        CollectSoftSound = nameof(SoundsLayout.CollectSoftSound),
        CollectTaskSound = nameof(SoundsLayout.CollectTaskSound),
        CollectExpSound = nameof(SoundsLayout.CollectExpSound),
    };
}
