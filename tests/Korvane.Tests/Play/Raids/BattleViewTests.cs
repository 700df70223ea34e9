/*
 * Runs raids in a simulated game and checks what the player sees and hears of them: bullets,
 * shields, smoke, health bars, status icons, beams, sounds and the end of the base. Apart from the
 * first test, which drives a ShootingView directly with two stub units, a test starts a game,
 * brings about one event, lets game time pass, and then looks at views, effects and HUD layouts.
 * Time moves on through the game's step, wait and fly calls, so the order of casting, waiting and
 * asserting is part of what is tested.
 */
using Korvane.Content.Effects;
using Korvane.Content.Sounds;
using Korvane.Play.Systems;
using Korvane.Play.Views;
using Korvane.Play.Windows;
using HealthBarView = Korvane.Play.Views.HealthBarView;

namespace Korvane.Tests.Play;

public sealed class BattleViewTests
{
    /// <summary>
    /// Expected text lists muzzle index then mark index, with a bar between the two shots. With All
    /// on both sides the muzzles set the number of pairs and the marks wrap round: three muzzles on
    /// two marks give 00 11 20, the third muzzle returning to mark 0. OneByOne moves on by one per
    /// shot, so two muzzles on one mark give 00, then 10. A target without marks, or the enum value
    /// 3, gives no pairs.
    /// </summary>
    [Theory]
    [InlineData(ChoosingStrategyType.All, 2, ChoosingStrategyType.All, 3, "00 11 | 00 11")]
    [InlineData(ChoosingStrategyType.All, 3, ChoosingStrategyType.All, 2, "00 11 20 | 00 11 20")]
    [InlineData(ChoosingStrategyType.OneByOne, 2, ChoosingStrategyType.OneByOne, 1, "00 | 10")]
    [InlineData(ChoosingStrategyType.Random, 1, ChoosingStrategyType.OneByOne, 3, "00 | 01")]
    [InlineData(ChoosingStrategyType.All, 2, ChoosingStrategyType.Random, 0, " | ")]
    [InlineData((ChoosingStrategyType)3, 2, ChoosingStrategyType.All, 2, " | ")]
    public void Two_shots_pair_the_muzzles_with_the_points_of_the_target(
        ChoosingStrategyType shootType, int muzzles, ChoosingStrategyType hitType, int marks, string expected)
    {
        using var game = TestGame.Launched();
        var shooting = new ShootingView(new Unit(muzzles), null, "", shootType, "", hitType);
        shooting.SetTarget(new Unit(marks));

        // Interpolation runs the two calls from left to right, and the second continues from the
        // state the first left, which is how OneByOne reaches its next point.
        Assert.Equal(expected, $"{Shot()} | {Shot()}");

        // Without a bullet there is nothing to draw, and nothing to fail on.
        shooting.SetBullet(null);
        shooting.Shoot(speed: 10);

        string Shot() => string.Join(' ', shooting.Pairs().Select(pair => pair.Muzzle.Name + pair.Mark.Name));
    }

    [Fact]
    public void A_helicopter_that_leaves_under_a_shield_goes_back_to_its_pool_without_it_and_with_its_sight_off()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var helicopter = game.Flying.Hardened();
        // Model, hull and sight are fetched while the helicopter still flies, so that the same
        // objects can be inspected after it has gone.
        var model = helicopter.View<HelicopterView>()!.GetTransform();
        var (hull, sight) = (model.Get<RendererLayout>().Renderers[0], model.Get<HelicopterLayout>().Machinegun!);
        EffectEntities.Cast(EffectEntities.Record("molten_skin_1_resist")!, helicopter.entityId.Id, helicopter.entityId.Id);
        // The shield shows as a second material on the hull. Waiting for it and for the sight
        // makes the later checks mean something: both were on before the helicopter left.
        game.FlyUntil(() => sight.Active && hull.SharedMaterials.Length == 2, seconds: 3);

        World.Player.isFinish = true;
        game.Wait(2.5f);

        Assert.False(sight.Active);
        Assert.Single(hull.SharedMaterials);
        Assert.Empty(model.FindAllInChildren<ParticleLayout>());
    }

    [Fact]
    public void A_tower_fires_only_once_it_has_turned_to_the_helicopter_and_leaves_a_ruin_that_cannot_be_aimed_at()
    {
        using var game = TestGame.AtBase(player => player.MakeRich());
        game.StartRaid(difficulty: 1, mapId: 1);
        var tower = game.Enemies.Where(enemy => enemy.isEnemyTower).MinBy(enemy => enemy.enemy.BlockId)!.Hardened();
        var view = tower.View<EnemyView>()!;
        var model = view.Transform.Get<TowerLayout>();
        // Turns the barrel half round from where it stood, so that the tower has to swing back
        // before it may fire.
        model.Barrel!.Rotation *= Quaternion.Euler(0, 180, 0);

        game.WaitUntil(() => tower.isEnemyActivated);
        game.Wait(0.5f);
        Assert.False(tower.isEnemyReadyShoot);

        // Half a second after activation the tower was still turning; it gets another 1.5 seconds,
        // and must then point within 2 degrees of the helicopter.
        game.WaitUntil(() => tower.isEnemyReadyShoot, seconds: 1.5f);
        Assert.InRange(Vector3.Angle(model.Cannon!.Forward, game.Flying.ModelPosition - model.Cannon.Position), 0, 2);
        game.WaitUntil(() => tower.isShooting);

        game.Hurt(tower, 1);
        // The ruin is still the same registered view, with its normal model swapped for the
        // destroyed one, rather than a new view in its place.
        Assert.Same(view, ViewService.Instance.GetView(view.Id));
        Assert.Equal((false, true), (model.Normal!.Active, model.Destroyed!.Active));
        Assert.False(model.TargetSupportLayout!.AimCollider.Enabled);
        // Not every tower has a machinegun. Without one the expression is null, which also differs
        // from true, so the check passes.
        Assert.NotEqual(true, model.Machinegun?.Active);
    }

    [Fact]
    public void A_ruin_carries_its_own_smoke_and_no_longer_that_of_its_damage()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        // Enemies that are not dwellings give null for this view type and are skipped.
        var hut = game.Enemies.Select(enemy => enemy.View<Korvane.Play.Views.DwellingView>()).First(view => view is not null)!;
        // Tells the view alone about a hull at a tenth; the entity's own structure is not touched.
        // The smoke this starts must be picked up before OnDeath, so that its end can be followed.
        hut.OnHealthChanged(predictedHealth: 0.1f, health: 0.1f);
        var damage = SmokesOf(Smokes.Damage).Last();

        hut.OnDeath();
        var ruin = SmokesOf(Smokes.Ruin).Last();
        game.Wait(3);

        Assert.Equal((true, false), (damage.IsCompleted, ruin.IsCompleted));

        static IEnumerable<FxSimpleView> SmokesOf(FxSimple kind) =>
            FxService.Instance.Playing.OfType<FxSimpleView>().Where(fx => fx.Transform.Get<Resource>().Key == kind.PrefabKey);
    }

    [Fact]
    public void A_health_bar_shows_after_a_hit_and_during_a_cast_and_goes_with_its_unit()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var tower = game.NearestTower;
        var view = ViewService.Instance.GetView<HealthBarView>(tower.healthBarViewId.HealthBarViewId)!;
        var bar = view.GetTransform().Get<EnemyHealthBarLayout>();
        // The bar has to be hidden first, or its showing during the cast would prove nothing.
        game.WaitUntil(() => !bar.Owner.Active);

        tower.playAbilityCastEffectNotifier.Notifier.Notify(2);
        game.Wait(1);
        // A cast of 2 seconds is half done after 1, so the cast bar reads 0.5; one decimal leaves
        // room for the length of a frame. The structure bar stays at 1 because nothing has hit the
        // tower.
        Assert.Equal(0.5f, bar.CastBar.Value, precision: 1);
        Assert.Equal((true, 1f), (bar.CastBar.Owner.IsActiveInHierarchy, bar.Structure.Value));
        tower.stopAbilityCastEffectNotifier.Notifier.Notify();
        game.Step();
        Assert.False(bar.Owner.Active);

        game.Hurt(tower, 0.25f);
        // The bar outlasts a hit by about 3 seconds: it still shows after 2.8 and is gone after
        // the further 0.3 and a step below.
        game.Wait(2.8f);
        Assert.Equal((true, 0.75f), (bar.Owner.Active, bar.Structure.Value));
        Assert.True(bar.Owner.Position.Y > game.CentreOf(tower).Y);

        // Only the notifier carries the raised position; positionCurrent keeps its value, so the
        // same notifier can put the bar back afterwards.
        tower.positionChangedNotifier.Notifier.Notify(tower.positionCurrent.Value + Vector3.Up * 25);
        game.Step();
        // A bar that would leave the top of the screen is held 140 canvas units below it, scaled
        // to pixels. On a screen 720 high with a scale factor of 1 that is 720 - 140 = 580.
        Assert.Equal(Screen.Height - 140 * game.Ui.CanvasScaler.ScaleFactor, bar.Owner.Position.Y, precision: 1);
        tower.positionChangedNotifier.Notifier.Notify(tower.positionCurrent.Value);
        game.Wait(0.3f);
        Assert.False(bar.Owner.Active);

        game.Hurt(tower, 1);
        Assert.Null(ViewService.Instance.GetView(view.Id));
    }

    [Fact]
    public void A_status_has_its_icon_on_the_hud_or_over_its_tower_while_it_lasts()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var haste = EffectEntities.Record("overdrive_1")!;
        var icon = Assets.Require<EffectSettings>(haste.Visual!).Icon;

        foreach (var unit in new[] { game.Flying.Hardened(), game.NearestTower })
            EffectEntities.Cast(haste, unit.entityId.Id, unit.entityId.Id);
        game.Wait(1);
        // One icon for the helicopter on the HUD and one over the tower. Counting visible images
        // by sprite covers both places at once.
        Assert.Equal(2, IconsSeen());

        // A second has already passed since the cast, so waiting the full duration again ends
        // about a second after the status should have run out.
        game.Wait(haste.Duration!.Value);
        Assert.Equal(0, IconsSeen());

        int IconsSeen() => game.All<Image>().Count(image => image.Sprite == icon && game.Shows(image.Owner));
    }

    [Fact]
    public void A_tower_smokes_once_it_is_badly_damaged()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var tower = game.NearestTower;
        var border = World.Catalogues.StaticParametersService.TowerVisualDamagePercent;
        var foot = tower.View<EnemyView>()!.Transform.Position;

        // Damage adds up over the three hits. The first leaves the tower 0.05 above the border,
        // the second 0.05 below it, the third a little lower still. With a border of 0.5 that is
        // 0.55, 0.45 and 0.44, giving no smoke, then one, and no second one for the further hit.
        Assert.Equal([0, 1, 1], new[] { 0.95f - border, 0.1f, 0.01f }.Select(SmokesAfter));

        int SmokesAfter(float damage)
        {
            game.Hurt(tower, damage);
            game.Wait(1);
            return FxService.Instance.Playing.OfType<FxSimpleView>()
                .Count(fx => fx.Transform.Position == foot && game.Shows(fx.Transform));
        }
    }

    [Fact]
    public void The_lock_on_launcher_marks_what_it_has_locked_and_keeps_firing_at_it_unaimed()
    {
        using var game = RaidStaging.OverTheFirstBlock("mantis");
        var tower = game.NearestTower.Hardened();
        var sounds = game.Listen();

        game.MoveCursorTo(game.CentreOf(tower));
        game.WaitUntil(() => tower.isEnemyDetected, seconds: 1);
        game.MoveCursorTo(game.Sky);
        game.Wait(2);
        // Measured two seconds after the cursor went to the sky, so a further loss has to come
        // from shots fired without aiming.
        var structure = tower.structureCurrent.Value;
        game.Wait(2);

        Assert.True(tower.structureCurrent.Value < structure);
        var marker = Assert.Single(game.All<EnemyDetectLayout>()).Owner;
        Assert.InRange(Vector2.Distance(marker.Position.XY, game.CentreOf(tower)), 0, 8);
        // The sound is heard once for the lock, not again for the shots that follow it.
        Assert.Single(sounds, SoundsService.SoundsLayout.HelicopterTargetAcquared);
    }

    [Fact]
    public void A_failing_hull_smokes_and_warns_and_its_loss_is_seen_told_and_heard()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var (hud, helicopter, sounds) = (game.BattleHud.Layout, game.Flying, game.Listen());
        var engine = helicopter.View<HelicopterView>()!.GetPlaceholders(PointGroups.Engine)![0];

        // Keeps enemy fire off the helicopter, since a stray hit would shift the hull shares that
        // SignsAt sets by hand.
        helicopter.isNonTarget = true;

        // Puts the limit between 0.24 and 0.26 of the full hull, and shows with 0.9 that smoke and
        // warning go away again once the hull recovers.
        Assert.Equal([(false, false), (true, true), (false, false)], new[] { 0.26f, 0.24f, 0.9f }.Select(SignsAt));
        Assert.False(game.Shows("Hull destroyed"));

        game.Hurt(helicopter, 1);
        game.Wait(0.5f);
        Assert.True(game.Shows("Hull destroyed") && game.Shows(engine));
        Assert.Contains(SoundNames.Alarm, sounds);

        game.WaitForWindow<SwitchHelicopterWindow>();
        game.SwitchTo("wasp");
        Assert.False(hud.LossNotice.Active || hud.StructureWarning.Active);

        (bool Smokes, bool Warns) SignsAt(float hull)
        {
            helicopter.ReplaceStructureCurrent(helicopter.structureMaximum.Value.Maximum * hull);
            // Replacing the component is followed by a notification, so that the views hear of the
            // new value.
            helicopter.NotifyHealth();
            game.Wait(1.5f);
            return (game.Shows(engine), game.Shows(hud.StructureWarning));
        }
    }

    [Fact]
    public void A_victorious_helicopter_sheds_its_shield_and_nothing_tells_of_a_loss()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var helicopter = game.Flying.Hardened();
        var shell = helicopter.View<HelicopterView>()!.GetPlaceholders(PointGroups.Shell)![0];
        EffectEntities.Cast(EffectEntities.Record("molten_skin_1_resist")!, helicopter.entityId.Id, helicopter.entityId.Id);
        game.Wait(0.5f);
        Assert.True(game.Shows(shell));

        // FindAll builds a list of its own, so marking buildings dead cannot disturb the loop.
        // With the last building gone the raid is won.
        game.Enemies.FindAll(enemy => enemy.isEnemyBuilding).ForEach(building => building.isDeath = true);
        game.Wait(1.5f);

        Assert.False(game.Shows(shell) || game.BattleHud.Layout.LossNotice.Active);
    }

    [Fact]
    public void The_base_falls_in_the_greatest_explosion_and_a_cheer_and_its_score_can_still_be_read()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        game.Flying.Hardened();
        // Enough energy to tap an ability now, so that a refused tap later is due to the fallen
        // base and not to an empty store.
        game.SetEnergy(100);
        var (hud, heard) = (game.BattleHud.Layout, new Dictionary<string, double>());
        // TryAdd keeps the time at which a sound was first played and ignores repeats.
        SoundPlayer.Played += sound => heard.TryAdd(sound, Frame.Time);
        // False sorts before true, so buildings come last and units[^1] is one. Killing the others
        // leaves the base standing on that single building.
        var units = game.Enemies.Where(enemy => !enemy.isDwelling).OrderBy(enemy => enemy.isEnemyBuilding).ToList();

        units[..^1].ForEach(unit => unit.isDeath = true);
        game.Wait(0.5f);
        Assert.False(heard.ContainsKey(SoundNames.GreatExplosion));
        Assert.True(game.CanTap(hud.Abilities[0].Button));

        units[^1].isDeath = true;
        game.Step(2);
        Assert.Equal(("100", true), (hud.ProgressValue.Text, game.Shows(hud.ProgressValue.Owner)));
        Assert.False(game.CanTap(hud.Abilities[0].Button));
        game.Wait(1.5f);
        Assert.False(game.Shows(hud.Owner));

        game.WaitForWindow<ResultsWindow>();
        game.Wait(0.2f);
        // Both gaps are in seconds of game time. With the explosion at 10.0, the cheer must come
        // between 10.5 and 11.0, and the fanfare 2.5 to 4 seconds after the cheer.
        Assert.InRange(heard[SoundNames.Cheer] - heard[SoundNames.GreatExplosion], 0.5, 1);
        Assert.InRange(heard[SoundNames.Victory] - heard[SoundNames.Cheer], 2.5, 4);
    }

    [Fact]
    public void The_fanfare_is_made_before_the_raid_begins()
    {
        using var game = TestGame.AtBase();
        Mixer.Main.Render(new float[2]);

        game.StartRaid();

        // Asks whether the buffer is ready without waiting for it, so a fanfare still being made
        // when StartRaid returns fails the test.
        Assert.True(Assets.Load<Sound>(Sound.Folder + SoundNames.Victory)!.Buffer.IsCompletedSuccessfully);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_helicopter_that_leaves_while_aiming_takes_its_beam_along(bool isLost)
    {
        using var game = RaidStaging.OverTheFirstBlock("salamander");
        game.Flying.isNonTarget = true;
        // A copy, since Playing changes as the raid goes on; what is added after it while aiming
        // counts as the beam.
        var idle = FxService.Instance.Playing.ToList();
        game.MoveCursorTo(game.CentreOf(game.NearestTower.Hardened()));
        game.Wait(1);
        var beams = FxService.Instance.Playing.Except(idle).OfType<FxScaledPrefabView>().ToList();
        Assert.NotEmpty(beams);

        // The two ways out: shot down, or grounded while still whole.
        if (isLost)
            game.Hurt(game.Flying, 1);
        else
            World.GroundHelicopter();
        game.Wait(1.5f);

        Assert.Empty(FxService.Instance.Playing.OfType<FxScaledPrefabView>().Except(idle));
    }

    /// <summary>
    /// A bare unit that serves as shooter or target, with the given number of points and no game
    /// entity behind it.
    /// </summary>
    private sealed class Unit(int points) : ActorView(-1)
    {
        /// <summary>
        /// Children are named by their index, which is where the digits in the expected pairs come
        /// from. Zero points give an empty list.
        /// </summary>
        private readonly SceneObject _root =
            new SceneObject().Holding(Enumerable.Range(0, points).Select(i => new SceneObject($"{i}")));

        public override SurfaceView SurfaceView { get; } = new(null);

        public override SceneObject GetTransform() => _root;

        /// <summary>
        /// Ignores the group name, so muzzles and marks are simply the children in order.
        /// </summary>
        public override IReadOnlyList<SceneObject> GetPlaceholders(string? name) => _root.Children;

        public override void OnEffectChanged(EffectView? effectView) { }

        public override void Init() { }

        public override void Cleanup() { }

        public override void Update(float dt) { }
    }
}
