/*
 * Plays the battle HUD with drags, taps and keys in a raid staged over the first block, and reads
 * the outcome from its layout, the entity world and the list of used abilities. Holding a key
 * starts an ability's aim and lifting it uses the ability or gives it up. Where two inputs must
 * fall in the same frame, a test calls Input.ReleaseKey, which runs no frame, before a helper that
 * does. Some tests call the HUD's own methods to give it exact values.
 */
using Korvane.DevTools;
using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Systems;
using Korvane.Play.Views;

namespace Korvane.Tests.Play;

public sealed class BattleHudTests
{
    private const string Salvo = "rocket_salvo_1";
    private const string Bombs = "cluster_bombs_1";
    private const string Repair = "field_repair_1";

    private static List<string> Used => World.Statistic.abilitiesUsed.Value;

    [Fact]
    public void The_cursor_follows_a_drag_one_to_one_and_a_near_miss_is_pulled_onto_the_enemy()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var (start, cross) = (game.Cursor, game.BattleHud.Layout.Aim.Machinegun);

        // The notice of a purchase between two flights can outlast the switch window.
        WarningWindow.Tell("code_ui_text_purchase_successful");
        game.Drag(new(200, 200), new(323, 191));
        Assert.Equal(0, Vector2.Distance(start + new Vector2(123, -9), game.Cursor), precision: 1);
        Assert.True(cross.CrossNormal.IsActiveInHierarchy);

        var tower = game.NearestTower.Hardened();
        // The cursor starts just off the collider, so the pull has to bring it the rest of the
        // way.
        game.MoveCursorTo(BesideTheAimCollider(game.CentreOf(tower)));
        game.Wait(1.5f);

        Assert.InRange(Vector2.Distance(game.CentreOf(tower), game.Cursor), 0, 2);
        Assert.True(cross.CrossLocked.IsActiveInHierarchy);
        // No fire key was pressed, so the gun must shoot by itself once it is locked on.
        Assert.True(tower.structureCurrent.Value < tower.structureMaximum.Value.Maximum);
        Assert.True(game.Shows<HitLayout>());
    }

    [Fact]
    public void An_aimed_ability_needs_its_energy_and_a_target_whether_by_key_or_by_button()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var (hud, tower) = (game.BattleHud.Layout, game.NearestTower.Hardened());
        game.Equip(Salvo);
        var cost = World.Catalogues.AbilitiesService.AbilityForId(Salvo)!.Energy;
        Assert.Equal([true, false, false], hud.Abilities.Select(button => button.Owner.Active));

        game.SetEnergy(100);
        // The second slot is empty, so its key must do nothing.
        game.PressKey(Key.W);
        game.Hold(Key.Q);
        Assert.True(hud.Aim.Ability.Owner.Active);
        // Letting go without a target ends the aim with a message, and the ability does not count
        // as used.
        game.Lift(Key.Q);
        game.WaitUntil(() => game.Shows("Aim at a target first"), seconds: 0.5f);
        Assert.True(hud.Aim.Machinegun.Owner.Active);

        game.MoveCursorTo(game.CentreOf(tower));
        // One short of the cost refuses both the button and the key, while the exact cost below is
        // enough and leaves 0.
        game.SetEnergy(cost - 1);
        Assert.False(game.CanTap(hud.Abilities[0].Button));
        game.PressKey(Key.Q);
        Assert.Empty(Used);

        game.SetEnergy(cost);
        game.Tap(hud.Abilities[0].Button);
        Assert.Equal([Salvo], Used);
        Assert.Equal(0, game.Flying.helicopterEnergyCurrent.EnergyCurrent);

        game.Equip(Repair);
        game.SetEnergy(100);
        game.Tap(hud.Abilities[0].Button);
        Assert.Equal([Salvo, Repair], Used);
    }

    [Theory]
    [InlineData("wasp")]
    [InlineData("mantis")]
    public void An_area_ability_marks_the_ground_and_spends_no_ammunition_while_it_is_held(string helicopter)
    {
        using var game = RaidStaging.OverTheFirstBlock(helicopter);
        var tower = game.NearestTower.Hardened();
        game.Equip(Bombs, Salvo);
        game.MoveCursorTo(game.CentreOf(tower));
        game.Wait(1);
        game.SetEnergy(100);

        game.Hold(Key.Q);
        // The second key goes down while the first aim is on, and its release must not fire the
        // salvo, as the list of used abilities shows.
        game.Hold(Key.W);
        game.WaitUntil(IsTinted, seconds: 0.5f);
        var ground = Screen.Size * new Vector2(0.5f, 0.04f);
        game.MoveCursorTo(ground);
        var (rockets, bullets) = (game.Flying.playerWeaponAmmoPool.Value, 0);
        World.Group(GameMatcher.BulletCreate).Added +=
            (request, _) => bullets += request.bulletCreate.WhoShot == WhoShot.Player ? 1 : 0;
        game.Step(6);

        var marker = game.Find<AoeAimLayout>().Owner;
        Assert.Equal(26, marker.LocalScale.X);
        Assert.InRange(Vector2.Distance(game.ScreenPointOf(marker.Position), ground), 0, 8);
        // One shot is allowed for, since it could have been on its way when the cursor left the
        // tower.
        Assert.InRange(bullets, 0, 1);
        Assert.True(game.Flying.playerWeaponAmmoPool.Value >= rockets - 1);

        game.Lift(Key.W);
        game.Lift(Key.Q);
        Assert.Equal([Bombs], Used);
        Assert.Empty(game.All<AoeAimLayout>());
        game.WaitUntil(() => !IsTinted(), seconds: 0.5f);

        bool IsTinted() => tower.View<EnemyView>()!.Transform.Get<RendererLayout>().Renderers[0].SharedMaterials.Skip(1)
            .Any(coat => coat?.GetColor(ShaderConstants.FxColor) == GameApplication.Instance.GameSettings.SelectFxSurface?.Color);
    }

    [Fact]
    public void Brushing_past_an_enemy_does_not_hurry_the_lock_on_launcher()
    {
        using var game = RaidStaging.OverTheFirstBlock("mantis");
        var locked = game.NearestTower.Hardened();
        game.MoveCursorTo(game.CentreOf(locked));
        game.WaitUntil(() => locked.isEnemyDetected, seconds: 1);
        var other = game.Enemies.First(enemy => enemy is { isEnemyTower: true, isEnemyActivated: true, isEnemyDetected: false });
        var (start, salvos) = (Frame.Time, 0);
        World.Group(GameMatcher.BulletCreate).Added +=
            (request, _) => salvos += request.bulletCreate.TargetEntityId == locked.entityId.Id ? 1 : 0;

        for (var pass = 0; pass < 10; pass++)
        {
            game.MoveCursorTo(game.CentreOf(other));
            game.MoveCursorTo(game.Sky);
        }

        // The bound is one salvo plus one for each full interval: if 3 s passed at an interval of
        // 2 s, 1 + 1.5 = 2.5 would allow two. A launcher that started afresh after each brush
        // would exceed it.
        Assert.InRange(salvos, 1, 1 + (Frame.Time - start) / game.Flying.oneShotTime.Value);
    }

    [Fact]
    public void An_aim_ends_with_its_own_key_whatever_comes_up_with_it_and_outlasts_any_other()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        game.Equip(Repair, Bombs);
        game.SetEnergy(100);

        game.Hold(Key.W);
        game.Hold(Key.Q);
        // No frame runs between the two releases, so they arrive together. The repair is used, and
        // the aim of the bombs must end with its key even though they are not.
        Input.ReleaseKey(Key.Q);
        game.Lift(Key.W);
        Assert.Equal([Repair], Used);
        Assert.Empty(World.Group(GameMatcher.AimingAbility));

        game.SetEnergy(100);
        game.Hold(Key.W);
        game.Hold(Key.Q);
        game.Lift(Key.Q);
        Assert.Equal([Repair, Repair], Used);
        Assert.True(game.Shows<AoeAimLayout>() && game.BattleHud.Layout.Aim.Ability.Owner.Active);

        WindowsService.Instance.HideHud();
        game.Lift(Key.W);
        Assert.False(game.Shows<AoeAimLayout>());
    }

    [Fact]
    public void Energy_for_one_ability_pays_for_one_though_a_button_and_a_key_are_let_go_together()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        game.Equip(Repair, Bombs);
        game.MoveCursorTo(game.CentreOf(game.NearestTower.Hardened()));
        game.SetEnergy(50);
        // The 50 pays for one of the two abilities. Both are let go in one frame, so the second
        // must already see what the first has spent.
        game.Hold(Key.W);
        game.Press(TestGame.PointOn(game.BattleHud.Layout.Abilities[0].Button)!.Value);

        Input.ReleaseKey(Key.W);
        game.Release();

        Assert.Single(Used);
    }

    [Theory]
    [InlineData(Repair, false)]
    [InlineData(Bombs, false)]
    [InlineData(Bombs, true)]
    public void Losing_the_focus_lets_go_of_a_held_ability_without_using_it(string ability, bool systemLiftsTheKeyFirst)
    {
        using var game = RaidStaging.OverTheFirstBlock();
        game.Equip(ability);
        game.MoveCursorTo(game.CentreOf(game.NearestTower.Hardened()));
        game.SetEnergy(100);
        game.Hold(Key.Q);

        // The release and the loss of focus then reach the same frame, and the ability must still
        // be dropped and not used.
        if (systemLiftsTheKeyFirst)
            Input.ReleaseKey(Key.Q);
        game.Runtime.SetFocus(false);
        game.Step(3);
        Assert.Empty(Used);
        Assert.Empty(World.Group(GameMatcher.AimingAbility));

        game.Runtime.SetFocus(true);
        // A fresh press works once, so nothing of the interrupted hold is left over.
        game.Hold(Key.Q);
        game.Lift(Key.Q);
        Assert.Equal([ability], Used);
    }

    [Fact]
    public void The_energy_bars_fill_in_turn_and_a_spent_share_drains_behind_them()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var bars = game.BattleHud.Layout.Energy;

        game.SetEnergy(74);
        // A bar stands for 25, so 74 fills two and leaves 24 / 25 = 0.96 for the third. At 75 the
        // third is full and its animation starts.
        Assert.Equal([1, 1, 0.96f, 0, 0], bars.Select(bar => MathF.Round(bar.Progress.Value, 2)));
        Assert.Equal([true, true, false, false, false], bars.Select(bar => bar.Full.Active));
        Assert.Equal([true, true, true, false, false], bars.Select(bar => bar.Shadow.Active));

        game.SetEnergy(75);
        Assert.Equal(EnergyView.BlickAnimState, bars[2].FullAnimator.StateName);
        Assert.InRange(bars[2].FullAnimator.NormalizedTime, 0, 0.1f);

        game.SetEnergy(25);
        Assert.Equal(0, bars[2].Progress.Value);
        // Progress drops at once, while ProgressVision starts from the old fill and has 0.4 s to
        // catch up.
        Assert.InRange(bars[2].ProgressVision.Value, 0.9f, 1);
        game.Wait(0.4f);
        Assert.Equal([1, 0, 0, 0, 0], bars.Select(bar => bar.ProgressVision.Value));
    }

    [Fact]
    public void The_hull_bar_drops_at_once_its_number_follows_and_the_last_tenth_bleeds()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var (hud, helicopter) = (game.BattleHud.Layout, game.Flying);
        helicopter.isNonTarget = true;
        game.Wait(3);
        var maximum = helicopter.structureMaximum.Value.Maximum;

        helicopter.healthChangedNotifier.Notifier.Notify(0, 0.1f);
        Assert.Equal(0.1f, hud.Structure.Value);
        Assert.True(hud.StructureVision.Value > 0.5f);
        // At exactly a tenth the blood is still off; it shows below that.
        Assert.False(hud.VignetteBlood.Active);

        // 0.0625 is 1/16, so a maximum of 1000 would give 62.5 and show as 63.
        game.BattleHud.OnHealthChanged(0, 0.0625f);
        // Off the notifier, the HUD no longer hears of health changes in the battle, which would
        // overwrite the value just given.
        helicopter.healthChangedNotifier.Notifier.Unregister(game.BattleHud);
        game.Wait(1.5f);
        Assert.True(hud.VignetteBlood.Active);
        Assert.Equal($"{MathF.Ceiling(maximum / 16)}", hud.StructureValue.Text);

        game.BattleHud.UpdateProgress(0.999f);
        // The percentage is cut and not rounded, so 99.9 shows as 99 and 100 does not appear
        // early.
        Assert.Equal("99", hud.ProgressValue.Text);
    }

    [Fact]
    public void A_hit_number_rises_fades_and_returns_to_its_pool()
    {
        using var game = RaidStaging.OverTheFirstBlock();

        game.BattleHud.AddHit(12.9f, HitLayout.HitState.Critical, new(400, 300, 50));
        var hit = game.Find<HitLayout>();
        game.Wait(0.3f);
        // 12.9 is cut to 12. The number is still opaque after 0.3 s, fading at 0.6 s and gone at 1
        // s.
        Assert.Equal(("12", 1f), (hit.Value.Text, hit.Value.Alpha));
        Assert.True(hit.Owner.Position.Y > 300);

        game.Wait(0.3f);
        Assert.InRange(hit.Value.Alpha, 0.1f, 0.9f);
        game.Wait(0.4f);
        Assert.Empty(game.All<HitLayout>());
        Assert.Same(hit.Owner, ResourceManager.PoolOf(ResourcesList.HitCriticalPrefab).Pop());
    }

    [Fact]
    public void The_next_helicopter_finds_nothing_on_the_hud_that_was_about_the_last()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        game.SetEnergy(100);
        game.LoseHelicopter();
        game.BattleHud.AimView.ShowMessage();
        game.BattleHud.AddHit(12, HitLayout.HitState.Ability, new(400, 300, 50));

        game.SwitchTo("wasp");

        var hud = game.BattleHud.Layout;
        Assert.Equal($"{game.Flying.structureMaximum.Value.Maximum}", hud.StructureValue.Text);
        Assert.False(hud.Aim.Message.Owner.Active);
        Assert.Empty(game.All<HitLayout>());
        // At 100 the third bar was full, so a drain left over from the last flight would show
        // here.
        Assert.Equal(0, hud.Energy[2].ProgressVision.Value);
    }

    [Fact]
    public void An_effect_icon_counts_its_stacks_and_blinks_for_its_last_three_seconds()
    {
        using var game = TestGame.AtBase();
        var icon = new EffectIconView(-1, null, Color.White, duration: 10, game.Ui.WindowsContainer);
        var layout = icon.GetTransform().Get<EffectIconLayout>();

        icon.UpdateCount(1);
        // With 10 - 6.875 = 3.125 s left the icon is steady. Another 0.5 s leaves 2.625, within
        // the last three seconds, and catches the blink at its darkest.
        icon.Update(6.875f);
        Assert.Equal((false, 1f), (layout.Count.Active, layout.Icon.Alpha));

        icon.UpdateCount(2);
        icon.Update(0.5f);
        Assert.Equal((true, "2"), (layout.Count.Active, layout.CountText.Text));
        Assert.Equal(0, layout.Icon.Alpha, precision: 3);

        icon.Cleanup();
        // Both kinds of icon draw on one pool, so a new one must undo the count and the alpha that
        // the last one left.
        Assert.Same(layout.Owner, new PassiveEffectIconView(-1, null, game.Ui.WindowsContainer).GetTransform());
        Assert.Equal((false, 1f), (layout.Count.Active, layout.Icon.Alpha));
    }

    [Fact]
    public void The_developer_button_is_off_and_once_on_needs_five_quick_taps()
    {
        using var game = RaidStaging.OverTheFirstBlock();
        var button = game.BattleHud.Layout.CheatButton;
        Assert.False(game.CanTap(button));
        button.Owner.Active = true;

        TapFourTimes();
        // Eight taps in two series do not open the window, because the ordinary Tap at the head of
        // a series starts the count again. The fifth tap of one series does.
        TapFourTimes();
        Assert.Null(game.Window);
        game.TapAgainAtOnce();
        Assert.IsType<CheatWindow>(game.Window);

        void TapFourTimes()
        {
            game.Tap(button.Element.ScreenRect.Center);
            for (var more = 0; more < 3; more++)
                game.TapAgainAtOnce();
        }
    }

    private static Vector2 BesideTheAimCollider(Vector2 centre)
    {
        var point = centre;
        // Steps of 2 pixels to the right end at the first point off the collider, so the miss is
        // no wider than that.
        while (RayCaster.Cast(Camera.Main!.ScreenPointToRay(point), Layers.Mask(TargetSupportLayout.AimLayer)) is not null)
            point.X += 2;

        return point;
    }
}
