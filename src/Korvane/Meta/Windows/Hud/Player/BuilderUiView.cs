/*
 * Sums up the state of all builders in one small panel, whose two buttons move the camera to
 * something to do. A change in any watched builder leads to a full recount, and UpdateVisualState
 * turns the three counts into one state and one number. Finished builders come before free ones,
 * and the panel is hidden when all are busy. The objects are switched only when the state changes,
 * while the number is written each time.
 */
using Korvane.Meta.Views;

namespace Korvane.Meta.Windows.Hud;

public sealed class BuilderUiLayout : Behaviour
{
    public required Button BuilderAvailable { get; init; }
    public required Button BuilderComplete { get; init; }
    public required SceneObject NotificationObject { get; init; }
    public required Label NotificationText { get; init; }
}

/// <summary>Counts the builders who have finished, or else those who are free, and leads the camera to their work.</summary>
public sealed class BuilderUiView(BuilderUiLayout layout) : IView<BuilderUiLayout>
{
    /// <summary>
    /// Null outside the base scene; the clicks then move no camera.
    /// </summary>
    private readonly IMetaView? _metaView = (GameApplication.Instance.CurrentScene as MetaScene)?.MetaView;
    private byte _buildersFree;
    private byte _buildersBusy;
    private byte _buildersReady;
    private VisualState _visualState;

    private enum VisualState
    {
        None,
        Free,
        Ready,
        AllBusy,
    }

    public BuilderUiLayout Layout => layout;

    /// <summary>
    /// Gives an empty list when there is no service, so Cleanup can run after the service has gone.
    /// </summary>
    private static IReadOnlyList<BuilderModel> Builders => BuildersService.Current?.Builders ?? [];

    public void Init()
    {
        // Reset so that the first count differs from the stored state and sets up the objects.
        _visualState = VisualState.None;
        foreach (var builder in Builders)
            builder.EventStateChanged += BuilderOnEventStateChanged;
        layout.BuilderAvailable.Clicked += OnClickBuilderAvailable;
        layout.BuilderComplete.Clicked += OnClickBuilderComplete;
        BuilderOnEventStateChanged();
    }

    public void Update(float dt) { }

    public void Cleanup()
    {
        foreach (var builder in Builders)
            builder.EventStateChanged -= BuilderOnEventStateChanged;
        layout.BuilderAvailable.Clicked -= OnClickBuilderAvailable;
        layout.BuilderComplete.Clicked -= OnClickBuilderComplete;
    }

    /// <summary>
    /// Counts afresh instead of adjusting the old numbers, so it needs no word of which builder
    /// changed and Init can call it directly.
    /// </summary>
    private void BuilderOnEventStateChanged()
    {
        _buildersFree = (byte)Builders.Count(builder => builder.State == BuilderState.Free);
        _buildersBusy = (byte)Builders.Count(builder => builder.State is BuilderState.Prepare or BuilderState.Process);
        _buildersReady = (byte)Builders.Count(builder => builder.State == BuilderState.Ready);
        UpdateVisualState();
    }

    private void UpdateVisualState()
    {
        // The first matching row wins. One ready and two free builders give Ready with 1; none
        // ready, two free and one busy give Free with 2; three busy give AllBusy. With no builders
        // the state is kept, so the objects stay as they are.
        var (state, count) = (_buildersReady, _buildersFree, _buildersBusy) switch
        {
            ( > 0, _, _) => (VisualState.Ready, _buildersReady),
            (_, > 0, _) => (VisualState.Free, _buildersFree),
            (_, _, > 0) => (VisualState.AllBusy, 0),
            _ => (_visualState, 0),
        };
        layout.NotificationText.Text = count.ToString();

        // The objects are left alone within a state, because the tutorial switches them too.
        if (state == _visualState)
            return;

        _visualState = state;
        layout.Owner.Active = state != VisualState.AllBusy;
        layout.BuilderAvailable.Owner.Active = state == VisualState.Free;
        layout.BuilderComplete.Owner.Active = state == VisualState.Ready;
        layout.NotificationObject.Active = true;
    }

    private void OnClickBuilderAvailable()
    {
        var towers = PlayerStateService.Instance.UserTowersService;
        // Looks for an unlocked slot to build on first, and only without one for a built tower
        // that can be upgraded. If neither exists, the camera stays where it is.
        var freeSlot = _metaView?.SlotViews.Values.FirstOrDefault(slot => slot.UserSlot.State == UserSlotState.unlocked);
        var work = freeSlot?.UserSlot.Position
            ?? towers.AllTowerId().Select(towers.TowerForId)
                .FirstOrDefault(tower => tower is { CanUpgrade: true, State: UserTowerState.built })?.Position;
        if (work is { } position)
            _metaView?.CameraView.SetPosition(position, smooth: true);
    }

    private void OnClickBuilderComplete()
    {
        var finished = Builders.FirstOrDefault(builder => builder.State == BuilderState.Ready)?.Timing;
        // A block is looked up by id to get the position of its view; other work is handed to the
        // camera as it is. The argument is evaluated only when _metaView is not null.
        if (finished is UserBlock block)
            _metaView?.CameraView.SetPosition(_metaView.BlockViews[block.Id].GetPosition(), smooth: true);
        else if (finished is not null)
            _metaView?.CameraView.SetPosition(finished);
    }
}
