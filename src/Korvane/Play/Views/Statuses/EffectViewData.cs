/*
 * Counts the stacks of one effect on one unit and tells the icon, if there is one, each new count.
 * Adding a stack also resets the icon's time; removing one leaves that time running.
 */
using Korvane.Play.Hud;

namespace Korvane.Play.Views;

/// <summary>The view and the icon that all stacks of one effect on one unit share.</summary>
internal sealed class EffectViewData(EffectView view, EffectIconView? iconView)
{
    private int _count;

    public EffectView View => view;

    public int Priority => view.GetVisualSettings()?.Priority ?? 0;

    public bool HasSurface => view.GetVisualSettings()?.FxSurface is not null;

    /// <summary>
    /// Turns false once as many stacks have been removed as were added.
    /// </summary>
    public bool HasStacks => _count > 0;

    public void AddStack()
    {
        _count++;
        iconView?.UpdateCount(_count);
        iconView?.ResetTime();
    }

    public void RemoveStack()
    {
        _count--;
        iconView?.UpdateCount(_count);
    }

    public void Destroy()
    {
        ViewService.Instance.DestroyView(view.Id);
        if (iconView is not null)
            ViewService.Instance.DestroyView(iconView.Id);
    }
}
