/*
 * Sets up a helicopter, bullet and shot on the test bench, then fires twice at different points.
 */
using Korvane.DevTools;

namespace Korvane.Tour;

/// <summary>The developers' firing range, with a rocket on its way.</summary>
internal sealed class TestBenchLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.AtBase(null, Options);
        var bench = game.OpenTestBench();
        game.Choose(bench.PrefabDropdownHelicopter, "wasp");
        game.Choose(bench.PrefabDropdownBullet, "bullet_rockets");
        game.Choose(bench.PrefabDropdownShot, "muzzle_launcher");
        bench.DurationField.Text = "0.8";
        game.Wait(1);
        game.TapWorld(new(0, 4, 12));
        // The picture comes about 0.5 seconds after the first tap and 0.1 after the second, both
        // less than the 0.8 typed above.
        game.Wait(0.4f);
        game.TapWorld(new(-13, 4, 8));
        Shoot(game, nameof(ClickAndShotController), settle: 0.1f);
    }
}
