/*
 * Fills the asset library when the game starts and moves slow preparation off the calling thread.
 * CreateLibrary runs first and returns a library with every registration made; PrepareBase then
 * takes that library and starts work on the sprites, the home map and the base scene. None of the
 * background work is awaited here.
 */
using Korvane.Content.Interface;
using Korvane.Content.Interface.Overlays;
using Korvane.Content.Interface.Tooltips;
using Korvane.Content.Maps;
using Korvane.Content.SettingsAssets;
using Korvane.Content.Sounds;
using Korvane.Meta;

namespace Korvane.Content;

/// <summary>Everything that the game loads by resource path.</summary>
public static class GameContent
{
    /// <summary>
    /// Lazy starts the parsing at the first read of Value and hands back the same task afterwards,
    /// so a second PrepareBase does not parse again. LongRunning asks for a thread of its own,
    /// which keeps a pool thread free for other work.
    /// </summary>
    private static readonly Lazy<Task> SpritesParsed =
        new(() => Task.Factory.StartNew(ParseSprites, TaskCreationOptions.LongRunning));

    public static AssetLibrary CreateLibrary()
    {
        // This runs beside the registrations below, so they must not count on it having finished.
        _ = Task.Run(Loaders.Prepare);
        var library = new AssetLibrary();
        library.AddTemplate(MetaScene.EmptySceneName, () => new SceneObject());
        GameSounds.Register(library);
        BaseScene.Register(library);
        BubbleTemplates.Register(library);
        MapScenes.Register(library);
        GroundAssets.Register(library);
        HelicopterAssets.Register(library);
        TowerAssets.Register(library);
        BuildingAssets.Register(library);
        DwellingAssets.Register(library);
        ItemAssets.Register(library);
        AvatarAssets.Register(library);
        PerkAssets.Register(library);
        TaskAssets.Register(library);
        BattleScene.Register(library);
        BattleTemplates.Register(library);
        TutorialTemplates.Register(library);
        TooltipTemplates.Register(library);
        CommonTemplates.Register(library);
        BaseHud.Register(library);
        EffectAssets.Register(library);
        LeagueAssets.Register(library);
        LeagueTemplates.Register(library);
        MailTemplates.Register(library);
        ProfileTemplates.Register(library);
        SettingsTemplate.Register(library);
        CheatTemplate.Register(library);
        HelicopterCardTemplates.Register(library);
        PreBattleTemplates.Register(library);
        RaidAssets.Register(library);
        HangarTemplate.Register(library);
        TasksTemplate.Register(library);
        WorkTemplates.Register(library);
        TowerInfoTemplate.Register(library);
        RevealTemplates.Register(library);
        RewardTemplates.Register(library);
        ChestAssets.Register(library);
        ProductAssets.Register(library);
        ShopTemplates.Register(library);
        return library;
    }

    /// <summary>Has other cores make the base ready while the game signs in.</summary>
    public static void PrepareBase(AssetLibrary library)
    {
        // Reading Value is what starts the parsing; the task itself is not needed. It goes first
        // so that the sprites get a head start on the scenes.
        _ = SpritesParsed.Value;
        library.Prepare(MapScenes.Home);
        library.Prepare(MetaScene.SceneName);
    }

    // A file that cannot be parsed is reported when it is drawn.
    private static void ParseSprites()
    {
        // The sprites are prepared one after another on the one thread that the task holds.
        foreach (var sprite in Sprite.AllSvgs())
            sprite.Prepare();
    }
}
