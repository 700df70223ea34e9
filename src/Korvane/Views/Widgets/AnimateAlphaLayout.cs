/*
 * SetActive picks the target alpha and OnUpdate moves the group towards it a share at a time,
 * after a short delay when fading in. Without a group on the object nothing happens.
 */
namespace Korvane.Views;

/// <summary>Fades the group on its object in or out, leaving the object active.</summary>
public sealed class AnimateAlphaLayout : Behaviour
{
    private const float StartDelay = 0.1f;
    private const float LerpTime = 0.6f;

    private float _target;
    private float _delay;

    public bool IsShown => _target > 0;

    private UiGroup? Group => field ??= Owner.Find<UiGroup>();

    public void SetActive(bool active, bool animate)
    {
        if (Group is null)
            return;

        (_target, _delay) = active ? (1, StartDelay) : (0, 0);
        // An animated fade-in restarts from 0 even if the group is visible, while a fade-out goes
        // on from the current alpha.
        if (!animate)
            Group.Alpha = _target;
        else if (active)
            Group.Alpha = 0;
    }

    protected override void OnUpdate(float dt)
    {
        if (_delay > 0)
            _delay -= dt;
        else
            Group?.Alpha = Maths.Lerp(Group.Alpha, _target, Maths.ShareOfWay(LerpTime, dt));
    }
}
