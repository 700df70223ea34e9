/*
 * Builds the fixed list of systems that makes up a battle, once for a normal raid and once for the
 * tutorial. Both models call CreateSystems from their constructors and differ only in the
 * isTutorial flag, which adds, swaps or leaves out a few systems. The systems don't call each
 * other: they pass work on through entities and flags in World, so the place of an Add decides
 * whether a request is handled in the same frame or the next. Damage shows this best: status
 * effects and landing bullets make requests ahead of DoDamageSystem, while delayed blasts make
 * theirs after it.
 */
using Korvane.Play.Hud;
using Korvane.Play.Model;
using Korvane.Play.Views;

namespace Korvane.Play.Systems;

/// <summary>The systems of a battle, in the order in which they run within a frame. That order is part of the rules.</summary>
public abstract class BattlePipeline : Feature
{
    /// <summary>Systems read the battle data as they are made, and the reactive ones gather from then on.</summary>
    protected void CreateSystems(PlayLayout layout, BattleHudView battleHud, EntityIdGenerator entityIdGenerator, bool isTutorial)
    {
        // Set-up
        Add(new InstallPlayLayoutSystem(layout, battleHud));
        Add(new InitEntityIdGeneratorSystem(entityIdGenerator));
        Add(new InitResourceSystem());
        Add(new InitPlayerSystem());
        Add(new InitHelicopterSystem());
        Add(new InitVirtualCameraSystem());
        Add(new InitBlocksSystem());
        Add(new EnemiesInitBuildingsSystem());
        Add(new EnemiesInitTowersSystem());
        Add(new EnemiesInitDwellingsSystem());
        Add(new InitCameraTargetsSystem());
        Add(new InitEfficiencySystem());

        // The frame's inputs and base values
        Add(new UpdateDeltaTimeSystem());
        Add(new UpdatePlayerInputSystem());
        Add(new AmmoReloadRateCurrentResetSystem());
        Add(new OverheatDownRateCurrentResetSystem());
        Add(new BulletSpeedCurrentResetSystem());

        // Flight
        Add(new BlocksAliveSystem());
        Add(new ActivateCurrentHelicopterSystem());
        Add(new HelicopterEnterSystem());
        Add(new ChangeWaySystem());
        Add(new InitWayCurrentHelicopterSystem());
        Add(new ModifiersSystem());
        Add(new HelicopterChangeSpeedSystem());
        Add(new CalculateMoveSystem());
        Add(new HelicopterStopSystem());
        Add(new HelicopterMoveSystem());
        Add(new HelicopterAnimationSystem());
        Add(new VirtualCameraSystem());
        Add(new CheckDestroyEnemyBaseModifierSystem());

        // Abilities, and the status effects that they make
        Add(new AbilitySelectedSystem());
        Add(new AbilityApplySystem());
        Add(new EnemiesActivateAbilitySystem());
        Add(new EnemiesDelayAbilitySystem());
        Add(new EnemiesApplyAbilitySystem());
        Add(new EffectUpdateSystem());
        Add(new StructureStateEffectUpdateSystem());
        // Comes before ShieldUpdateSystem and DoDamageSystem, so a shield raised in this frame
        // already absorbs this frame's damage.
        Add(new StateEffectShieldUpdateSystem());
        Add(new ResistCurrentStateEffectUpdateSystems());
        Add(new DamageCurrentStateEffectUpdateSystem());
        Add(new RateOfFireCurrentStateEffectUpdateSystem());
        Add(new AmmoReloadRateCurrentStateEffectUpdateSystem());
        Add(new OverheatDownRateCurrentStateEffectUpdateSystem());
        Add(new BulletSpeedCurrentStateEffectUpdateSystem());
        // Both status damage systems only file requests here; DoDamageSystem resolves them further
        // down in the same frame.
        Add(new ApplyDamageStateEffectUpdateSystem());
        Add(new ApplyDamageDirectionStateEffectUpdateSystem());
        // Has to run before DoDamageSystem, which skips targets marked immortal. The mark is
        // cleared again in this system's Cleanup.
        Add(new DamageImmortalSystem());
        Add(new CritChanceStateEffectUpdateSystem());
        Add(new CritMultStateEffectUpdateSystem());
        Add(new HelicopterEnergyRecoverySystem());

        // The player's weapons
        Add(new EnemiesAimSystem());
        Add(new PlayerAttackMachineGunShotSystem());
        Add(new PlayerAttackAmmoRecoveryRateSystem());
        Add(new PlayerAttackChargedSystem());
        Add(new PlayerAttackRocketlauncherTapSystem());
        Add(new PlayerAttackDetectSystem());
        Add(new PlayerAttackRocketLauncherTargetSystem());
        Add(new PlayerAttackFindShootHitSystem());

        // Enemies
        Add(new BlocksActivateSystem());
        Add(new EnemiesDeactivationSystem());
        Add(new EnemiesActivatedSystem());
        Add(new EnemiesDetectDownRateSystem());
        Add(new EnemiesDetectRateSystem());
        Add(new EnemiesDetectSystem());
        Add(new EnemiesShootSystem());
        Add(new CommandSystem());

        // Bullets, damage and what follows from it
        Add(new BulletCreateSystem());
        Add(new BulletMoveSystem());
        Add(new BulletDeathSystem());
        // Ahead of DoDamageSystem, so a shield whose time runs out in this frame no longer absorbs
        // this frame's hits.
        Add(new ShieldUpdateSystem());
        if (isTutorial)
            Add(new TutorialSystem());

        Add(new DoDamageSystem());
        // Shows and removes the Hit entities that DoDamageSystem has just made, so the numbers
        // appear in the frame of the damage.
        Add(new HitSystem());
        Add(new HelicopterCheckDoDamageSystem());
        // Needs the Death marks that DoDamageSystem sets, and so comes after it.
        Add(new DamageAfterDeathCheckSystem());
        // Directly after the check, so a blast scheduled in this frame starts its countdown at
        // once. DoDamageSystem has already run, so the requests made here wait for the next frame.
        Add(new DamageAfterDeathUpdateSystem());
        Add(isTutorial ? new EnemiesDeathTutorialSystem(World.Game) : new EnemiesDeathSystem(World.Game));
        Add(new UpdateTriggerSystem(World.Game));

        // Aiming for the next frame, and the ways in which a sortie ends
        Add(new PlayerAimSystem());
        Add(new ProgressSystem());
        if (isTutorial)
        {
            // The tutorial gets its own time limit and no HelicopterDeathSystem at all.
            Add(new TutorialTargetIndicatorSystem());
            Add(new BattleTtlTutorialSystem());
        }
        else
        {
            Add(new BattleTtlSystem());
            Add(new HelicopterDeathSystem());
        }

        Add(new DeactivateCurrentHelicopterSystem());
        // Sets isHelicopterLeave on the player ahead of the leave system, so the flag is already
        // up when that runs.
        Add(new GameEndCheckSystem());
        Add(isTutorial ? new HelicopterLeaveTutorialSystem() : new HelicopterLeaveSystem());
        Add(new ChangeHelicopterSystem());
        // Comes after the damage, time-out and helicopter change steps, because it judges the raid
        // by what they leave behind: bullets, open damage requests and pending blasts can all keep
        // a raid from counting as lost.
        Add(new BattleResultSystem());
        Add(new HideLoaderSystem());
        Add(new AwaitPlayerSystem());

        // Tear-down
        Add(new UITearDownSystem());
        Add(new TearDownResourceSystem());
    }
}

public sealed class PlayModel : BattlePipeline
{
    /// <summary>
    /// World must already hold the battle when a model is made: ProgressSystem, for one, counts the
    /// towers and buildings of the battle data in a field initialiser, which runs inside this call.
    /// </summary>
    public PlayModel(PlayLayout layout, BattleHudView battleHud, EntityIdGenerator entityIdGenerator) =>
        CreateSystems(layout, battleHud, entityIdGenerator, isTutorial: false);
}

/// <summary>A scripted battle: the tutorial decides when it ends, and the helicopter is never lost.</summary>
public sealed class PlayTutorialModel : BattlePipeline
{
    public PlayTutorialModel(PlayLayout layout, BattleHudView battleHud, EntityIdGenerator entityIdGenerator) =>
        CreateSystems(layout, battleHud, entityIdGenerator, isTutorial: true);
}
