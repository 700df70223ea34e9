/*
 * Drives the tutorial from the state of the battle and the helicopter from the state of the
 * tutorial. Execute first takes a requested step forward, then compares act and step with the pair
 * it saw last. On a change, Steer sets the helicopter's flags once and TargetsOf picks the group
 * that has to fall. While such a group is set, Execute moves on as soon as AnyStanding finds
 * nothing left in it. At a battle result it raises isFinishTutorial, which
 * EnemiesDeathTutorialSystem waits for before it ends the battle.
 */
using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Steers the helicopter as the tutorial's steps say, and moves on when the player has done what a step asks.</summary>
public sealed class TutorialSystem : IExecuteStep
{
    /// <summary>
    /// Several of these entities in one frame still cause a single step.
    /// </summary>
    private readonly EntityGroup<GameEntity> _group = World.Group(GameMatcher.NextStepTutorialModifier);
    private readonly EntityGroup<GameEntity> _groupTowers = World.Group(GameMatcher.Enemy, GameMatcher.EnemyTower);
    private readonly EntityGroup<GameEntity> _groupBuildings = World.Group(GameMatcher.Enemy, GameMatcher.EnemyBuilding);
    private TutorialAct _lastAct = TutorialAct.None;
    /// <summary>
    /// No step number of 0 or more equals -1, so the first step seen counts as a change and is
    /// steered.
    /// </summary>
    private int _lastStep = -1;
    private EntityGroup<GameEntity>? _targets;

    public void Execute()
    {
        // Without a helicopter even a requested step waits. The remembered pair stays as it was,
        // so a step that changes meanwhile is steered once there is a helicopter.
        if (World.Helicopter is not { } helicopter)
            return;

        var tutorial = TutorialService.Instance;
        if (_group.Count > 0)
            tutorial.NextStep();

        // This has to follow the request above, so that a step taken there is steered in the same
        // frame. Within a step the flags are not written again, so changes made to them elsewhere
        // last.
        if ((tutorial.TutorialAct, tutorial.Step) != (_lastAct, _lastStep))
        {
            (_lastAct, _lastStep) = (tutorial.TutorialAct, tutorial.Step);
            Steer(helicopter, tutorial.CurrentStep);
            // Null for a step that waits for no kill, which switches off the check below.
            _targets = TargetsOf(tutorial.CurrentStep);
        }

        // A group with no enemies at all also counts as fallen. The step taken here is steered in
        // the next Execute, and _targets belongs to the old step until then.
        if (_targets is not null && !AnyStanding(_targets))
            tutorial.NextStep();

        if (tutorial.IsAt(Acts.FirstFlight.BattleResult)
            || tutorial.IsAt(Acts.SecondFlight.BattleResult)
            || tutorial.IsAt(Acts.ThirdFlight.BattleResult))
        {
            World.Player.isFinishTutorial = true;
        }
    }

    /// <summary>
    /// Each case writes only the flags it has to change; the others carry over from the step
    /// before. A step without a case changes nothing.
    /// </summary>
    private static void Steer(GameEntity helicopter, Enum? step)
    {
        switch (step)
        {
            // The approach: weapons are not explained yet.
            case Acts.FirstFlight.Battle or Acts.SecondFlight.Battle:
                helicopter.isHelicopterCanAttack = false;
                break;

            // The helicopter hovers, safe and silent.
            case Acts.FirstFlight.Dialogue or Acts.FirstFlight.SecondDialogue
                or Acts.SecondFlight.SecondDialogue or Acts.SecondFlight.ThirdDialogue
                or Acts.ThirdFlight.SecondDialogue or Acts.ThirdFlight.ThirdDialogue:
                helicopter.isHelicopterStop = true;
                helicopter.isNonTarget = true;
                helicopter.isHelicopterCanAttack = false;
                TouchService.Instance.ClearTouches();
                break;

            case Acts.FirstFlight.FlyAndAttack or Acts.FirstFlight.NextFlyAndAttack
                or Acts.FirstFlight.SecondFlyAndAttack or Acts.FirstFlight.ThirdFlyAndAttack
                or Acts.SecondFlight.FlyAndAttack or Acts.SecondFlight.SecondFlyAndAttack
                or Acts.SecondFlight.ThirdFlyAndAttack or Acts.SecondFlight.BaseFlyAndAttack
                or Acts.ThirdFlight.FlyAndAttack or Acts.ThirdFlight.SecondFlyAndAttack:
                helicopter.isHelicopterStop = false;
                helicopter.isNonTarget = false;
                helicopter.isHelicopterCanAttack = true;
                break;

            // Only movement stops. Whether the helicopter may shoot is left as the step before set
            // it, so it can hover and go on firing at the towers.
            case Acts.FirstFlight.WaitForBlockAnnihilation or Acts.FirstFlight.NextWaitForBlockAnnihilation
                or Acts.FirstFlight.SecondWaitForBlockAnnihilation or Acts.FirstFlight.ThirdWaitForBlockAnnihilation
                or Acts.SecondFlight.WaitForBlockAnnihilation or Acts.SecondFlight.SecondWaitForBlockAnnihilation
                or Acts.SecondFlight.ThirdWaitForBlockAnnihilation:
                helicopter.isHelicopterStop = true;
                break;

            // After a dialogue this releases the helicopter but leaves isNonTarget and the attack
            // ban in force until a step with FlyAndAttack lifts them.
            case Acts.FirstFlight.Fly or Acts.FirstFlight.SecondFly or Acts.FirstFlight.ThirdFly
                or Acts.FirstFlight.BattleResult
                or Acts.SecondFlight.SecondFly or Acts.SecondFlight.ThirdFly or Acts.SecondFlight.BaseFly
                or Acts.SecondFlight.BattleResult
                or Acts.ThirdFlight.BattleResult:
                helicopter.isHelicopterStop = false;
                break;
        }
    }

    /// <summary>
    /// Enemies in blocks that are not active do not count. With two towers dead and a third alive
    /// in an inactive block the result is false, and the tutorial goes on.
    /// </summary>
    private static bool AnyStanding(EntityGroup<GameEntity> targets)
    {
        foreach (var target in targets)
        {
            if (!target.isDeath && World.IsBlockActive(target.enemy.BlockId))
                return true;
        }

        return false;
    }

    /// <summary>What has to fall before the tutorial goes on.</summary>
    private EntityGroup<GameEntity>? TargetsOf(Enum? step) => step switch
    {
        Acts.FirstFlight.WaitForBlockAnnihilation or Acts.FirstFlight.NextWaitForBlockAnnihilation
            or Acts.FirstFlight.SecondWaitForBlockAnnihilation or Acts.FirstFlight.ThirdFlyAndAttack
            or Acts.FirstFlight.ThirdWaitForBlockAnnihilation
            or Acts.SecondFlight.WaitForBlockAnnihilation or Acts.SecondFlight.SecondWaitForBlockAnnihilation
            or Acts.SecondFlight.ThirdWaitForBlockAnnihilation => _groupTowers,
        Acts.SecondFlight.BaseFlyAndAttack or Acts.ThirdFlight.BaseFlyAndAttack => _groupBuildings,
        _ => null,
    };
}
