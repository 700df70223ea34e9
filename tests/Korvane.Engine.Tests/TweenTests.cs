/*
 * Runs tweens on a plain field and on scene objects, and checks values at chosen frames as well as
 * the order of callbacks. The helper To builds a tween that reads and writes _value, so one tween
 * can show where the previous one left off. Sequences chain such tweens with pauses and callbacks,
 * and may be completed, killed or cut short by a destroyed target.
 */
using Korvane.Engine.Tweening;

namespace Korvane.Engine.Tests;

public class TweenTests : EngineTest
{
    private readonly List<string> _calls = [];
    private float _value;

    /// <summary>
    /// Half-way, the ease without a choice gives 1 - 0.5 * 0.5 = 0.75 of 10. OutBack is already
    /// past its end at 10.877 and has to come back.
    /// </summary>
    [Theory]
    [InlineData(null, 7.5f)]
    [InlineData(Ease.Linear, 5)]
    [InlineData(Ease.InQuad, 2.5f)]
    [InlineData(Ease.InOutQuad, 5)]
    [InlineData(Ease.OutBack, 10.877f)]
    public void A_tween_follows_its_ease_and_lands_exactly(Ease? ease, float halfway)
    {
        var tween = ease is { } chosen ? To(10, 1).Eased(chosen) : To(10, 1);

        Step(30);
        Assert.Equal(halfway, _value, 0.01f);
        // One frame more than the second needs, so that rounding cannot leave the tween a hair
        // short of its exact end.
        Step(31);
        Assert.Equal((10, true, false), (_value, tween.IsComplete, tween.IsActive));
    }

    [Fact]
    public void A_sequence_starts_each_step_from_where_the_last_one_ended()
    {
        var box = new SceneObject();
        new TweenSequence()
            .Append(To(10, 0.5f))
            .AppendInterval(0.5f)
            .AppendCallback(() => _calls.Add($"at {_value}"))
            .Append(To(20, 1).Eased(Ease.Linear))
            .Join(box.TweenScale(3, 2).Eased(Curve.Linear((0, 0), (1, 1))))
            .OnComplete(() => _calls.Add("done"));

        // The second tween runs from 1 to 2 seconds, so at 1.5 it is half-way from 10 to 20. The
        // joined scale starts with it but lasts 2 seconds, so it is at 1 + 2 * 0.25 = 1.5 and
        // holds back "done" until second 3.
        Step(90);
        Assert.Equal(15, _value, 0.01f);
        AssertNear(new(1.5f), box.LocalScale);
        Assert.Equal(["at 10"], _calls);
        Step(95);
        Assert.Equal(["at 10", "done"], _calls);
    }

    [Fact]
    public void Completing_runs_everything_inside_the_call_and_only_once()
    {
        var sequence = new TweenSequence().AppendInterval(5).Append(To(4, 1)).OnComplete(() => _calls.Add($"done {_value}"));

        sequence.Complete();
        Assert.Equal(["done 4"], _calls);
        sequence.Complete();
        // 400 frames exceed the six seconds the sequence would have taken, so a second completion
        // would show.
        Step(400);
        Assert.Single(_calls);
    }

    [Fact]
    public void A_sequence_killed_by_its_own_step_goes_no_further()
    {
        var sequence = new TweenSequence().OnComplete(() => _calls.Add("done"));
        // The tween of no length would finish in the same frame, so a value still at 0 proves that
        // the kill takes effect at once, inside the running step.
        sequence.AppendCallback(sequence.Kill).Append(To(4, 0));

        Step(2);
        Assert.Equal(0, _value);
        Assert.Empty(_calls);
    }

    [Fact]
    public void A_destroyed_target_ends_the_sequence_quietly_and_a_failing_setter_is_logged_once()
    {
        var box = new SceneObject();
        new TweenSequence().Append(box.TweenPosition(Vector3.One, 1)).OnComplete(() => _calls.Add("done"));
        Tween.To(() => 0f, _ => throw new InvalidOperationException("broken"), 1, 1);

        box.Destroy();
        Step(70);
        Assert.Empty(_calls);
        // The setter would fail in each of the 70 frames; a single entry shows that the first
        // failure ends the tween.
        Assert.Equal(["broken"], TakeErrors());
    }

    private Tween To(float end, float seconds) => Tween.To(() => _value, value => _value = value, end, seconds);
}
