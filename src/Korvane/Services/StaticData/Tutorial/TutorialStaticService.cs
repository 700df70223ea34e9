/*
 * Indexes the tutorial acts of the last post by number, emptying the index before each refill.
 */
namespace Korvane.Services.StaticData;

public sealed class TutorialStaticService : CatalogueService<TutorialStaticService>
{
    private readonly Dictionary<int, TutorialParameters> _stepsById = [];

    /// <summary>
    /// The cast ties the enum to the config: the numeric value of an act must equal its
    /// tutorial_act_id, or the result is null.
    /// </summary>
    public TutorialParameters? GetParameters(TutorialAct act) => _stepsById.GetValueOrDefault((int)act);

    protected override bool InitImpl() => Observe(ConfigEvents.Tutorial, OnTutorialData);

    protected override void CleanupImpl() => _stepsById.Clear();

    private void OnTutorialData(Notification<ConfigEvents> notification)
    {
        CleanupImpl();
        _stepsById.AddAll(notification.Records(TutorialParameters.Parse), act => act.TutorialId);
    }
}
