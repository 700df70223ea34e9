/*
 * Builds its layout in code from two stretched containers, which exist as soon as the view does,
 * so Layout can be read before OnLoad. The tower mode, construction and ticket methods have empty
 * bodies.
 */
using Korvane.Meta.Views;

namespace Korvane.Meta.Windows.Hud;

public class MetaHudView : HudView
{
    public MetaHudLayout Layout { get; } = new() { TimingContainer = new UiObject().Stretched(), HealthBarsContainer = new UiObject().Stretched() };

    public void SetTowerMode(SlotView slotView) { }

    public void HideTowerMode() { }

    public void ShowConstructBase() { }

    public void HideConstructBase() { }

    public void TryShowNotifierExtraTickets() { }

    /// <summary>
    /// Hands both containers to the windows container of the given UI layout; this is the only
    /// lifecycle step here that does any work.
    /// </summary>
    protected override void OnLoad(UiLayout layout) => layout.WindowsContainer.Holding(Layout.TimingContainer, Layout.HealthBarsContainer);

    protected override void OnShow() { }

    protected override void OnUpdate(float dt) { }

    protected override void OnHide() { }

    protected override void OnCleanup() { }

    protected override void OnDestroy() { }
}
