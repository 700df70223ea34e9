namespace Korvane.Play.Systems;

/// <summary>Keeps a countdown on the helicopter for as long as its last damage is recent.</summary>
public sealed class HelicopterCheckDoDamageSystem : IExecuteStep
{
    public void Execute()
    {
        var helicopter = World.Helicopter;
        if (helicopter is { isDamageTaken: true })
        {
            helicopter.ReplaceHelicopterDoDamageTicker(World.Parameters.HelicopterArmorRegenerationDelay);
        }
        else if (helicopter is { hasHelicopterDoDamageTicker: true })
        {
            var left = helicopter.helicopterDoDamageTicker.Value - World.DeltaTime;
            if (left > 0)
                helicopter.ReplaceHelicopterDoDamageTicker(left);
            else
                helicopter.RemoveHelicopterDoDamageTicker();
        }
    }
}
