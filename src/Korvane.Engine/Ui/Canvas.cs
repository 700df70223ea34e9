namespace Korvane.Engine.Ui;

/// <summary>The root of an interface: it covers the screen, and only what lies under one is drawn.</summary>
public sealed class Canvas : UiBehaviour
{
    private static readonly List<Canvas> Running = [];

    /// <summary>Screen pixels to a canvas unit.</summary>
    public float ScaleFactor
    {
        get;
        set
        {
            ArgumentOutOfRangeException.ThrowIfNegativeOrZero(value);
            field = value;
            if (IsAttached)
                CoverScreen();
        }
    } = 1;

    /// <summary>A canvas of a higher order lies in front.</summary>
    public int SortOrder { get; init; }

    /// <summary>From the back to the front.</summary>
    public static IReadOnlyList<Canvas> All => Running;

    protected override void OnCreated()
    {
        Screen.Resized += CoverScreen;
        CoverScreen();
    }

    protected override void OnEnabled() => Running.Insert(Running.FindLastIndex(other => other.SortOrder <= SortOrder) + 1, this);

    protected override void OnDisabled() => Running.Remove(this);

    protected override void OnDestroyed() => Screen.Resized -= CoverScreen;

    private void CoverScreen()
    {
        Element.LocalScale = new(ScaleFactor);
        Element.Size = Screen.Size / ScaleFactor;
        Element.Position = (Screen.Size * Element.Pivot).WithZ();
    }
}
