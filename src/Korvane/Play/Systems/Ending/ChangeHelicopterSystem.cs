using Korvane.Play.Windows;

namespace Korvane.Play.Systems;

public sealed class ChangeHelicopterSystem : IExecuteStep
{
    public void Execute()
    {
        var player = World.Player;
        if (!player.isChangeHelicopter)
            return;

        // Without its id, the bullets and effects that were meant for the helicopter no longer find it.
        World.Helicopter?.RemoveEntityId();
        World.GroundHelicopter();
        player.isChangeHelicopter = false;
        player.ReplaceEfficiency(player.efficiency.Value - player.efficiencyParameters.SwitchHelicopterEfficiency);
        WindowsService.Instance.ShowWindow<SwitchHelicopterWindow>(WindowShowType.Default);
    }
}
