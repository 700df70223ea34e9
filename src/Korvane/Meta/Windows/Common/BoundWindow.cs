namespace Korvane.Meta.Windows.Common;

/// <summary>A window whose buttons are bound, and the HUD hidden, for as long as it is shown.</summary>
public abstract class BoundWindow<TLayout> : WindowView<TLayout> where TLayout : Behaviour
{
    protected abstract (Button Button, Action Handler)[] Bindings { get; }

    protected virtual bool HidesHud => true;

    /// <summary>Also switches the buttons on: the template's last user may have left them off.</summary>
    protected override void OnShow()
    {
        if (HidesHud)
            WindowsService.Instance.HideHud();

        foreach (var (button, handler) in Bindings)
        {
            button.Clicked -= handler;
            button.Clicked += handler;
        }

        EnableButtons(true);
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (HidesHud)
            WindowsService.Instance.ShowHud();

        foreach (var (button, handler) in Bindings)
            button.Clicked -= handler;
    }

    protected void EnableButtons(bool enabled)
    {
        foreach (var (button, _) in Bindings)
            button.Enabled = enabled;
    }
}
