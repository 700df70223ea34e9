namespace Korvane.Views;

/// <summary>For the layouts that let a template show one value in several places.</summary>
public static class WidgetLists
{
    public static void SetText(this IEnumerable<Label> labels, string? text)
    {
        foreach (var label in labels)
            label.Text = text;
    }

    public static void SetSprite(this IEnumerable<Image> images, Sprite? sprite)
    {
        foreach (var image in images)
            image.Sprite = sprite;
    }

    /// <summary>Shows that many from the start of the list, and hides the rest.</summary>
    public static void ShowFirst(this IEnumerable<SceneObject> objects, int count)
    {
        foreach (var (index, item) in objects.Index())
            item.Active = index < count;
    }
}
