namespace Korvane.Content.Interface;

// What the league's letters and popups report with.
public static partial class Kit
{
    /// <summary>A card with one result: an icon and a number over what they count.</summary>
    public static UiObject ScoreCard(Sprite icon, string key, out Label value) => Card(
            Row(12, Align.Center, Icon(icon, 64), Text(TextStyle.Title.At(52), out value)),
            Caption(key, TextStyle.Tag))
        .AsColumn(4, Align.Center, new(16, 0)).Sized(280, 152);

    /// <summary>Three sockets with a star in each; the game shows as many stars as were earned.</summary>
    public static UiObject StarRow(float size, out SceneObject[] stars)
    {
        stars = [Star(), Star(), Star()];
        return Row(size / 8, Align.Center, stars.Select(star => Socket().Holding(star)));

        UiObject Star() => Icon(Icons.Star, size).With(new PopIn(0.3f));

        UiObject Socket() => Icon(Icons.Named("star_socket"), size);
    }
}
