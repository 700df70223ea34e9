/*
 * Gives the simulation tests a battle world, builders for its entities, and a frame loop. The
 * constructor prepares the unique entities and settings first, because the builders and systems
 * read them. A derived test registers its systems with Use, creates entities through the builders,
 * and advances time with Run, Observe or Shots, which all go through the loop in Observe. Builders
 * also write their records to the shared catalogues, where a later call with the same id replaces
 * the earlier record.
 */
using Korvane.Play.Battles;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Tests.Catalogues;

namespace Korvane.Tests.Play;

/// <summary>A battle world without a scene or views, in which a test runs the few systems that it is about.</summary>
public abstract class SimulationTest : CatalogueTest
{
    private readonly Feature _systems = new();

    protected SimulationTest()
    {
        // The new object is discarded because BeginBattle reaches the service through its
        // Instance.
        _ = new BattlesService();
        // Ability gives its records the visual "look", which this entry provides.
        Library.Add("look", () => new AbilitySettings());
        ConfigService.Instance.NotificationCenter.PostNotification(ConfigEvents.StaticParameters, Members("""
            "helicopter_cruising_speed": 20, "helicopter_attack_speed": 5, "helicopter_accelerate_distance": 12,
            "helicopter_attack_distance": 32, "helicopter_break_distance": 30, "energy_for_tower_destroy": 6,
            "statistic_time_period": 1, "mail_time_period": 1,
            "efficiency": { "building": 40, "tower": 60, "dwellings": 10, "helicopter_switch": 10 }
            """));

        // These flags have to be set before the lines below, which fill in components on the
        // player and statistic entities.
        Game.isPlayer = Game.isBattleStatistic = Game.isTriggerActiveBlock = true;
        // Helicopter takes its entity id from World.NextId, so the generator has to exist before
        // any entity is built.
        Game.ReplaceEntityIdGenerator(new EntityIdGenerator());
        Player.ReplaceAimPosition(Vector2.Zero);
        // With the largest possible time to live, no test battle runs out of time by itself.
        Player.ReplaceBattleTtl(int.MaxValue);
        World.Statistic.ReplaceAbilitiesUsed([]);
        World.Statistic.ReplaceTowersDestroyed([]);
        World.Statistic.ReplaceDwellingsDestroyed([]);
        UpdateTriggerSystem.ResetCounters();
        // Comes before everything added by Use, so that the other systems of a frame see the
        // length of that same frame.
        _systems.Add(new UpdateDeltaTimeSystem());
    }

    protected static GameContext Game => World.Game;

    protected static GameEntity Player => World.Player;

    /// <summary>
    /// Asked once for each frame, so a test can vary the length from frame to frame. The default of
    /// 0.25 s has an exact binary form, so four frames add up to exactly one second.
    /// </summary>
    protected Func<float> NextFrameLength { get; set; } = () => 0.25f;

    /// <summary>
    /// Takes the inside of a JSON object without its braces, so an empty string gives an empty
    /// object.
    /// </summary>
    protected static JsonObject Members(string members) => JsonOf($"{{{members}}}");

    /// <summary>Makes a battle current. Only the lengths of its lists matter to most systems.</summary>
    protected static void BeginBattle(string buildings = "[]", string towers = "[]", int mapId = 1) =>
        BattlesService.Instance.CurrentBattle = new FakeBattle(BattleParameters.Parse(Members($$"""
            "map_id": {{mapId}}, "player": {}, "enemy": { "buildings": {{buildings}}, "towers": {{towers}} }
            """)));

    /// <summary>An activated enemy with 100 structure and no resists.</summary>
    protected static GameEntity Enemy(float x = 0, string key = "", int blockId = 1)
    {
        var enemy = EnemySetup.Create(key, blockId, new Vector3(x, 0, 0), Vector3.Zero);
        enemy.isEnemyActivated = true;
        enemy.SetUpHealth(100, 0, 0, 0);
        enemy.ReplaceEnemySignatureRadius(2);
        EnemySetup.AddNotifiers(enemy);
        return enemy;
    }

    /// <summary>Pauses for 1 s, then fires twice a second for 2 s, within a radius of 10.</summary>
    protected static GameEntity Tower(float x = 0, string more = "")
    {
        // Extra members are joined with a comma only if there are any, since a trailing comma
        // would spoil the JSON.
        var record = TowerParameters.Parse(Members($$"""
            "id": "tower", "leveling": { "level": 1, "power": 25 }, "health": { "structure": 100, "signature_radius": 2 },
            "shoot": { "damage": 4, "rate_of_fire": 2, "attack_delay": 1, "attack_duration": 2,
                       "attack_radius": 10, "bullet_speed": 9 }
            {{(more.Length > 0 ? "," + more : "")}}
            """));
        // Every call uses the id "tower", so a second tower with other members replaces the record
        // of the first.
        World.Catalogues.TowersService.Towers[record.Id] = record;
        var tower = Enemy(x, record.Id);
        // Arming reads the abilities as well, so an ability that the tower is to use must be in
        // the catalogue by now.
        EnemiesInitTowersSystem.Arm(tower, record);
        tower.isEnemyReadyShoot = true;
        return tower;
    }

    /// <summary>In play, with 200 structure, 20 damage at 2 shots a second, and 1 energy for every 2 s up to 10.</summary>
    protected static GameEntity Helicopter(string weapon = """ "shoot_behavior": "machinegun" """, string id = "kestrel")
    {
        // The record has to be stored before SetUpWeapon below, as the entity itself carries only
        // the id.
        World.Catalogues.HelicoptersService.Helicopters[id] =
            HelicopterStaticParameters.Parse(Members($$""" "id": "{{id}}", "type": "{{id}}", "shoot": { {{weapon}} } """));
        var helicopter = Game.CreateEntity();
        helicopter.isHelicopter = helicopter.isHelicopterCurrent = true;
        helicopter.isHelicopterActive = helicopter.isHelicopterCanAttack = true;
        helicopter.ReplaceHelicopterId(id);
        helicopter.ReplaceEntityId(World.NextId());
        helicopter.ReplacePositionCurrent(Vector3.Zero);
        helicopter.SetUpHealth(200, 0, 0, 0);
        helicopter.SetUpGun(damage: 20, rateOfFire: 2, bulletSpeed: 100, critChance: 0, critMult: 2);
        helicopter.ReplaceHelicopterEnergyMaximum(new(10));
        helicopter.ReplaceHelicopterEnergyCurrent(0);
        helicopter.ReplaceHelicopterEnergyTimeByOne(new(2));
        helicopter.ReplaceHelicopterEnergyRecoveryTime(0);
        helicopter.ReplaceHelicopterEnergyPoint(new(0));
        ActivateCurrentHelicopterSystem.SetUpWeapon(helicopter);
        ActivateCurrentHelicopterSystem.SetUpNotifiers(helicopter);
        // The newest helicopter becomes the player's current one, so a test that needs several in
        // turn destroys the old one first.
        Player.ReplaceCurrentHelicopterId(id);
        return helicopter;
    }

    /// <summary>Adds an effect to the catalogue, under the name of its status.</summary>
    protected static EffectParameters Effect(StatusEffectTypes status, float value = 0, string more = "")
    {
        var json = Members(more);
        // The id, status and value are set after parsing, so they win over members of the same
        // name in the extra text. A second effect with the same status replaces the first in the
        // catalogue.
        json["id"] = status.ToString();
        json["state_effect"] = status.ToString();
        json["value"] = new JsonObject { ["value"] = value };
        return World.Catalogues.EffectServices.Effects[status.ToString()] = EffectParameters.Parse(json);
    }

    /// <summary>
    /// The target's id is passed twice, so the effect counts as coming from the target itself.
    /// </summary>
    protected static GameEntity Put(EffectParameters effect, GameEntity target) =>
        EffectEntities.Create(effect, target.entityId.Id, target.entityId.Id);

    /// <summary>Makes this the one ability of the catalogue.</summary>
    protected static void Ability(string id, string activation, params EffectParameters[] effects) =>
        ConfigService.Instance.NotificationCenter.PostNotification(ConfigEvents.Abilities, new JsonArray(Members($$"""
            "id": "{{id}}", "activation_type": "{{activation}}", "energy": 4, "cast_time": 0.5, "visual": "look",
            "effects": [{{string.Join(',', effects.Select(effect => $"\"{effect.Id}\""))}}]
            """)));

    protected void Use(params ISystem[] systems) => Array.ForEach(systems, _systems.Add);

    /// <summary>Runs frames, and gives what the probe saw before each frame's clean-up.</summary>
    protected T[] Observe<T>(int frames, Func<T> probe)
    {
        // The probe runs between Execute and Cleanup because some entities live for only one frame
        // and would be gone afterwards. Whatever a probe changes is first seen by the systems in
        // the next frame.
        var seen = new T[frames];
        for (var frame = 0; frame < frames; frame++)
        {
            Runtime.Step(NextFrameLength());
            _systems.Execute();
            seen[frame] = probe();
            _systems.Cleanup();
        }

        return seen;
    }

    protected void Run(int frames = 1) => Observe(frames, () => 0);

    /// <summary>The number of bullets asked for in each frame, one digit a frame.</summary>
    protected string Shots(int frames) => string.Concat(Observe(frames, () =>
    {
        var requests = World.Group(GameMatcher.BulletCreate);
        var count = requests.Count;
        requests.DestroyAll();
        return count;
    }));

    /// <summary>
    /// Stands in for a real battle: it starts at once, shows nothing, and keeps the results sent to
    /// it for the tests to compare.
    /// </summary>
    protected sealed record FakeBattle(BattleParameters? BattleParameters) : IPlayBattle
    {
        public List<bool> Results { get; } = [];

        public BattleResultParameters? BattleResultParameters => null;

        public string? EnemyId => null;

        public int EnemyDefence => 0;

        public int Difficulty => 0;

        public BattleType BattleType => BattleType.Simple;

        public bool Begin() => true;

        public void GameEnd() { }

        public void SendPlayResult(bool hasEnemyBaseDestroyed) => Results.Add(hasEnemyBaseDestroyed);

        public void ShowPlayResult() { }
    }
}
