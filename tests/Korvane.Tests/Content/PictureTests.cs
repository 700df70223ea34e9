namespace Korvane.Tests.Content;

public class PictureTests
{
    // The game reads a picture only when it first draws it, which a run without a window never does.
    [Fact]
    public void Every_SVG_file_draws_something()
    {
        var byBlankness = Sprite.AllSvgs().ToLookup(sprite => sprite.Texture.Pixels.All(pixel => pixel == 0));

        Assert.Empty(byBlankness[true]);
        Assert.NotEmpty(byBlankness[false]);
    }
}
