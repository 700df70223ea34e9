namespace Korvane.Tests.Content;

public class PictureTests
{
    // The game reads a picture only when it first draws it, which a run without a window never does.
    [Fact]
    public void Every_SVG_file_draws_something()
    {
        var blank = PackagedFiles.List("", "*.svg", recursive: true)
            .Where(file => Sprite.Svg(Path.ChangeExtension(file, null)).Texture.Pixels.All(pixel => pixel == 0));

        Assert.Empty(blank);
    }
}
