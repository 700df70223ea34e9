namespace Korvane.Play.Systems;

/// <summary>A tutorial battle never offers another helicopter.</summary>
public sealed class HelicopterLeaveTutorialSystem : HelicopterLeaveSystem
{
    protected override void SelectNextAction() => World.Player.isFinish = true;
}
