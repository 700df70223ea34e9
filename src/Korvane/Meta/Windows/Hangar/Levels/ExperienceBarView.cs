namespace Korvane.Meta.Windows.Hangar;

/// <summary>The level at the end of a bar.</summary>
public sealed class LevelRequiredLayout : Behaviour
{
    public required IReadOnlyList<Label> Level { get; init; }
    public required SceneObject LevelReceived { get; init; }
    public required SceneObject LevelNotReceived { get; init; }
}

public sealed class ExperienceBarLayout : Behaviour
{
    public UiObject RectTransform => (UiObject)Owner;
    public required Slider Slider { get; init; }

    /// <summary>Leads from the bar's end to the slots that open there.</summary>
    public required SceneObject Line { get; init; }

    public LevelRequiredLayout? LevelRequiredLayout { get; init; }

    /// <summary>Shown once the bar has begun to fill.</summary>
    public SceneObject? ServiceObject { get; init; }
}

/// <summary>The helicopter levels above <see cref="Min"/>, up to <see cref="Max"/>.</summary>
public sealed class ExperienceBarView(ExperienceBarLayout layout)
{
    public ExperienceBarLayout Layout => layout;

    /// <summary>Whether the shown tree uses the bar.</summary>
    public bool Active { get; private set; }

    /// <summary>Negative while the helicopter is below <see cref="Min"/>.</summary>
    public float Progress { get; private set; }

    public int Min { get; private set; }
    public int Max { get; private set; }

    public void Show(int helicopterLevel, int requiredLevel, int previousRequiredLevel)
    {
        ShowFake(helicopterLevel, requiredLevel, previousRequiredLevel);
        ShowMarks(true);
        if (layout.LevelRequiredLayout is not { } mark)
            return;

        mark.Level.SetText(Max.ToString());
        mark.LevelReceived.Active = helicopterLevel >= Max;
        mark.LevelNotReceived.Active = helicopterLevel < Max;
    }

    /// <summary>Shows a bar at whose end no slot opens.</summary>
    public void ShowFake(int helicopterLevel, int requiredLevel, int previousRequiredLevel)
    {
        Active = true;
        Min = previousRequiredLevel;
        Max = requiredLevel;
        ShowMarks(false);
        Progress = helicopterLevel >= Max ? 1 : ShareOf(helicopterLevel);
        layout.Slider.Value = Progress;
        layout.ServiceObject?.Active = Progress > 0;
    }

    public void Hide()
    {
        Active = false;
        layout.Slider.Value = 0;
        ShowMarks(false);
        layout.ServiceObject?.Active = false;
    }

    /// <summary>The point of the bar that a level fills it to.</summary>
    public Vector3 PositionOf(int level)
    {
        var bar = layout.RectTransform;
        return bar.ToWorld(new(bar.Rect.X + ShareOf(level) * bar.Rect.Width, bar.Rect.Center.Y, 0));
    }

    private float ShareOf(int level) => (float)(level - Min) / (Max - Min);

    private void ShowMarks(bool shown)
    {
        layout.Line.Active = shown;
        layout.LevelRequiredLayout?.Owner.Active = shown;
    }
}
