namespace Korvane.Services.UserData;

/// <summary>What is special about the steps of one act.</summary>
/// <param name="Steps">The act's enumeration in <see cref="Acts"/>.</param>
/// <param name="RequestStep">The step at which the server is told that the act is done.</param>
/// <param name="FinishStep">The step at which the next act begins.</param>
/// <param name="LaterDialogues">The steps that show the act's second dialogue, its third and so on.</param>
internal sealed record TutorialScript(Type Steps, int? RequestStep, int? FinishStep, int[] LaterDialogues)
{
    private static readonly Dictionary<TutorialAct, TutorialScript> Scripts = new()
    {
        [TutorialAct.FirstFlight] = Create(Acts.FirstFlight.SecondDialogue),
        [TutorialAct.UnlockHelicopter] = Create<Acts.UnlockHelicopter>(),
        [TutorialAct.SecondFlight] = Create(Acts.SecondFlight.SecondDialogue, Acts.SecondFlight.ThirdDialogue),
        [TutorialAct.UpgradeHelicopter] = Create<Acts.UpgradeHelicopter>(),
        [TutorialAct.UnlockHelicopterAbility] = Create<Acts.UnlockHelicopterAbility>(),
        [TutorialAct.TaskOpen] = Create<Acts.TaskOpen>(),
        [TutorialAct.ThirdFlight] = Create(Acts.ThirdFlight.SecondDialogue, Acts.ThirdFlight.ThirdDialogue),
        [TutorialAct.CompleteTask] = Create<Acts.CompleteTask>(),
        [TutorialAct.BuildTower] = Create(Acts.BuildTower.SecondDialogue),
        [TutorialAct.EnterName] = Create(Acts.EnterName.SecondDialogue),
    };

    /// <summary>None before the first act and after the last.</summary>
    public static TutorialScript? Of(TutorialAct act) => Scripts.GetValueOrDefault(act);

    /// <summary>The step's name in analytics; none for a number that is no step of the act.</summary>
    public string? NameOf(int step) =>
        Enum.IsDefined(Steps, step) ? EnumUtils.GetValueFromEnumValue((Enum)Enum.ToObject(Steps, step)) : null;

    // Every act that has these two steps calls them alike. The last act has neither.
    private static TutorialScript Create<TStep>(params TStep[] laterDialogues) where TStep : struct, Enum => new(
        typeof(TStep),
        Find<TStep>(nameof(Acts.FirstFlight.FinishActRequest)),
        Find<TStep>(nameof(Acts.FirstFlight.FinishAct)),
        Array.ConvertAll(laterDialogues, step => Convert.ToInt32(step)));

    private static int? Find<TStep>(string name) where TStep : struct, Enum =>
        Enum.TryParse(name, out TStep step) ? Convert.ToInt32(step) : null;
}
