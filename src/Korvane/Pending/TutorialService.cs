namespace Korvane.Services.UserData;

public sealed class TutorialService : Service<TutorialService>
{
    public bool IsTutorial => false;

    public bool StartFirstTutorialAct() => false;

    public void MetaSceneLoaded() { }
}
