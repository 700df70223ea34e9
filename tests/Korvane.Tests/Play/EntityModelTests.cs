/*
 * Exercises the entity model on fresh contexts: components on entities, the groups and indices
 * that follow them, and the systems that react to changes in a group. Entity objects are pooled,
 * so several tests check that one used again is not taken for the one destroyed before. WithId
 * makes the usual entity, Recorder counts what a reactive system is handed, and Listener logs the
 * events it hears.
 */
using Korvane.Play.Model;

namespace Korvane.Tests.Play;

public class EntityModelTests
{
    private readonly Contexts _contexts = new();

    private GameContext Game => _contexts.game;

    [Fact]
    public void Components_keep_their_slots()
    {
        // A slot number indexes the tables of names and types and is also what a matcher accepts,
        // so a component inserted in the middle would make the later numbers pick others.
        Assert.Equal("RotationListener", GameComponentsLookup.componentNames[8]);
        Assert.Equal(typeof(DoDamageComponent), GameComponentsLookup.componentTypes[257]);
        Assert.Equal("AllOf(AimingNotifier)", GameMatcher.AllOf(267).ToString());
    }

    [Fact]
    public void Misusing_a_slot_or_a_destroyed_entity_is_refused()
    {
        var entity = WithId(1);

        // Adding needs an empty slot, while reading and removing need a filled one. Replacing
        // works with either, but not on a destroyed entity.
        Assert.Throws<EntityException>(() => entity.AddEntityId(2));
        Assert.Throws<EntityException>(() => entity.shield);
        Assert.Throws<EntityException>(entity.RemoveShield);
        entity.Destroy();
        Assert.Throws<EntityException>(() => entity.ReplaceShield(1));
        Assert.Throws<EntityException>(entity.Destroy);
    }

    [Fact]
    public void A_group_takes_in_existing_entities_and_follows_its_conditions()
    {
        var (tower, dwelling, bullet) = (WithId(1), WithId(2), WithId(3));
        tower.isEnemyTower = dwelling.isDwelling = bullet.isBullet = true;

        var standing = Game.GetGroup(
            GameMatcher.EntityId.AnyOf(GameMatcher.EnemyTower, GameMatcher.Dwelling).NoneOf(GameMatcher.Death));
        Assert.Equal([tower, dwelling], standing.GetEntities());

        tower.ReplaceEntityId(4);
        // Replacing a component does not count as leaving, so the tower keeps its place. Really
        // leaving and coming back, as below, puts it at the end.
        Assert.Equal([tower, dwelling], standing.GetEntities());

        tower.isDeath = true;
        Assert.Equal([dwelling], standing.GetEntities());

        tower.isDeath = false;
        Assert.Equal([dwelling, tower], standing.GetEntities());
        // The same conditions in another order must give the same group, so that it is shared and
        // not built twice.
        Assert.Same(standing, Game.GetGroup(GameMatcher.AnyOf(GameMatcher.Dwelling, GameMatcher.EnemyTower)
            .NoneOf(GameMatcher.Death).AllOf(GameMatcher.EntityId)));
    }

    [Fact]
    public void A_walk_skips_the_destroyed_and_does_not_meet_them_again_as_new_entities()
    {
        var entities = Enumerable.Range(0, 4).Select(WithId).ToArray();
        var group = Game.GetGroup(GameMatcher.EntityId);
        List<int> visited = [];

        foreach (var entity in group)
        {
            visited.Add(entity.entityId.Id);
            if (entity == entities[1])
            {
                // Entity 0 has been visited and entity 2 has not. The walk must pass over 2 and
                // leave out 7 and 8, even if they reuse the objects just freed, although the group
                // itself already lists them.
                entities[0].Destroy();
                entities[2].Destroy();
                WithId(7);
                WithId(8);
                Assert.Equal([1, 3, 7, 8], group.Select(each => each.entityId.Id));
            }
        }

        Assert.Equal([0, 1, 3], visited);
    }

    [Fact]
    public void Indices_follow_replaced_keys_and_refuse_a_second_holder()
    {
        var entity = WithId(5);
        entity.AddEffectTargetId(1);
        Game.CreateEntity().AddEffectTargetId(1);

        entity.ReplaceEntityId(9);
        entity.ReplaceEffectTargetId(2);

        Assert.Null(Game.GetEntityWithEntityId(5));
        // The first entity moved from key 1 to key 2 and left the other one behind, so keys 0, 1
        // and 2 hold 0, 1 and 1.
        Assert.Equal([0, 1, 1], Enumerable.Range(0, 3).Select(id => Game.GetEntitiesWithEffectTargetId(id).Count));

        var intruder = Game.CreateEntity();
        Assert.Throws<EntityException>(() => intruder.AddEntityId(9));
        // Destroying the refused entity must not take the rightful holder's entry out of the
        // index.
        intruder.Destroy();
        Assert.Same(entity, Game.GetEntityWithEntityId(9));
    }

    [Fact]
    public void A_unique_component_has_one_holder_which_goes_with_it()
    {
        Game.SetDeltaTime(0.02f);
        Game.ReplaceDeltaTime(0.5f);
        var refusal = Assert.Throws<EntityException>(() => Game.SetDeltaTime(1));
        Assert.StartsWith("Could not set DeltaTime!\n", refusal.Message);
        Assert.Equal(0.5f, Game.deltaTime.DeltaTime);

        Game.isPlayer = true;
        Game.isPlayer = true;
        Game.playerEntity?.AddEntityId(3);
        // One entity holds the time and one the player, as setting the flag twice makes no second
        // holder.
        Assert.Equal(2, Game.Entities.Count);
        Game.isPlayer = false;
        Assert.Null(Game.GetEntityWithEntityId(3));

        // A component added straight to an entity does not pass through SetDeltaTime, so the
        // second holder is refused on reading.
        Game.CreateEntity().AddDeltaTime(1);
        Assert.Throws<EntityException>(() => Game.deltaTime);
    }

    [Fact]
    public void A_reset_world_serves_the_next_battle()
    {
        // Fetched before the reset, this group must still take in entities made after it, even
        // with the event handlers removed.
        var group = Game.GetGroup(GameMatcher.EntityId);
        WithId(0).isPlayer = true;
        _contexts.input.isInputAbilitySelected = true;

        Game.RemoveAllEventHandlers();
        _contexts.Reset();
        Assert.False(Game.isPlayer || _contexts.input.isInputAbilitySelected);
        Assert.Null(Game.GetEntityWithEntityId(0));

        var next = WithId(0);
        Assert.Equal(0, next.creationIndex);
        Assert.Same(next, group.GetSingleEntity());
        Assert.Same(next, Game.GetEntityWithEntityId(0));
    }

    [Fact]
    public void Reactive_systems_count_a_replacement_both_ways_but_not_an_unchanged_flag()
    {
        var added = new Recorder(Game.GetGroup(GameMatcher.Shield.AllOf(GameMatcher.Immortal)), GroupChange.Added);
        var removed = new Recorder(Game.GetGroup(GameMatcher.Shield), GroupChange.Removed);
        Feature nested = new("nested"), systems = new();
        nested.Add(removed);
        systems.Add(added);
        systems.Add(nested);
        var entity = Game.CreateEntity();

        Assert.Equal((0, 0), Run(() => entity.AddShield(1)));
        Assert.Equal((1, 0), Run(() => entity.isImmortal = true));
        Assert.Equal((0, 0), Run(() => entity.isImmortal = true));
        // Replacing a value by an equal one still counts as a removal and an addition, so both
        // recorders see it.
        Assert.Equal((1, 1), Run(() => entity.ReplaceShield(1)));

        systems.DeactivateReactiveSystems();
        Assert.Equal((0, 0), Run(() => entity.ReplaceShield(2)));

        systems.ActivateReactiveSystems();
        // The recorder still holds the destroyed entity, so the next creation must get another
        // object. Once the recorder has run, the entity is free and the creation after that reuses
        // it.
        entity.Destroy();
        Assert.Equal((0, 1), Run(() => Assert.NotSame(entity, Game.CreateEntity())));
        Assert.Same(entity, Game.CreateEntity());

        (int, int) Run(Action change)
        {
            added.Seen = removed.Seen = 0;
            change();
            systems.Execute();
            return (added.Seen, removed.Seen);
        }
    }

    [Fact]
    public void Listeners_hear_their_own_entity_or_any_and_may_leave_while_told()
    {
        var events = new GameEventSystems(_contexts);
        Listener once = new() { Leaves = true }, always = new();
        var entity = Game.CreateEntity();
        entity.AddPositionCurrentListener(once);
        entity.AddPositionCurrentListener(always);
        entity.AddAnyModifierListener(always);

        for (var frame = 0; frame < 2; frame++)
        {
            entity.ReplacePositionCurrent(Vector3.One);
            Game.CreateEntity().AddPositionCurrent(Vector3.Zero);
            Game.CreateEntity().AddModifier(ModifierType.Animation, 7);
            events.Execute();
        }

        Assert.Equal([1], once.Heard);
        // The modifier is changed last in a frame but heard first, so the event systems set the
        // order and not the changes. The other entity's position, 0, is missing because that
        // listener follows its own entity.
        Assert.Equal([7, 1, 7, 1], always.Heard);
        entity.RemovePositionCurrentListener(always);
        Assert.False(entity.hasPositionCurrentListener);
    }

    [Fact]
    public void Entities_that_live_for_a_frame_allocate_nothing_once_the_pools_are_warm()
    {
        var statuses = Game.GetGroup(GameMatcher.StatusEffect);
        var recorder = new Recorder(statuses, GroupChange.Removed);
        RunFrames();

        var before = GC.GetAllocatedBytesForCurrentThread();
        RunFrames();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void RunFrames()
        {
            for (var frame = 0; frame < 100; frame++)
            {
                Game.ReplaceDeltaTime(frame);
                for (var id = 0; id < 10; id++)
                {
                    var status = WithId(id);
                    status.isStatusEffect = true;
                    status.AddStatusEffectTargetId(id % 3);
                    status.ReplaceStatusEffectTargetId(id % 2);
                }

                statuses.DestroyAll();
                // Until the recorder runs it holds on to the destroyed entities, and the next
                // frame would have to allocate new ones.
                recorder.Execute();
            }
        }
    }

    /// <summary>
    /// 5 * 0.5 = 2.5 goes down to 2 and 7 * 0.5 = 3.5 up to 4, while 5 * (1 - 2) = -5 is raised to
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(5, -0.5f, 2)]
    [InlineData(7, -0.5f, 4)]
    [InlineData(5, -2, 0)]
    public void The_energy_maximum_rounds_halves_to_even_and_is_never_negative(int energy, float mult, int expected) =>
        Assert.Equal(expected, new HelicopterEnergyMaximum(energy) { Mult = mult }.EnergyMaximum);

    private GameEntity WithId(int id)
    {
        var entity = Game.CreateEntity();
        entity.AddEntityId(id);
        return entity;
    }

    private sealed class Recorder(EntityGroup<GameEntity> group, GroupChange change) : ReactiveSystem<GameEntity>(group, change)
    {
        public int Seen { get; set; }

        protected override bool Filter(GameEntity entity) => true;

        protected override void Execute(List<GameEntity> entities) => Seen += entities.Count;
    }

    private sealed class Listener : IPositionCurrentListener, IAnyModifierListener
    {
        public bool Leaves { get; init; }

        /// <summary>
        /// Both callbacks write to this one list, which keeps the order between them.
        /// </summary>
        public List<float> Heard { get; } = [];

        public void OnAnyModifier(GameEntity entity, ModifierType type, float startDistance) => Heard.Add(startDistance);

        public void OnPositionCurrent(GameEntity entity, Vector3 value)
        {
            Heard.Add(value.X);
            if (Leaves)
                entity.RemovePositionCurrentListener(this);
        }
    }
}
