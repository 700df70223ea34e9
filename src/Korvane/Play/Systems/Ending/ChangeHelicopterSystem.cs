using Korvane.Play.Model;
using Korvane.Play.Windows;

namespace Korvane.Play.Systems;

public sealed class ChangeHelicopterSystem : IExecuteStep
{
    public void Execute()
    {
        var player = World.Player;
        if (!player.isChangeHelicopter)
            return;

        if (World.Helicopter is { } helicopter)
        {
            SettleDamageOf(helicopter.entityId.Id);

            // Without its id, the bullets and effects that were meant for the helicopter no longer find it.
            helicopter.RemoveEntityId();
        }

        World.GroundHelicopter();
        player.isChangeHelicopter = false;
        player.ReplaceEfficiency(player.efficiency.Value - player.efficiencyParameters.SwitchHelicopterEfficiency);
        WindowsService.Instance.ShowWindow<SwitchHelicopterWindow>(WindowShowType.Default);
    }

    /// <summary>What the helicopter has set alight burns on as if it were still there.</summary>
    private static void SettleDamageOf(int helicopterId)
    {
        foreach (var effect in World.Game.GetEntitiesWithEffectCasterId(helicopterId))
        {
            if (EffectDamage.Of(effect.effectStatusType.Value) is { IsRelative: true })
                effect.ReplaceEffectValue(EffectDamage.CalculateRelativeDamage(effect.effectValue.Value, helicopterId));
        }
    }
}
