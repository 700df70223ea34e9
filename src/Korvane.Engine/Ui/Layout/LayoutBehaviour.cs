namespace Korvane.Engine.Ui;

/// <summary>A behaviour whose coming and going changes the layout round it.</summary>
public abstract class LayoutBehaviour : UiBehaviour
{
    protected override void OnEnabled() => InvalidateLayout();

    protected override void OnDisabled() => InvalidateLayout();
}
