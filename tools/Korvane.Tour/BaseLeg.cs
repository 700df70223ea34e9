namespace Korvane.Tour;

internal sealed class BaseLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(null, Options);
        Shoot(game);
    }
}
