namespace Korvane.Meta.Windows.Tasks;

/// <summary>A task's card. While it is active, it can play a clip after one delay and hide an object after another.</summary>
public sealed class TaskSlotInfoLayout : Behaviour
{
    private SceneObject? _hidedObject;
    private string? _animationClip;
    private string? _sound;
    private float _delay;
    private float _hidedDelay;

    public required Image Icon { get; init; }
    public required Label Description { get; init; }
    public required IReadOnlyList<Label> Points { get; init; }
    public Animator? Animator { get; init; }

    public void SetPoints(int value) => Points.SetText($"+{value}");

    public float GetAnimationTime(string clip) => Animator?.ClipLength(clip) ?? 0;

    /// <summary>Plays one clip now and queues the next. Both delays are counted from now.</summary>
    public void SetAnimation(string clip, string nextClip, float delay, string sound, SceneObject hidedObject, float hidedDelay)
    {
        if (Animator is null)
            return;

        Animator.Play(clip);
        _animationClip = nextClip;
        _delay = delay;
        _sound = sound;
        _hidedObject = hidedObject;
        _hidedDelay = hidedDelay;
    }

    public void Clear()
    {
        _animationClip = null;
        _hidedObject = null;
    }

    protected override void OnUpdate(float dt)
    {
        if (_animationClip is not null && _delay < 0)
        {
            Animator?.Play(_animationClip);
            SoundsService.PlaySound(_sound);
            _animationClip = null;
        }

        if (_hidedDelay < 0 && _hidedObject is { Active: true })
        {
            _hidedObject.Active = false;
            _hidedObject = null;
        }

        _delay -= dt;
        _hidedDelay -= dt;
    }
}
