using Korvane.Play.Battles;
using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>The parts of the running battle that nearly every system needs.</summary>
internal static class World
{
    /// <summary>Stands for "none" in every field that holds the id of an entity or a view.</summary>
    public const int NoId = -1;

    public static GameContext Game => Contexts.sharedInstance.game;

    public static InputContext Input => Contexts.sharedInstance.input;

    public static GameEntity Player => Game.playerEntity ?? throw NotSetUp("player");

    public static GameEntity Statistic => Game.battleStatisticEntity ?? throw NotSetUp("statistic");

    public static GameEntity TriggerCounters => Game.triggerActiveBlockEntity ?? throw NotSetUp("trigger counters");

    public static GameEntity Cameras => Game.virtualCamerasEntity ?? throw NotSetUp("cameras");

    public static PlayLayout Layout => Game.playLayout.Layout ?? throw NotSetUp("layout");

    public static BattleHudView Hud => Game.battleHud.BattleHud;

    public static float DeltaTime => Game.deltaTime.DeltaTime;

    /// <summary>Null before the first flight, between two flights and after the battle's end.</summary>
    public static GameEntity? Helicopter =>
        Game.playerEntity is { hasCurrentHelicopterId: true } player
            ? Game.GetEntityWithHelicopterId(player.currentHelicopterId.Id)
            : null;

    public static PreCalculateWayParameters? Way => Game.hasCurrentWay ? Maps.WayForBlockId(Game.currentWay.BlockId) : null;

    /// <summary>False once the raid is decided or its time is up. Nothing is hurt any more then.</summary>
    public static bool IsContested => Player.hasBattleTtl;

    /// <summary>Whether another helicopter may follow the present one.</summary>
    public static bool HasReserve => Game.GetGroup(GameMatcher.HelicopterCanSelect).Count > 0 && Player.attempts.Count > 0;

    public static IPlayBattle Battle => BattlesService.Instance.CurrentBattle ?? throw NotSetUp("battle");

    /// <summary>To be read in constructors: the current battle can be the next one before this one's scene has gone.</summary>
    public static BattleParameters BattleData => Battle.BattleParameters ?? throw NotSetUp("battle data");

    public static StaticDataService Catalogues => StaticDataService.Instance;

    public static StaticParametersService Parameters => Catalogues.StaticParametersService;

    public static MapsService Maps => Catalogues.MapsService;

    /// <summary>The live group of the entities that have all of these components.</summary>
    public static EntityGroup<GameEntity> Group(params Matcher<GameEntity>[] components) =>
        Game.GetGroup(GameMatcher.AllOf(components));

    public static GameEntity? Find(int entityId) => Game.GetEntityWithEntityId(entityId);

    public static int NextId() => Game.entityIdGenerator.EntityIdGenerator.GetId();

    public static bool IsBlockActive(int blockId) => Game.GetEntityWithBlock(blockId) is { blockActive.Activate: true };

    public static bool IsBlockAlive(int blockId) => Game.GetEntityWithBlock(blockId) is { isBlockAlive: true };

    public static int GetEntityViewId(int entityId) =>
        Find(entityId) is { hasViewId: true } entity ? entity.viewId.ViewId : NoId;

    public static DeathNotifier? DeathNotifierOf(int entityId) =>
        Find(entityId) is { hasDeathNotifier: true } entity ? entity.deathNotifier.Notifier : null;

    /// <summary>Takes the flying helicopter, if there is one, out of play.</summary>
    public static void GroundHelicopter()
    {
        if (Helicopter is { } helicopter)
        {
            helicopter.isHelicopterCurrent = false;
            Player.RemoveCurrentHelicopterId();
        }
    }

    /// <summary>Asks for damage, which the damage step of this frame or the next resolves.</summary>
    public static GameEntity RequestDamage(int targetId, float damage, ResistType type)
    {
        var request = Game.CreateEntity();
        request.ReplaceDoDamage(targetId, damage, type);
        return request;
    }

    /// <summary>How far a value has come over a length, from 0 to 1. An empty length is covered at once.</summary>
    public static float Progress(float value, float length) => length > 0 ? Maths.Clamp01(value / length) : 1;

    private static InvalidOperationException NotSetUp(string part) => new($"The battle's {part} has not been set up.");
}
