namespace Korvane.Play.Systems;

/// <summary>Keeps a helicopter that can be shot down from flying on without its player.</summary>
public sealed class AwaitPlayerSystem : IExecuteStep, ITearDownStep
{
    public void Execute() => Frame.AwaitsPlayer = PlayerWeapon.InFlight is { isNonTarget: false };

    public void TearDown() => Frame.AwaitsPlayer = false;
}
