using Korvane.Content.Sounds;
using Korvane.Play.Views;

namespace Korvane.Content.Maps;

/// <summary>The battle's cameras: a shot for each state that a route can name, and the win sequence.</summary>
internal static class BattleRig
{
    private const float FieldOfView = 42;

    // The crew answers the explosion, once that has had its say.
    private const float CheerDelay = 0.9f;

    /// <summary>Degrees by which the view widens while the helicopter makes speed.</summary>
    private const float Rush = 4;

    // Over the right shoulder: from straight behind, the helicopter would hide the front row and its own fire.
    private static readonly Vector3 Behind = new(5.5f, 5, -17);

    public static SceneObject Build()
    {
        var approach = new VirtualCamera { Offset = new(6, 2.5f, -20), FieldOfView = 46, Lag = 0.12f, TurnLag = 0.4f };
        var cruise = Chase(aimOffset: new(0, -10, 24));
        var combat = Chase(aimOffset: new(0, -1.8f, 0));
        var animator = new Animator(new Clip("Approach"), new Clip("Cruise"), new Clip("Combat"))
            .Drive("forsage", on =>
                cruise.FieldOfView = Maths.Lerp(cruise.FieldOfView, FieldOfView + on * Rush, Frame.DeltaTime));
        var states = new StateDrivenCamera(animator, new("Approach", approach), new("Cruise", cruise), new("Combat", combat));

        return new SceneObject()
            .Holding(states.Instructions.Select(shot => new SceneObject(shot.State).With(shot.Camera)))
            .Holding(Victory(out var timeline, out var helicopter).As(out var stage))
            .With(animator)
            .With(states)
            .With(new VirtualCamerasLayout
            {
                Animator = animator,
                StateDrivenCamera = states,
                WinObject = stage,
                PlayableDirector = timeline,
                HelicopterParentWin = helicopter,
            });
    }

    private static VirtualCamera Chase(Vector3 aimOffset) =>
        new() { Offset = Behind, AimOffset = aimOffset, FieldOfView = FieldOfView, Lag = 0.12f, TurnLag = 0.25f };

    /// <summary>
    /// The helicopter turns its back on the ruins and leaves past the camera, which sinks to meet it and stays on the smoke.
    /// It is out of the picture by the time that its model is taken away.
    /// </summary>
    private static SceneObject Victory(out Timeline timeline, out SceneObject helicopter)
    {
        var stage = new SceneObject("Victory").Holding(
            new SceneObject("Helicopter").As(out helicopter),
            new SceneObject("Camera").At(4, 3, -10).Turned(10, -5, 0)
                .With(new VirtualCamera { FieldOfView = FieldOfView }, out var camera));

        var flight = new Clip("Victory")
            .Move(
                helicopter,
                (0, Vector3.Zero), (1.2f, new(2, 2.5f, 5)), (2.6f, new(1.5f, 3.8f, 6)),
                (3.6f, new(-1, 3.6f, 1)), (4.4f, new(-10, 6, -14)))
            .Turn(
                helicopter,
                (0, Vector3.Zero), (1, new(-8, -55, 16)), (2.2f, new(2, -150, 5)),
                (3.2f, new(16, -150, -4)), (4.4f, new(22, -150, -14)))
            .Move(camera.Owner, (0, Vector3.Zero), (3.6f, new(0, 0, 2)), (12, new(-2, 1, 14)))
            .Turn(camera.Owner, (3.6f, Vector3.Zero), (9, new(9, 2, 0)));

        return stage
            .With(new Timeline(flight, new CameraShot(0, camera, Blend: 1.8f)), out timeline)
            .With(new Rendezvous())
            .With(new SoundSource(SoundNames.Cheer) { Delay = CheerDelay })
            .Inactive();
    }

    /// <summary>A raid can be won anywhere on any map, so the stage goes to the helicopter when it is shown.</summary>
    private sealed class Rendezvous : Behaviour
    {
        protected override void OnEnabled()
        {
            if (Owner.Root.FindInChildren<HelicopterParentLayout>()?.Owner is { } helicopter)
                (Owner.Position, Owner.Rotation) = (helicopter.Position, Quaternion.Euler(0, helicopter.EulerAngles.Y, 0));
        }
    }
}
