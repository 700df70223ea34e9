using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Korvane.Engine.Audio;
using static SDL.SDL3;

namespace Korvane.Platform.Tests;

public sealed class AudioOutputTests : WindowTest
{
    /// <summary>
    /// An upper limit for waiting, so that a failure ends the test instead of hanging it.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    [Fact]
    public void A_recorded_salvo_is_heard_and_does_not_clip()
    {
        var recording = Path.Combine(Folder, "sound.raw");
        UseDriver("disk", recording);
        Assets.Library.Add(Sound.Folder + "hum", () => new Sound(Hum) { Loops = true });
        for (var voice = 0; voice < 4; voice++)
            new SceneObject().Add(new SoundSource("hum"));
        Runtime.Step(Tick);

        using (new AudioOutput())
            Assert.True(SpinWait.SpinUntil(() => new FileInfo(recording) is { Exists: true, Length: > 200_000 }, Patience));

        // The output has been disposed by now, so the file is complete. Four hums of 0.8 in step
        // would add up to 3.2, so a peak below 1 shows that the mixer holds the sum down, and one
        // of at least 0.5 that it does not silence it.
        var peak = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(recording)).ToArray().Max(MathF.Abs);
        Assert.InRange(peak, 0.5f, 0.99f);
    }

    [Fact]
    public void The_game_runs_without_a_sound_card_and_plays_once_there_is_one_and_again_after_that_has_failed()
    {
        var recording = Path.Combine(Folder, "sound.raw");
        var messages = new ConcurrentQueue<string>();
        Log.Written += Note;
        UseDriver("none");

        var clock = Stopwatch.StartNew();
        Window.Run(Runtime, _ =>
        {
            // The first message comes from the missing driver, and the second once an output on
            // /dev/full has opened, where writing fails for want of room. From then on the hint
            // names the recording, so its file can only come from a further output opened after
            // that failure.
            UseDriver("disk", messages.Count < 2 ? "/dev/full" : recording);
            if (File.Exists(recording) || clock.Elapsed > Patience)
                Window.Close();
        });
        Log.Written -= Note;

        Assert.True(File.Exists(recording));
        // The text from the bracket on is cut off, as it gives details that may vary.
        Assert.Equal(["There is no sound", "There is sound now."], messages.Select(message => message.Split(" (")[0]));

        void Note(LogEntry entry) => messages.Enqueue(entry.Message);
    }

    [Fact]
    public void The_window_goes_on_while_sound_cards_come_and_go()
    {
        UseDriver("dummy");
        var clock = Stopwatch.StartNew();
        Thread cards = new(() =>
        {
            while (clock.Elapsed < TimeSpan.FromSeconds(2))
                SoundCard.TryOpen(out _)?.Dispose();
        });

        cards.Start();
        // There is nothing to assert: the test passes if opening and closing on one thread and
        // pumping events on the other neither crash nor block for good.
        while (cards.IsAlive)
            Window.PumpEvents(Runtime);
    }

    [Fact]
    public void The_game_starts_and_closes_before_the_sound_server_answers()
    {
        // Whoever writes to a pipe waits until somebody reads it.
        var pipe = Path.Combine(Folder, "pipe");
        Process.Start("mkfifo", pipe).WaitForExit();
        UseDriver("disk", pipe);
        using ManualResetEventSlim closed = new();
        var hadToAnswer = false;
        Thread server = new(() =>
        {
            // Wait returns false when the window has not closed in time, which means that the game
            // was stuck on the sound. The pipe is read in either case, so that whoever waits to
            // write can go on and finish.
            hadToAnswer = !closed.Wait(Patience);
            using var sound = File.OpenRead(pipe);
            sound.CopyTo(Stream.Null);
        });

        server.Start();
        Window.Run(Runtime, _ => Window.Close());
        closed.Set();
        // The flag is written on the other thread, so it may be read only after the join.
        server.Join();

        Assert.False(hadToAnswer);
    }

    private static void UseDriver(string name, string file = "")
    {
        // The override priority makes the choice win over an environment variable.
        SoundLibrary.SetHint(SDL_HINT_AUDIO_DRIVER, name, SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        SoundLibrary.SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
    }

    /// <summary>
    /// A tenth of a second with a period of 160 samples, the same on both channels. It loops
    /// without a jump as long as SampleRate / 10 is a multiple of 160.
    /// </summary>
    private static SoundBuffer Hum() =>
        new([.. Enumerable.Range(0, Mixer.SampleRate / 10).Select(i => new Vector2(0.8f * MathF.Sin(i * MathF.Tau / 160)))]);
}
