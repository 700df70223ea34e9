/*
 * Holds the views of the base's objects and runs them as groups. CreateObjects builds them during
 * Init, UpdateObjects runs them each frame and RemoveObjects cleans them up; between those, the
 * service events wired in Subscribe add and remove single towers, buildings and generators. Views
 * reach one another through these dictionaries, keyed by the id of the player's object, so the
 * order of creation matters. Timers are the exception: their key is the slot or block itself.
 */
namespace Korvane.Meta.Views;

public partial class MetaView
{
    public Dictionary<int, BlockView> BlockViews { get; } = [];

    public Dictionary<int, SlotView> SlotViews { get; } = [];

    public Dictionary<int, TowerView> TowerViews { get; } = [];

    public Dictionary<int, BuildingView> BuildingViews { get; } = [];

    public Dictionary<int, HealthBarView> BuildingHealthBarViews { get; } = [];

    public Dictionary<int, GeneratorView> GenerationViews { get; } = [];

    public List<DwellingView> DwellingViews { get; } = [];

    /// <summary>
    /// Slots and blocks share this dictionary because both are timings. A tower has no entry of its
    /// own and uses the one of its slot.
    /// </summary>
    public Dictionary<ITiming, TimingView> TimingViews { get; } = [];

    /// <summary>
    /// Null for a timing without a view, so callers must allow for that.
    /// </summary>
    public TimingView? GetTimingView(ITiming timing) => TimingViews.GetValueOrDefault(timing);

    protected virtual void CreateGenerations()
    {
        var generators = GeneratorBuildingService.Instance;
        // OfType drops the ids for which the service returns null.
        foreach (var generator in generators.AllGenerationsId().Select(generators.GeneratorForId).OfType<IGenerator>())
            CreateGenerator(generator);
    }

    /// <summary>
    /// Init runs before the caller stores the view, so a view that looks itself up in its
    /// dictionary during Init would not be there.
    /// </summary>
    private static T Initialised<T>(T view) where T : IView
    {
        view.Init();
        return view;
    }

    /// <summary>
    /// Walks the live dictionary, so a view's Update must not add an entry to it: the enumeration
    /// would throw.
    /// </summary>
    private static void UpdateAll<TKey, TView>(Dictionary<TKey, TView> views, float dt) where TKey : notnull where TView : IView
    {
        foreach (var view in views.Values)
            view.Update(dt);
    }

    /// <summary>A view's click event goes with it: nothing else holds the view.</summary>
    private static void Remove<TView>(Dictionary<int, TView> views, int id) where TView : IView
    {
        // An unknown id does nothing. RemoveBuilding relies on this, since a building without
        // visual settings has no health bar.
        if (views.Remove(id, out var view))
            view.Cleanup();
    }

    private static void RemoveAll<TView>(Dictionary<int, TView> views) where TView : IView
    {
        foreach (var view in views.Values)
            Log.Guard(view.Cleanup);
        views.Clear();
    }

    // Each kind looks up the ones before it: a slot its timer, a building its slot, a generator its building.
    private void CreateObjects()
    {
        var blocks = Player.UserBlocksService.UserBlocks.Values;
        var slots = Player.UserSlotsService.UserSlots.Values;
        var towers = Player.UserTowersService;
        var buildings = Player.UserBuildingsService;
        var bubbles = GetHudLayout().TimingContainer;

        foreach (var slot in slots)
            TimingViews[slot] = Initialised(new TimingView(bubbles));
        foreach (var block in blocks)
            TimingViews[block] = Initialised(new TimingBlockView(bubbles));
        foreach (var block in blocks)
            CreateBlock(block);
        foreach (var slot in slots)
            CreateSlot(slot);
        foreach (var tower in towers.AllTowerId().Select(towers.TowerForId).OfType<UserTowerParameters>())
            CreateTower(tower);
        foreach (var building in buildings.AllBuildingId().Select(buildings.BuildingForId).OfType<UserBuildingParameters>())
            CreateBuilding(building);
        CreateGenerations();
        // A null result counts as an empty list, so such a map gets no dwellings.
        foreach (var dwelling in StaticDataService.Instance.MapsService.AllDwellingsForMapId(Player.UserLevelService.MapId) ?? [])
            DwellingViews.Add(Initialised(new DwellingView(dwelling, this)));
    }

    private void UpdateObjects(float dt)
    {
        // Blocks go first, so that a slot's fog test reads its block as it stands in this frame.
        UpdateAll(BlockViews, dt);
        UpdateAll(SlotViews, dt);
        UpdateAll(TowerViews, dt);
        UpdateAll(BuildingViews, dt);
        UpdateAll(BuildingHealthBarViews, dt);
        UpdateAll(GenerationViews, dt);
        foreach (var dwelling in DwellingViews)
            dwelling.Update(dt);
        UpdateAll(TimingViews, dt);
    }

    private void RemoveObjects()
    {
        RemoveAll(BlockViews);
        RemoveAll(SlotViews);
        RemoveAll(TowerViews);
        RemoveAll(BuildingViews);
        RemoveAll(BuildingHealthBarViews);
        RemoveAll(GenerationViews);
        DwellingViews.ForEach(dwelling => dwelling.Cleanup());
        DwellingViews.Clear();
        // Timers go last, after the slots and towers that refresh them have dropped their
        // handlers.
        foreach (var timer in TimingViews.Values)
            timer.Cleanup();
    }

    /// <summary>Names and labels show for as long as the player holds the map.</summary>
    private void UpdateHasMoveCamera(bool hasMoveCamera)
    {
        foreach (var slot in SlotViews.Values)
            slot.UpdateHasMoveCamera(hasMoveCamera);
        foreach (var tower in TowerViews.Values)
            tower.UpdateHasMoveCamera(hasMoveCamera);
        foreach (var building in BuildingViews.Values)
            building.UpdateHasMoveCamera(hasMoveCamera);
        foreach (var block in BlockViews.Values)
            block.UpdateHasMoveCamera(hasMoveCamera);
    }

    private void CreateBlock(UserBlock userBlock)
    {
        var view = BlockViews[userBlock.Id] = Initialised(new BlockView(userBlock, this));
        view.EventBlockClick += BlockClick;
    }

    private void CreateSlot(UserSlot userSlot)
    {
        var view = SlotViews[userSlot.Id] = Initialised(new SlotView(userSlot, this));
        view.EventSlotClick += SlotClick;
    }

    private void CreateTower(UserTowerParameters userTower)
    {
        var view = TowerViews[userTower.Id] = Initialised(new TowerView(userTower, this));
        view.EventTimingClick += TowerClick;
    }

    private void RemoveTower(int id) => Remove(TowerViews, id);

    private void CreateBuilding(UserBuildingParameters userBuilding)
    {
        BuildingViews[userBuilding.Id] = Initialised(new BuildingView(userBuilding, this));
        // Without visual settings there is no offset for a bar, so the building has a view but no
        // bar.
        if (BuildingView.VisualSettingsOf(userBuilding) is not { } settings)
            return;

        var bar = new HealthBarView(GetHudLayout().HealthBarsContainer, userBuilding.Position, settings.HealthBarOffsetY);
        BuildingHealthBarViews[userBuilding.Id] = Initialised(bar);
        // Hidden until SetConstruct(true) shows the bars for the presentation.
        bar.Visible(false);
    }

    private void RemoveBuilding(int id)
    {
        Remove(BuildingViews, id);
        Remove(BuildingHealthBarViews, id);
    }

    /// <summary>
    /// Returns the view because EventGeneratorCreated takes a handler with a result;
    /// CreateGenerations ignores it.
    /// </summary>
    private GeneratorView CreateGenerator(IGenerator generator)
    {
        var view = GenerationViews[generator.GeneratorId] = Initialised(new GeneratorView(generator, this));
        view.EventCollectClick += BuildingClick;
        return view;
    }

    private void RemoveGenerator(int id) => Remove(GenerationViews, id);
}
