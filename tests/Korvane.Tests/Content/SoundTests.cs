/*
 * Checks sounds as a listener gets them: the decoded frames of each one are scaled by its volume
 * and tested for average level, peak, loudness over short stretches and clean ends. Names supplies
 * the cases by reflection, and the single theory runs once per name. For loudness, the frames pass
 * through Weighted, are cut into stretches and go to Loudness, and the loudest stretch is held
 * against the base's tune.
 */
using Korvane.Content;
using Korvane.Content.Sounds;

namespace Korvane.Tests.Content;

public class SoundTests
{
    /// <summary>In LUFS. Whoever finds the base's tune just right must not be startled by what follows it.</summary>
    private const float LoudestStep = 6;

    private static readonly AssetLibrary Library = GameContent.CreateLibrary();

    /// <summary>
    /// Measured once, by the first case that asks, and then shared. The tune is averaged over its
    /// whole length, whereas the sounds are judged by their loudest stretch.
    /// </summary>
    private static readonly Lazy<float> TuneLoudness = new(() =>
    {
        var tune = Assert.IsType<Sound>(Library.Find(Sound.Folder + SoundNames.BaseMusic));
        return Loudness(Weighted(tune.Buffer.Result.ToArray()), tune.Volume);
    });

    /// <summary>
    /// A constant added to SoundNames, or a string property added to SoundsLayout, becomes a case
    /// by itself.
    /// </summary>
    public static TheoryData<string> Names =>
    [
        .. typeof(SoundNames).GetFields().Select(constant => constant.GetValue(null))
            .Concat(typeof(SoundsLayout).GetProperties().Where(member => member.PropertyType == typeof(string))
                .Select(member => member.GetValue(GameSounds.CreateLayout())))
            .Cast<string>(),
    ];

    [Theory]
    [MemberData(nameof(Names))]
    public async Task A_sound_is_audible_does_not_clip_and_has_no_click_at_its_ends(string name)
    {
        var sound = Assert.IsType<Sound>(Library.Find(Sound.Folder + name));
        var buffer = await sound.Buffer;
        var frames = buffer.ToArray();

        // Halving the squared length averages the two channels, so a frame of (1, 1) counts as 1
        // and not 2.
        Assert.InRange(MathF.Sqrt(frames.Average(frame => frame.LengthSquared() / 2)) * sound.Volume, 0.005f, 0.3f);
        Assert.InRange(frames.Max(frame => MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y))) * sound.Volume, 0.05f, 1);
        // Stretches of 0.4 s, 19,200 frames at 48 kHz; the last may be shorter. The filter runs
        // before the cut, so that it does not start afresh in each stretch.
        Assert.InRange(
            Weighted(frames).Chunk(Mixer.SampleRate * 2 / 5).Max(moment => Loudness(moment, sound.Volume)),
            float.MinValue,
            TuneLoudness.Value + LoudestStep);
        if (sound.Loops)
        {
            // The step across the seam must not stand out from those just before and after it.
            var usual = MathF.Max(LargestStep(frames[^100..]), LargestStep(frames[..100]));
            Assert.InRange(Vector2.Distance(frames[^1], frames[0]), 0, usual);
        }
        else
        {
            Assert.InRange(frames[0].Length() * sound.Volume, 0, 0.03f);
            Assert.InRange(frames[^1].Length(), 0, 0.005f);
        }
    }

    /// <summary>
    /// Volume is squared because this is power: doubling it adds 10 · log10(4), about 6 dB.
    /// </summary>
    private static float Loudness(Vector2[] weighted, float volume) =>
        -0.691f + 10 * MathF.Log10(weighted.Average(frame => frame.LengthSquared()) * volume * volume);

    /// <summary>The filters of ITU-R BS.1770 for 48 kHz, which hear as the ear does.</summary>
    private static Vector2[] Weighted(Vector2[] frames) => Filtered(
        Filtered(frames, 1.53512486f, -2.69169619f, 1.19839281f, -1.69065929f, 0.73248077f), 1, -2, 1, -1.99004745f, 0.99007225f);

    /// <summary>
    /// A second-order filter over both channels at once. Each output needs two earlier inputs and
    /// outputs, so the first two stay zero.
    /// </summary>
    private static Vector2[] Filtered(Vector2[] input, float b0, float b1, float b2, float a1, float a2)
    {
        var output = new Vector2[input.Length];
        for (var i = 2; i < input.Length; i++)
            output[i] = b0 * input[i] + b1 * input[i - 1] + b2 * input[i - 2] - a1 * output[i - 1] - a2 * output[i - 2];
        return output;
    }

    /// <summary>
    /// Pairs each frame with its successor, so 100 frames give 99 steps. Fewer than two frames
    /// would make Max throw.
    /// </summary>
    private static float LargestStep(Vector2[] frames) => frames.Zip(frames[1..], Vector2.Distance).Max();
}
