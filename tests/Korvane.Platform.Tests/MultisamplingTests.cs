/*
 * Draws one slanted beam at full quality and checks in 50 columns of pixels that red never falls
 * on the way up to its peak nor rises after it; equal neighbours pass.
 */
namespace Korvane.Platform.Tests;

public sealed class MultisamplingTests() : WindowTest(fullQuality: true)
{
    [Fact]
    public void A_beam_fades_towards_its_edges_without_a_fringe()
    {
        new SceneObject().At(0, 0, -20).Add(new Camera { Background = Color.Black });
        new SceneObject().Add<LineRenderer>().SetPositions(new(-9, -1, 0), new(9, 1, 0));

        var picture = Look();

        foreach (var x in Enumerable.Range(Screen.Width / 2, 50))
        {
            float[] column = [.. Enumerable.Range(0, Screen.Height).Select(y => ColorAt(picture, new(x, y)).R)];
            var core = Array.IndexOf(column, column.Max());
            Assert.True(column[core] > 0.5f, "No beam.");
            Assert.Equal(column[..core].Order(), column[..core]);
            Assert.Equal(column[core..].OrderDescending(), column[core..]);
        }
    }
}
