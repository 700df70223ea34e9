/*
 * Holds the references through which other code reaches the parts of the interface: containers for
 * windows and effects, loaders, and the overlays for errors and account notices. Nearly all of
 * them must be set at creation. The tutorial pointers may be left out and are then searched for by
 * name on first use. ShowsDialogOverlay sums up the overlays that need an answer.
 */
namespace Korvane.Views;

/// <summary>The root of the interface: its layers, and the overlays that stand above every window.</summary>
public sealed class UiLayout : Behaviour
{
    public required Canvas CanvasScaler { get; init; }

    public required UiObject WindowsContainer { get; init; }
    public required UiObject TutorialContainer { get; init; }
    public required UiObject EffectsContainer { get; init; }
    public required UiObject TooltipsContainer { get; init; }

    public required LoaderSceneContentLayout LoaderScene { get; init; }
    public required LoaderOpponentSearchLayout LoaderOpponentSearchLayout { get; init; }
    public required SceneObject RequestLoader { get; init; }
    public required SceneObject BlockScreen { get; init; }

    public required ErrorContentLayout ErrorLayout { get; init; }
    public required ConnectionLostErrorContentLayout ConnectionLostErrorLayout { get; init; }
    /// <summary>
    /// Not counted by ShowsDialogOverlay, just like the loaders above.
    /// </summary>
    public required ConnectionErrorLoaderLayout ConnectionErrorLoaderLayout { get; init; }
    public required NewVersionContentLayout NewVersionLayout { get; init; }
    public required NeedReloadContentLayout NeedReloadContentLayout { get; init; }
    public required HaveTwoAccountsLayout HaveTwoAccountsLayout { get; init; }
    public required MaxAttachDevicesLayout MaxAttachDevicesLayout { get; init; }

    /// <summary>
    /// The first read searches the tree and keeps the result, so the object must exist by then; a
    /// failed search throws and is tried again on the next read. A value given at creation skips
    /// the search.
    /// </summary>
    public SceneObject TutorialArrow { get => field ??= Named("tutorial_arrow"); init; }
    public SceneObject TutorialHand { get => field ??= Named("tutorial_hand"); init; }

    /// <summary>Whether one of the overlays that wait for the player's answer is up.</summary>
    public bool ShowsDialogOverlay =>
        ErrorLayout.IsRunning || ConnectionLostErrorLayout.IsRunning || NewVersionLayout.IsRunning
        || NeedReloadContentLayout.IsRunning || HaveTwoAccountsLayout.IsRunning || MaxAttachDevicesLayout.IsRunning;

    private SceneObject Named(string name) =>
        Owner.Root.FindNamed(name) ?? throw new InvalidOperationException($"There is no {name}.");
}
