/*
 * Holds the current act and step, which start at None and zero and change only through their
 * setters; IsTutorial reads as false.
 */
namespace Korvane.Services.UserData;

public sealed class TutorialService : Service<TutorialService>
{
    public bool IsTutorial => false;

    public bool StartFirstTutorialAct() => false;

    public void MetaSceneLoaded() { }

    public TutorialAct TutorialAct { get; set; }

    public int Step { get; set; }

    public void NextStep() { }

    public void ResetCurrentAct() { }
}
