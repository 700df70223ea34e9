namespace Korvane.Play.Systems;

/// <summary>The first flight has no base to return to, so its time-out starts it again.</summary>
public sealed class BattleTtlTutorialSystem : BattleTtlSystem
{
    protected override void TimeOutAction()
    {
        TutorialService.Instance.ResetCurrentAct();
        if (!TutorialService.Instance.StartFirstTutorialAct())
            base.TimeOutAction();
    }
}
