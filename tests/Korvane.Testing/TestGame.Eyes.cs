namespace Korvane.Testing;

// What a person can see: it is on the screen, not faded out, and not cut away by a list or a mask.
public sealed partial class TestGame
{
    private const float FaintestSeen = 0.25f;

    // A line's box is taller than its letters, so an edge may take a little of it.
    private const float LeastShareOfText = 0.8f;

    /// <summary>The texts that can be read.</summary>
    public IEnumerable<string> Texts => Labels.Where(IsLegible).Select(label => label.Text);

    /// <summary>The active labels whose text does not fit, even shrunk.</summary>
    public IEnumerable<Label> ClippedLabels => Labels.Where(label => label.Overflows);

    private IEnumerable<Label> Labels => All<Label>().Where(label => label is { IsRunning: true, Text.Length: > 0 });

    /// <summary>Every behaviour of a kind on an active object, seen or not, from the back to the front.</summary>
    public List<T> All<T>() where T : Behaviour => [.. SceneLoader.Roots
        .Where(root => root.Active)
        .SelectMany(root => root.FindAllInChildren<T>(includeInactive: false))];

    public bool Shows(string text) => Texts.Any(shown => shown.Contains(text, StringComparison.OrdinalIgnoreCase));

    public bool Shows<T>() where T : Behaviour => All<T>().Exists(behaviour => Shows(behaviour.Owner));

    /// <summary>Whether any part of a widget or a model can be seen.</summary>
    public bool Shows(SceneObject thing) => thing.IsActiveInHierarchy
        && (thing.FindAllInChildren<Graphic>(includeInactive: false).Any(IsSeen)
            || thing.FindAllInChildren<Renderer>(includeInactive: false).Any(renderer => renderer.IsVisible));

    private static bool IsSeen(Graphic graphic) => graphic switch
    {
        Label label => IsLegible(label),
        Image { Sprite: null, DrawsWithoutSprite: false } => false,
        _ => ShareSeen(graphic, graphic.Element.Rect) > 0,
    };

    private static bool IsLegible(Label label) => ShareSeen(label, label.TextRect) >= LeastShareOfText;

    /// <summary>How much of a rectangle in the graphic's own space reaches the eye, from 0 to 1.</summary>
    private static float ShareSeen(Graphic graphic, Rect part)
    {
        var whole = graphic.Element.ToScreen(part);
        var (seen, alpha) = (whole.Intersect(Screen.SafeArea), graphic.Alpha);
        for (var node = graphic.Owner; node is not null; node = node.Parent)
        {
            if (node.Find<UiGroup>() is { Enabled: true } group)
                alpha *= group.Alpha;
            if (node.Parent?.Find<ClipMask>() is { Enabled: true } mask)
                seen = seen.Intersect(mask.ScreenRect);
        }

        var isDrawn = graphic.IsRunning && graphic.Owner.FindInParents<Canvas>() is { IsRunning: true };
        return isDrawn && alpha >= FaintestSeen && !seen.IsEmpty ? seen.Width * seen.Height / (whole.Width * whole.Height) : 0;
    }
}
