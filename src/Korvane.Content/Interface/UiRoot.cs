/*
 * Builds the whole interface tree once and gathers its parts in a UiLayout. Children that come
 * later are drawn over earlier ones, so the order of the list decides what covers what: windows
 * lie under effects, those under the title screen, and the error notice over everything. Most
 * overlays start inactive and wait for other code to show them through the layout; the title
 * screen starts active.
 */
using Korvane.Content.Interface.Overlays;

namespace Korvane.Content.Interface;

/// <summary>The one canvas, with its layers from the back to the front.</summary>
public static class UiRoot
{
    /// <summary>
    /// The out variables are filled while the children are being built, and the layout at the end
    /// only collects them. A new layer needs both its place in the list and, if other code is to
    /// reach it, an entry in the layout.
    /// </summary>
    public static UiObject Build() => new UiObject("Interface")
        .With(new Canvas(), out var canvas)
        .Holding(
            Container("Tutorial").As(out var tutorial),
            Container("Windows").As(out var windows),
            Container("Effects").Holding(Kit.ReadableLayer().As(out var effects)),
            TutorialPointers.Arrow().Inactive(),
            TutorialPointers.Hand().Inactive(),
            Container("Tooltips").Holding(Kit.ReadableLayer().As(out var tooltips)),
            Loaders.TitleScreen().As(out var titleScreen),
            Overlay(OpponentSearch.Build(), out LoaderOpponentSearchLayout opponentSearch),
            Loaders.Blocker().Inactive().As(out var blockScreen),
            Loaders.Request().Inactive().As(out var requestLoader),
            Overlay(Loaders.Reconnecting(), out ConnectionErrorLoaderLayout reconnecting),
            Overlay(AccountChoice.Build(), out HaveTwoAccountsLayout twoAccounts),
            Overlay(Notices.TooManyDevices(), out MaxAttachDevicesLayout tooManyDevices),
            Overlay(Notices.NeedReload(), out NeedReloadContentLayout needReload),
            Overlay(Notices.NewVersion(), out NewVersionContentLayout newVersion),
            Overlay(Notices.ConnectionLost(), out ConnectionLostErrorContentLayout connectionLost),
            Overlay(Notices.Error(), out ErrorContentLayout error))
        .With(new UiLayout
        {
            CanvasScaler = canvas,
            TutorialContainer = tutorial,
            WindowsContainer = windows,
            EffectsContainer = effects,
            TooltipsContainer = tooltips,
            LoaderOpponentSearchLayout = opponentSearch,
            LoaderScene = titleScreen.Get<LoaderSceneContentLayout>(),
            BlockScreen = blockScreen,
            RequestLoader = requestLoader,
            ConnectionErrorLoaderLayout = reconnecting,
            HaveTwoAccountsLayout = twoAccounts,
            MaxAttachDevicesLayout = tooManyDevices,
            NeedReloadContentLayout = needReload,
            NewVersionLayout = newVersion,
            ConnectionLostErrorLayout = connectionLost,
            ErrorLayout = error,
        });

    private static UiObject Container(string name) => Kit.Layer().Named(name).With(new UiResizer());

    /// <summary>
    /// The type of the out argument chooses the component that is looked up and also gives the
    /// object its name. The layout is fetched before the overlay is switched off, and the overlay's
    /// builder must already have attached it.
    /// </summary>
    private static UiObject Overlay<T>(UiObject overlay, out T layout) where T : Behaviour
    {
        layout = overlay.Get<T>();
        return overlay.Named(typeof(T).Name).Inactive();
    }
}
