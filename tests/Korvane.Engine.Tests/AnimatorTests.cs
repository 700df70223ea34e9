using Korvane.Engine.Animation;
using Korvane.Engine.Ui;

namespace Korvane.Engine.Tests;

public class AnimatorTests : EngineTest
{
    private readonly SceneObject _box = new SceneObject("box").At(1, 0, 0);

    [Fact]
    public void States_play_by_name_or_hash_from_a_normalised_time_at_the_animators_speed()
    {
        var animator = _box.Add(new Animator(new Clip("Idle"), Rise("Up", 10, seconds: 2)));

        animator.Play(Animator.FullHash("Up"), 0.5f);
        animator.Speed = 2;
        Step(15);
        AssertNear(new(1, 7.5f, 0), _box.Position);
        Step(60);
        AssertNear(new(1, 10, 0), _box.Position);
        Assert.Equal((2, 0), (animator.ClipLength("Up"), animator.ClipLength("Down")));
    }

    [Fact]
    public void What_the_next_state_does_not_drive_returns_to_how_it_was_built()
    {
        var panel = new UiObject { AnchoredPosition = new(5, 5) }.With(new UiGroup(), out var group);
        var hide = new Clip("Hide").Alpha(group, (0, 0)).MoveX(panel, (0, 100)).Active(_box, (0, true), (0.1f, false));
        var animator = panel.Add(new Animator(hide, new Clip("Show")));

        Step(10);
        Assert.Equal((0, new Vector2(105, 5), false), (group.Alpha, panel.AnchoredPosition, _box.Active));
        animator.Play("Show");
        Step();
        Assert.Equal((1, new Vector2(5, 5), true), (group.Alpha, panel.AnchoredPosition, _box.Active));
    }

    [Fact]
    public void A_clip_displaces_an_object_from_wherever_the_game_puts_it()
    {
        _box.Add(new Animator(Rise("Up", 1)));
        Step(15);

        _box.Position = new(7, 0, 0);
        Step(15);
        AssertNear(new(7, 0.5f, 0), _box.Position);
    }

    [Fact]
    public void Parameters_take_transitions_and_a_trigger_waits_until_it_is_used_up()
    {
        var animator = _box.Add(new Animator(new Clip("closed"), Rise("open", 1), new Clip("shown"))
            .OnBool("opened", true, "open", from: "closed")
            .OnTrigger("skip", "shown", from: "open")
            .After("open", "shown"));

        animator.SetTrigger("skip");
        Step();
        Assert.Equal("closed", animator.StateName);
        animator.SetBool("opened", true);
        Step(2);
        Assert.Equal("shown", animator.StateName);

        animator.Play("open");
        Step(55);
        Assert.Equal("open", animator.StateName);
        Step(10);
        Assert.Equal("shown", animator.StateName);
    }

    [Fact]
    public void A_transition_fades_from_the_pose_that_was_shown()
    {
        var animator = _box.Add(new Animator(new Clip("low").MoveY(_box, (0, 2)), new Clip("high").MoveY(_box, (0, 10)))
            .OnBool("raised", true, "high", fade: 1));

        animator.SetBool("raised", true);
        Step(30);
        Assert.Equal(6, _box.Position.Y, 0.01f);
        Step(31);
        Assert.Equal(10, _box.Position.Y);
    }

    [Theory]
    [InlineData(-1, 5)]
    [InlineData(0.25f, 10)]
    [InlineData(0.75f, 20)]
    [InlineData(2, 25)]
    public void A_blend_mixes_the_clips_on_either_side_of_its_parameter(float blend, float height)
    {
        var animator = _box.Add(new Animator()
            .Blend("Fly", "Blend", (0, Rise("a", 10)), (0.5f, Rise("b", 30, 4)), (1, Rise("c", 50))));

        animator.SetFloat("Blend", blend);
        Step(30);
        Assert.Equal(height, _box.Position.Y, 0.01f);
    }

    [Fact]
    public void Activation_starts_afresh_and_heeds_only_what_was_said_in_that_frame()
    {
        var animator = _box.Add(new Animator(new Clip("Idle"), Rise("Up", 10)));
        animator.Play("Up");
        animator.SetBool("hangar", true);
        Step(30);

        _box.Active = false;
        animator.Play("Up");
        Step();
        _box.Active = true;
        Assert.Equal(("Idle", false, 0), (animator.StateName, animator.GetBool("hangar"), _box.Position.Y));

        _box.Active = false;
        animator.SetFloat("Blend", 0.4f);
        _box.Active = true;
        Assert.Equal(0.4f, animator.GetFloat("Blend"));
    }

    [Fact]
    public void A_clip_player_loops_with_its_cues_until_another_clip_replaces_it()
    {
        var cues = 0;
        var player = _box.Add(new ClipPlayer());
        player.AddClip(new Clip { Loops = true, Linear = true }.TurnY(_box, (0, 0), (1, 360)).Call(0, () => cues++), "idle");
        player.AddClip(Rise("", 1), "attack");

        Assert.False(player.Play("missing"));
        player.Play("idle", 0.5f);
        Step(105);
        AssertNear(Vector3.Right, _box.Forward);
        Assert.Equal(2, cues);

        player.Play("attack");
        Step(62);
        AssertNear(Vector3.Forward, _box.Forward);
        Assert.Equal((null, 1), (player.Playing, _box.Position.Y));
    }

    [Fact]
    public void A_loop_that_has_run_for_a_month_moves_as_on_the_first_day()
    {
        const int month = 30 * 24 * 3600;
        var other = new SceneObject();
        var animator = other.Add(new Animator(Round(other)) { Speed = month / Tick });
        var player = _box.Add(new ClipPlayer());
        player.AddClip(Round(_box), "round");
        player.Play("round", month);
        Step();

        animator.Speed = 1;
        var (first, second) = (_box.Forward, other.Forward);
        Step(15);

        AssertNear(Vector3.Cross(Vector3.Up, first), _box.Forward);
        AssertNear(Vector3.Cross(Vector3.Up, second), other.Forward);

        static Clip Round(SceneObject thing) => new Clip { Loops = true, Linear = true }.TurnY(thing, (0, 0), (1, 360));
    }

    private Clip Rise(string name, float height, float seconds = 1) =>
        new Clip(name) { Linear = true }.MoveY(_box, (0, 0), (seconds, height));
}
