using System.Runtime.CompilerServices;
using Korvane.Meta;
using Korvane.Meta.Views;
using Korvane.Server.Data;

namespace Korvane.Testing;

// Playing the tutorial. Steps are named by their members of Acts.
public sealed partial class TestGame
{
    private const float LongestStep = 90;

    public Recruit Recruit { get => field ??= new(this); set; }

    /// <summary>A member of <see cref="Acts"/>; null outside the tutorial.</summary>
    public Enum? TutorialStep => TutorialService.Instance.CurrentStep;

    /// <summary>True in the base that follows the tutorial.</summary>
    public bool IsAtOrdinaryBase =>
        GameApplication.Instance.CurrentScene is MetaScene { MetaView: MetaView and not MetaTutorialView } && !IsLoading;

    /// <summary>A game at the start of an act. For the first, that is a first launch on an empty data folder.</summary>
    internal static TestGame InTutorial(TutorialAct act = TutorialAct.FirstFlight, TestOptions? options = null) => Started(
        act == TutorialAct.FirstFlight ? null : player => player.Tutorial.JumpTo((Act)act),
        (options ?? new()) with { StartInTutorial = true });

    public static TutorialAct ActOf(Enum step) => Enum.Parse<TutorialAct>(step.GetType().Name);

    /// <summary>Lets the <see cref="Recruit"/> play until a condition holds. A step that it cannot pass fails.</summary>
    public void FollowTutorialUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        while (!condition())
        {
            var step = TutorialStep;
            WaitUntil(() => HasMovedOn(step), LongestStep, $"the end of {step?.GetType().Name}.{step}, on the way to {what}");
        }

        Recruit.LetGo();
        Pilot.LetGo();

        bool HasMovedOn(Enum? step)
        {
            if (condition() || !Equals(step, TutorialStep))
                return true;

            Recruit.Act();
            return false;
        }
    }

    /// <summary>Plays up to a step, or just beyond one that is over within a frame.</summary>
    public void FollowTutorialTo(Enum step)
    {
        FollowTutorialUntil(() => TutorialStep is not { } now || Place(now).CompareTo(Place(step)) >= 0, $"{ActOf(step)}.{step}");

        static (TutorialAct, int) Place(Enum step) => (ActOf(step), Convert.ToInt32(step));
    }

    public void FinishTutorial()
    {
        FollowTutorialUntil(() => IsAtOrdinaryBase);
        WaitForBase();
    }
}
