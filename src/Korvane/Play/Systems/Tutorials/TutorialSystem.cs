using Korvane.Play.Model;

namespace Korvane.Play.Systems;

/// <summary>Steers the helicopter as the tutorial's steps say, and moves on when the player has done what a step asks.</summary>
public sealed class TutorialSystem : IExecuteStep
{
    private readonly EntityGroup<GameEntity> _group = World.Group(GameMatcher.NextStepTutorialModifier);
    private readonly EntityGroup<GameEntity> _groupTowers = World.Group(GameMatcher.Enemy, GameMatcher.EnemyTower);
    private readonly EntityGroup<GameEntity> _groupBuildings = World.Group(GameMatcher.Enemy, GameMatcher.EnemyBuilding);
    private TutorialAct _lastAct = TutorialAct.None;
    private int _lastStep = -1;

    private static (TutorialAct Act, int Step) Current => (TutorialService.Instance.TutorialAct, TutorialService.Instance.Step);

    public void Execute()
    {
        if (World.Helicopter is not { } helicopter)
            return;

        if (_group.Count > 0)
            TutorialService.Instance.NextStep();

        if (Current != (_lastAct, _lastStep))
        {
            (_lastAct, _lastStep) = Current;
            Steer(helicopter);
        }

        if (TargetsOfStep() is { } targets && !AnyStanding(targets))
            TutorialService.Instance.NextStep();

        if (Current is (TutorialAct.FirstFlight, 15) or (TutorialAct.SecondFlight, 18) or (TutorialAct.ThirdFlight, 10))
            World.Player.isFinishTutorial = true;
    }

    private static void Steer(GameEntity helicopter)
    {
        switch (Current)
        {
            // The approach: weapons are not explained yet.
            case (TutorialAct.FirstFlight, 0) or (TutorialAct.SecondFlight, 4):
                helicopter.isHelicopterCanAttack = false;
                break;

            // A dialogue: the helicopter hovers, safe and silent.
            case (TutorialAct.FirstFlight, 1 or 8) or (TutorialAct.SecondFlight, 5 or 16) or (TutorialAct.ThirdFlight, 5 or 7):
                helicopter.isHelicopterStop = true;
                helicopter.isNonTarget = true;
                helicopter.isHelicopterCanAttack = false;
                TouchService.Instance.ClearTouches();
                break;

            // Into the fight.
            case (TutorialAct.FirstFlight, 3 or 5 or 10 or 13) or (TutorialAct.SecondFlight, 7 or 10 or 13 or 17)
                or (TutorialAct.ThirdFlight, 6 or 8):
                helicopter.isHelicopterStop = false;
                helicopter.isNonTarget = false;
                helicopter.isHelicopterCanAttack = true;
                break;

            // Waiting over a block until its towers have fallen.
            case (TutorialAct.FirstFlight, 4 or 6 or 11 or 14) or (TutorialAct.SecondFlight, 8 or 11 or 14):
                helicopter.isHelicopterStop = true;
                break;

            // Flying on.
            case (TutorialAct.FirstFlight, 2 or 7 or 12 or 15) or (TutorialAct.SecondFlight, 9 or 12 or 15 or 18)
                or (TutorialAct.ThirdFlight, 10):
                helicopter.isHelicopterStop = false;
                break;
        }
    }

    private static bool AnyStanding(EntityGroup<GameEntity> targets)
    {
        foreach (var target in targets)
        {
            if (!target.isDeath && World.IsBlockActive(target.enemy.BlockId))
                return true;
        }

        return false;
    }

    private EntityGroup<GameEntity>? TargetsOfStep() => Current switch
    {
        (TutorialAct.FirstFlight, 4 or 6 or 11 or 13 or 14) or (TutorialAct.SecondFlight, 8 or 11 or 14) => _groupTowers,
        (TutorialAct.SecondFlight, 17) or (TutorialAct.ThirdFlight, 9) => _groupBuildings,
        _ => null,
    };
}
