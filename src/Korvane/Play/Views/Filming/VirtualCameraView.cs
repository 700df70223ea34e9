using Korvane.Play.Model;
using Korvane.Play.Notifiers;

namespace Korvane.Play.Views;

/// <summary>Drives the animator that chooses the rig's camera, and starts the win sequence.</summary>
public sealed class VirtualCameraView(SceneObject transform, AnimationChangedNotifier notifier) : View, IAnimationChangedObserver
{
    public VirtualCamerasLayout Layout { get; } = transform.Get<VirtualCamerasLayout>();

    public override void Init() => notifier.Register(this);

    public override void Cleanup() => notifier.Unregister(this);

    public override void Update(float dt) { }

    public void OnAnimationChanged(AnimationType type, int state, bool boolValue, float floatValue)
    {
        if (type != AnimationType.FloatValue)
            Layout.Animator.Apply(type, state, boolValue, floatValue);
    }

    /// <summary>Ties the win sequence to the scene's camera, and keeps it waiting.</summary>
    public void DisableWinAnimation()
    {
        if (Contexts.sharedInstance.game.playLayout.Layout?.Camera.Owner.Find<CameraOperator>() is { } cameraOperator)
            Layout.PlayableDirector.BindCameraTrack(cameraOperator);

        Layout.WinObject.Active = false;
        Layout.PlayableDirector.Stop();
    }

    public void PlayWinAnimation()
    {
        Layout.WinObject.Active = true;
        Layout.PlayableDirector.Play();
    }
}
