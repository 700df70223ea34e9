/*
 * Checks the mixer by rendering its output into memory and looking at the loudest sample. AddHum
 * puts a one-second sine into the asset library, SoundPlayer or a SoundSource starts it, and
 * PeakOfNext pulls the next stretch of sound. Each such pull moves the playback on, so the order
 * and the lengths of the calls are the clock of these tests.
 */
using Korvane.Engine.Audio;

namespace Korvane.Engine.Tests;

public class MixerTests : EngineTest
{
    /// <summary>
    /// A level of -20 dB is a factor of 10^(-20/20) = 0.1, which takes the peak from 0.9 to 0.09.
    /// </summary>
    [Theory]
    [InlineData(0, 0.9f)]
    [InlineData(-20, 0.09f)]
    [InlineData(Mixer.Silence, 0)]
    public void A_group_plays_at_its_level_in_decibels(float decibels, float peak)
    {
        Mixer.Main.SetLevel("MusicVol", decibels);
        // A different level on the other group shows up if the tune is scaled by the wrong one.
        Mixer.Main.SetLevel("SFXVol", -6);
        AddHum("tune", SoundGroup.Music);

        SoundPlayer.Play("tune");
        // The tolerance is two percent of the peak, so it shrinks to zero for Silence and demands
        // exact zeros.
        Assert.Equal(peak, PeakOfNext(0.2f), 0.02f * peak);
    }

    [Fact]
    public void Many_sounds_at_once_do_not_clip_and_then_end()
    {
        AddHum("boom");

        for (var i = 0; i < 20; i++)
            SoundPlayer.Play("boom");
        // Rendering 1.1 seconds outlasts the one-second hum, so the next stretch must be empty.
        Assert.InRange(PeakOfNext(1.1f), 0.9f, 1);
        Assert.Equal(0, PeakOfNext(0.1f));
    }

    [Fact]
    public void A_loop_plays_while_its_object_is_active_even_when_other_sounds_are_ignored()
    {
        AddHum("click");
        AddHum("rotor", loops: true);
        SoundPlayer.IgnoreAll = true;
        SoundPlayer.Play("click");
        Assert.Equal(0, PeakOfNext(0.1f));

        var rotor = new SceneObject().With(new SoundSource("rotor"));
        Step();
        // Three seconds is longer than the hum itself, so what still sounds afterwards has been
        // repeated.
        PeakOfNext(3);
        Assert.True(PeakOfNext(0.1f) > 0.8f);

        rotor.Active = false;
        PeakOfNext(0.2f);
        Assert.Equal(0, PeakOfNext(0.1f));
    }

    [Fact]
    public void The_successor_of_a_lost_device_takes_up_the_loops_only()
    {
        AddHum("boom");
        AddHum("rotor", loops: true);
        var rotor = new SceneObject().With(new SoundSource("rotor"));
        Step();
        SoundPlayer.Play("boom");
        PeakOfNext(0.1f);

        Mixer.Main.EndOutput();
        // The boom would last a full second. Only 0.6 seconds have been rendered by the final
        // check, so silence there shows that the boom was not taken up along with the rotor.
        Assert.True(PeakOfNext(0.3f) > 0.8f);

        rotor.Active = false;
        PeakOfNext(0.2f);
        Assert.Equal(0, PeakOfNext(0.1f));
    }

    [Fact]
    public void Without_a_device_sounds_are_reported_but_never_synthesised()
    {
        var (played, synthesised) = (new List<string>(), false);
        // Nothing is rendered in this test, which is how it stands for a machine without a device.
        // The factory sets a flag to reveal any synthesis.
        Assets.Library.Add("Sounds/click", () => new Sound(() =>
        {
            synthesised = true;
            return new([]);
        }));
        SoundPlayer.Played += played.Add;

        SoundPlayer.Play("click");
        new SceneObject().With(new SoundSource("click")).Active = false;
        Step(5);
        Assert.Equal(["click"], played);
        Assert.False(synthesised);
    }

    [Fact]
    public void The_synthesiser_plays_in_tune_and_its_filters_cut()
    {
        var saw = Signal.Saw(440).Throughout(1);

        var frames = Synth.Loop(1, saw.LowPass(100)).ToArray();
        // Counts the upward zero crossings of one second. A crossing at the seam between the end
        // and the start has no pair here, hence 439 or 440.
        Assert.InRange(frames.Zip(frames[1..]).Count(pair => pair.First.X < 0 && pair.Second.X >= 0), 439, 440);
        // The jump of a saw is its largest step, and a low-pass filter has to flatten it.
        Assert.True(LargestStep(frames) < LargestStep(Synth.Loop(1, saw).ToArray()) / 5);

        static float LargestStep(Vector2[] frames) => frames.Zip(frames[1..], Vector2.Distance).Max();
    }

    private static void AddHum(string name, SoundGroup group = default, bool loops = false)
    {
        var sound = new Sound(() => Synth.Loop(1, Signal.Sine(400).Throughout(1))) { Group = group, Loops = loops };
        Assets.Library.Add(Sound.Folder + name, () => sound);
        // Waiting for the buffer keeps a sound that is still being synthesised from being measured
        // as silence.
        sound.Buffer.Wait();

        // As the device does from the moment it opens.
        PeakOfNext(0.02f);
    }

    private static float PeakOfNext(float seconds)
    {
        // Two samples make one frame, left and right, so the length is even whatever the seconds
        // are.
        var samples = new float[2 * (int)(seconds * Mixer.SampleRate)];
        Mixer.Main.Render(samples);
        return samples.Max(MathF.Abs);
    }
}
