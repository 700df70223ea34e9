using Korvane.Engine.Animation;
using Korvane.Engine.Cameras;
using Korvane.Engine.Rendering;

namespace Korvane.Engine.Tests;

public class CameraRigTests : EngineTest
{
    private readonly SceneObject _target = new SceneObject().Turned(0, 90, 0);
    private readonly CameraOperator _operator = new SceneObject().With(new Camera()).Add(new CameraOperator());
    private readonly Animator _animator =
        new SceneObject().Add(new Animator(new Clip("chase"), new Clip("above"), new Clip("bare")));
    private readonly StateDrivenCamera _rig;

    public CameraRigTests() => _rig = _animator.Owner.Add(new StateDrivenCamera(
        _animator, new("chase", Follower(new(0, 0, -10))), new("above", Follower(new(0, 20, -10)), Blend: 1)));

    private Vector3 Position => _operator.Owner.Position;

    [Fact]
    public void The_camera_stands_behind_its_target_and_blends_to_the_camera_of_a_new_state()
    {
        Step();
        AssertNear(new(-10, 0, 0), Position);
        AssertNear(Vector3.Right, _operator.Owner.Forward);

        _animator.Play("above");
        Step(30);
        AssertNear(new(-10, 10, 0), Position, 0.01f);

        _animator.Play("bare");
        Step(40);
        AssertNear(new(-10, 20, 0), Position);
        Assert.False(_operator.IsBlending);
    }

    [Fact]
    public void An_interrupted_blend_does_not_jump()
    {
        Step();
        _animator.Play("above");
        Step(30);
        var before = Position;

        _animator.Play("chase");
        Step();
        AssertNear(before, Position, 0.6f);
    }

    [Fact]
    public void A_disabled_rig_leaves_the_camera_standing_and_cuts_when_it_returns()
    {
        Step();
        _rig.Enabled = false;
        _target.Position = new(50, 0, 0);
        Step(5);
        AssertNear(new(-10, 0, 0), Position);

        _rig.Enabled = true;
        Step();
        AssertNear(new(40, 0, 0), Position);
    }

    [Fact]
    public void A_rig_that_ran_before_it_had_a_target_cuts_to_the_first_one()
    {
        var camera = _rig.ChildCameras[0];
        camera.Follow = null;
        Step(2);

        camera.Follow = _target;
        Step();
        AssertNear(new(-10, 0, 0), Position);
    }

    [Fact]
    public void An_impulse_shakes_the_camera_and_leaves_it_where_it_was()
    {
        Step();
        var steady = Position;

        _target.Add(new ImpulseSource(1, 0.5f)).GenerateImpulse();
        Step(2);
        Assert.InRange(Vector3.Distance(steady, Position), 0.3f, 1.2f);
        Step(30);
        AssertNear(steady, Position);
    }

    [Fact]
    public void A_timeline_moves_objects_and_holds_the_camera_until_it_is_stopped()
    {
        var crane = new SceneObject().At(0, 5, 0).Add(new VirtualCamera { FieldOfView = 25 });
        var sweep = new Clip().MoveZ(crane.Owner, (0, 0), (1, 8));
        var timeline = new SceneObject().Add(new Timeline(sweep, new CameraShot(0, crane)));
        timeline.BindCameraTrack(_operator);

        timeline.Play();
        Step(90);
        AssertNear(new(0, 5, 8), Position);
        Assert.Equal(25, _operator.Owner.Get<Camera>().FieldOfView);

        timeline.Stop();
        AssertNear(new(0, 5, 0), crane.Owner.Position);
        Step(100);
        AssertNear(new(-10, 0, 0), Position);
    }

    private VirtualCamera Follower(Vector3 offset) =>
        new SceneObject().Add(new VirtualCamera { Follow = _target, LookAt = _target, Offset = offset, Lag = 0.3f, TurnLag = 1 });
}
