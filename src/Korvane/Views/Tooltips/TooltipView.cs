namespace Korvane.Views;

public enum TooltipType
{
    None,
    Simple,
    Info,
    Task,
    Ability,
    PrebattleResults,
}

public abstract class TooltipLayout : UiBehaviour
{
    /// <summary>Has the states "Idle", "Show" and "Hide"; the last plays the clip "TooltipHide".</summary>
    public required Animator Animator { get; init; }
}

/// <summary>One showing of a tooltip: shown, then hiding for as long as its animation lasts, then gone.</summary>
public abstract class TooltipView(TooltipType type, TooltipLayout layout) : IView
{
    public const string HideClip = "TooltipHide";

    private bool _hiding;
    private float _timeToHide;
    private float _currentHideTime;

    /// <summary>The hide animation has run out.</summary>
    public event Action<TooltipView>? OnTooltipHided;

    public TooltipType Type => type;

    public TooltipLayout Layout => layout;

    /// <summary>Whether the tooltip goes away by itself; otherwise it waits for the next touch.</summary>
    public bool CanHideAfterDelay { get; protected init; }

    public void Init() => _timeToHide = Layout.Animator.ClipLength(HideClip);

    public void Show(bool show)
    {
        if (show)
        {
            Layout.Animator.Play("Show");
        }
        else if (!_hiding)
        {
            Layout.Animator.Play("Hide");
            _hiding = true;
            _currentHideTime = _timeToHide;
        }
    }

    public void Update(float dt)
    {
        if (!_hiding)
            return;

        _currentHideTime -= dt;
        if (_currentHideTime <= 0)
            OnTooltipHided?.Invoke(this);
    }

    public virtual void Cleanup() => Layout.Animator.Play("Idle");
}
