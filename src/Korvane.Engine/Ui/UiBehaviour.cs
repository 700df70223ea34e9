namespace Korvane.Engine.Ui;

/// <summary>A behaviour that belongs on a <see cref="UiObject"/>.</summary>
public abstract class UiBehaviour : Behaviour
{
    public UiObject Element =>
        Owner as UiObject ?? throw new InvalidOperationException($"{GetType().Name} needs a UiObject, which {Owner} is not.");

    /// <summary>The element's rectangle changed while the behaviour was running.</summary>
    protected internal virtual void OnResized() { }

    /// <summary>Stores a setting that sizes or places depend on.</summary>
    private protected void SetForLayout<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;

        setting = value;
        InvalidateLayout();
    }

    private protected virtual void InvalidateLayout()
    {
        if (IsAttached)
            UiLayouts.MarkDirty(Element);
    }
}
