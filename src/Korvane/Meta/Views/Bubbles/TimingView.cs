/*
 * Shows a bubble over timed work and passes its taps on. Refresh leads either to Show, which
 * stores the timer, place and click action and makes a layout if there is none, or to Hide, which
 * only starts the closing animation. Update picks the state from the timer each frame and drops
 * the layout once the closing time has run out. States are switched through ChangeStateLayout
 * alone, which keeps listeners and active objects paired.
 */
namespace Korvane.Meta.Views;

/// <summary>The countdown over work in progress. It shows the timer that it was given last.</summary>
public class TimingView(SceneObject parent) : IView<TimingLayout?>
{
    public const string ClickAnimationKey = "BubbleClick";

    private TimingStateLayout? _stateLayout;
    private Readout? _timeText;
    private float _height;
    private Vector3 _position;
    private ITiming? _timing;
    private Action? _click;
    private float _currentAnimationTime;
    /// <summary>
    /// Length of the closing clip, kept from the previous state if the new one has no such clip.
    /// </summary>
    private float _clickAnimationTime;

    public TimingLayout? Layout { get; private set; }

    /// <summary>True while the bubble closes; its owner ignores taps meanwhile.</summary>
    public bool AnimationPlay { get; private set; }

    protected virtual string TemplatePath => ResourcesList.UiTimingPrefab;

    /// <summary>Over the ground, in world units.</summary>
    protected virtual float UsualHeight => 5;

    public void Init() { }

    public void Cleanup() => DestroyLayout();

    public void Update(float dt)
    {
        if (Layout is null || Camera.Main is null)
            return;

        UpdateState(Layout);
        Layout.FollowAndScale(_position + Vector3.Up * _height);
        // Comes last, because it may destroy the layout that the lines above use.
        UpdateAnimation(dt);
    }

    /// <summary>Shows the timer if it is set, and closes the bubble if not.</summary>
    public void Refresh(ITiming timing, Vector3 position, Action click)
    {
        if (timing.FinishTs == TimedObject.NoTimer)
            Hide();
        else
            Show(timing, position, UsualHeight, click);
    }

    public void Show(ITiming timing, Vector3 position, float height, Action click)
    {
        // A bubble caught while it closes has already begun to fade.
        if (AnimationPlay)
            ChangeStateLayout(null);

        _timing = timing;
        _position = position;
        _height = height;
        _click = click;
        AnimationPlay = false;
        if (Layout is null)
            CreateLayout();
    }

    /// <summary>
    /// The layout outlives this call: it goes only when UpdateAnimation has counted the clip out.
    /// </summary>
    public void Hide()
    {
        if (Layout is null)
            return;

        AnimationPlay = true;
        _currentAnimationTime = _clickAnimationTime;
        _stateLayout?.Animator.Play(ClickAnimationKey);
    }

    public void UpdateAnimation(float dt)
    {
        if (!AnimationPlay)
            return;

        // With a clip of 0.5 seconds and frames of 0.25, two frames bring the time to 0 and the
        // third destroys the layout.
        if (_currentAnimationTime > 0)
            _currentAnimationTime -= dt;
        else
            OnAnimationComplete();
    }

    public void OnAnimationComplete()
    {
        DestroyLayout();
        _currentAnimationTime = 0;
        AnimationPlay = false;
    }

    private void CreateLayout()
    {
        Layout = ResourceManager.PoolOf(TemplatePath).Take<TimingLayout>(parent);
        // A pooled layout may arrive with any state active, so all three are switched off first.
        Layout.ProgressStateLayout.Owner.Active = false;
        Layout.FreeStateLayout.Owner.Active = false;
        Layout.DoneStateLayout.Owner.Active = false;
        ChangeStateLayout(Layout.ProgressStateLayout);
        // Progress is only a first choice: this call corrects the state and places the bubble
        // before it is next drawn.
        Update(0);
    }

    private void DestroyLayout()
    {
        // Removes the listener before the layout goes back to its pool, and forgets the state that
        // belonged to it.
        ChangeStateLayout(null);
        ResourceManager.Release(Layout?.Owner);
        Layout = null;
    }

    private void UpdateState(TimingLayout layout)
    {
        // The state is frozen while the bubble closes, so that the clip plays to its end on the
        // same button.
        if (AnimationPlay || _timing is null)
            return;

        if (_timing.IsTimingReady())
        {
            ChangeStateLayout(layout.DoneStateLayout);
            return;
        }

        ChangeStateLayout(_timing.IsTimingFree() ? layout.FreeStateLayout : layout.ProgressStateLayout);
        UpdateProgress(_timing);
    }

    private void UpdateProgress(ITiming timing) => _timeText?.Show(timing.GetTimeLeft());

    private void ChangeStateLayout(TimingStateLayout? stateLayout)
    {
        // Called every frame with a state that is mostly unchanged; without this the button would
        // gain a listener each time.
        if (stateLayout == _stateLayout)
            return;

        _stateLayout?.Button.ClearListeners();
        _stateLayout?.Owner.Active = false;
        _stateLayout = stateLayout;
        _timeText = stateLayout?.TimeText is { } label ? Readout.TimeLeft(label) : null;
        if (stateLayout is null)
            return;

        stateLayout.Button.Clicked += OnClick;
        stateLayout.Owner.Active = true;
        var closing = stateLayout.Animator.Clips.LastOrDefault(static clip => clip.Name == ClickAnimationKey);
        _clickAnimationTime = closing?.Length ?? _clickAnimationTime;
    }

    /// <summary>
    /// Reads the field at the moment of the tap, so an action given by a later Show applies without
    /// subscribing again.
    /// </summary>
    private void OnClick() => _click?.Invoke();
}

public sealed class TimingBlockView(SceneObject parent) : TimingView(parent)
{
    protected override string TemplatePath => ResourcesList.UiTimingBlockPrefab;

    /// <summary>
    /// Puts the countdown at the same height as the block's bubble.
    /// </summary>
    protected override float UsualHeight => BlockBubbleView.FlagHeight;
}
