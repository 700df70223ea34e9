using System.Runtime.InteropServices;
using Korvane.Engine.Audio;
using static SDL.SDL3;

namespace Korvane.Platform.Tests;

public sealed class AudioOutputTests : WindowTest
{
    [Fact]
    public void A_recorded_salvo_is_heard_and_does_not_clip()
    {
        var recording = Path.Combine(Folder, "sound.raw");
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk", SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, recording);
        Assets.Library.Add(Sound.Folder + "hum", () => new Sound(Hum) { Loops = true });
        for (var voice = 0; voice < 4; voice++)
            new SceneObject().Add(new SoundSource("hum"));
        Runtime.Step(Tick);

        using (AudioOutput.TryOpen())
            Assert.True(SpinWait.SpinUntil(() => new FileInfo(recording).Length > 200_000, TimeSpan.FromSeconds(30)));

        var peak = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(recording)).ToArray().Max(MathF.Abs);
        Assert.InRange(peak, 0.5f, 0.99f);
    }

    [Fact]
    public void Without_a_sound_card_the_window_runs_on()
    {
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "none", SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        Assert.Null(AudioOutput.TryOpen());

        Window.Run(Runtime, _ => Window.Close());
    }

    private static SoundBuffer Hum() =>
        new([.. Enumerable.Range(0, Mixer.SampleRate / 10).Select(i => new Vector2(0.8f * MathF.Sin(i * MathF.Tau / 160)))]);
}
