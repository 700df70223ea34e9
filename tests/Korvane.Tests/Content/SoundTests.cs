using Korvane.Content;
using Korvane.Content.Sounds;

namespace Korvane.Tests.Content;

public class SoundTests
{
    private static readonly AssetLibrary Library = GameContent.CreateLibrary();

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

        Assert.InRange(MathF.Sqrt(frames.Average(frame => frame.LengthSquared() / 2)) * sound.Volume, 0.005f, 0.3f);
        Assert.InRange(frames.Max(frame => MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y))) * sound.Volume, 0.05f, 1);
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

    private static float LargestStep(Vector2[] frames) => frames.Zip(frames[1..], Vector2.Distance).Max();
}
