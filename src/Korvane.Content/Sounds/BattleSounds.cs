/*
 * Adds the sounds of a fight to the shelf it is given: weapons, impacts, warnings, abilities and
 * the loops that go with them. Register hands the shelf to one helper for each group, and the
 * helpers share no other state. Shot, Blast, Surge and Shout are scaled by their arguments, so
 * that one shape serves several recipes. The loops are built to LoopSeconds, and the local
 * Throughout stretches their steady layers to that same length.
 */
using Korvane.Content.Effects;
using static Korvane.Content.Sounds.Foley;
using static Korvane.Content.Sounds.Score;
using static Korvane.Engine.Audio.Signal;

namespace Korvane.Content.Sounds;

internal static class BattleSounds
{
    /// <summary>
    /// The steady layers in these loops use rates that are multiples of 0.5 Hz, so each makes whole
    /// cycles in 2 s: 5.5 Hz gives 11 and 111.5 Hz gives 223. Another length or rate can leave a
    /// cycle cut at the seam.
    /// </summary>
    private const float LoopSeconds = 2;
    /// <summary>
    /// The rotor's 14 beats a second make 28 in a loop. Its saw runs at four times this rate, 56
    /// Hz, and so stays in step with the beat.
    /// </summary>
    private const float BladeHertz = 14;

    // No two shots sound quite alike.
    private const float Spread = 0.08f;

    public static void Register(SoundShelf shelf)
    {
        AddWeapons(shelf);
        AddImpacts(shelf);
        AddWarnings(shelf);
        AddAbilities(shelf);
        // Keyed by a SoundsLayout name, unlike the other battle sounds, because the layout refers
        // to it.
        shelf.Add(nameof(SoundsLayout.HelicopterTargetAcquared), 0.14f, () => Notes(Band.Blip, 0.05f, "D6 A6 -"));
        shelf.AddLoop(SoundNames.RotorLoop, 0.24f, LoopSeconds, () => Throughout(
            Noise.LowPass(650).Pulsing(BladeHertz, 0.92f, sharpness: 5).Level(4),
            Noise.BandPass(1500).Pulsing(BladeHertz, sharpness: 14).Level(0.6f),
            Saw(4 * BladeHertz).LowPass(220).Pulsing(BladeHertz, 0.8f, sharpness: 2).Level(0.6f),
            Noise.BandPass(2800, resonance: 0.8f).Level(0.06f),
            Triangle(1760).Wavering(0.5f, 0.003f).Level(0.012f)));
    }

    private static void AddWeapons(SoundShelf shelf)
    {
        // Shot scales its layers from these two numbers: 110 Hz gives noise filtered from 4950
        // down to 440 Hz and a sine that falls from 275 to 110 Hz in about 0.027 s. Spread goes in
        // as the pitchSpread argument.
        shelf.Add(SoundNames.Gun, 0.3f, () => Shot(110, 0.16f), Spread);
        shelf.Add(SoundNames.Cannon, 0.42f, () => [.. Shot(52, 0.6f), .. Clank(330, 0.1f).At(0.22f).Level(0.15f)], Spread);
        shelf.Add(SoundNames.Laser, 0.24f, () =>
        [
            Saw(2100).GlidingTo(240, 0.16f).LowPass(6000, 700, resonance: 2).Struck(0.35f).InRoom(0.2f),
            Sine(420).GlidingTo(110, 0.1f).Struck(0.2f).Level(0.6f),
        ], Spread);
        shelf.Add(SoundNames.Zap, 0.3f, () =>
        [
            Saw(120).Modulated(7.3f, 6).Wavering(31, 0.3f).HighPass(400).Struck(0.5f).Level(0.7f),
            Noise.HighPass(2500).Pulsing(53, sharpness: 3).Struck(0.45f),
        ], Spread);
        shelf.Add(SoundNames.Rocket, 0.3f, () =>
        [
            .. Thud(85, 0.15f).Level(0.6f),
            Noise.BandPass(2600, 500).Struck(1.4f, attack: 0.05f).Level(1.6f).InRoom(0.2f),
            Noise.LowPass(500).Pulsing(37, 0.5f).Struck(1.1f, attack: 0.04f).Level(3),
        ], Spread);

        // Fires 24 rounds in 2 s, one every 1/12 s. The pitch term works from left to right,
        // ((round * 7) % 5) * 4, and gives 105, 113, 121, 109, 117 Hz and then 105 again, so that
        // neighbouring rounds differ without any chance involved.
        shelf.AddLoop(SoundNames.MachineGunLoop, 0.27f, LoopSeconds, () => Enumerable.Range(0, 24)
            .SelectMany(round => Shot(105 + round * 7 % 5 * 4, 0.13f).At(round * LoopSeconds / 24)));
        // The two saws lie 1.5 Hz apart and drift through each other three times in the 2 s loop,
        // one on each side.
        shelf.AddLoop(SoundNames.BeamLoop, 0.15f, LoopSeconds, () => Throughout(
            Saw(110).LowPass(1300, resonance: 3).Panned(-0.4f),
            Saw(111.5f).LowPass(1700, resonance: 3).Panned(0.4f),
            Sine(880).Wavering(9, 0.02f).Level(0.3f),
            Noise.BandPass(4200).Pulsing(27, 0.7f).Level(0.3f)));
        // Steady noise lies under 22 crackles. Scatter gives each crackle its own slot of about
        // 0.09 s, and the chance value sets its band between 1800 and 4800 Hz.
        shelf.AddLoop(SoundNames.FireLoop, 0.2f, LoopSeconds, () =>
        [
            .. Throughout(Noise.LowPass(420).Pulsing(5.5f, 0.3f).Level(2), Noise.BandPass(1600).Pulsing(3.5f, 0.4f).Level(0.15f)),
            .. Scatter(22, LoopSeconds, pick => Noise.BandPass(1800 + 3000 * pick).Struck(0.02f).Level(0.9f)),
        ]);
    }

    private static void AddImpacts(SoundShelf shelf)
    {
        // Impacts here take twice the usual spread, 0.16.
        shelf.Add(SoundNames.Hit, 0.3f, () =>
            [.. Clank(720, 0.12f), Noise.BandPass(3000, 1400).Struck(0.1f).Level(1.4f)], 2 * Spread);
        shelf.Add(SoundNames.HullHit, 0.32f, () =>
        [
            .. Clank(410, 0.22f),
            .. Thud(95, 0.14f).Level(0.7f),
            Sine(3300).GlidingTo(1900, 0.2f).Struck(0.3f, attack: 0.01f).Level(0.1f),
        ], 2 * Spread);
        // The explosions grow by a lower pitch and a longer time: 65 Hz for 0.8 s here, then 46
        // for 1.7, 36 for 3 and 29 for 3.6. Keep that order when tuning one of them.
        shelf.Add(SoundNames.SmallExplosion, 0.36f, () => Blast(65, 0.8f), Spread);
        shelf.Add(SoundNames.Explosion, 0.5f, () => [.. Blast(46, 1.7f), .. Rubble(12, 0.9f).At(0.25f).Level(0.5f)], Spread);
        // The later layers start at 0.22 and 0.4 s, behind the first blast, and at lower levels,
        // so they sound like its aftermath.
        shelf.Add(SoundNames.BigExplosion, 0.55f, () =>
        [
            .. Blast(36, 3),
            .. Blast(55, 1.2f).At(0.22f).Level(0.6f),
            .. Clank(150, 0.9f).At(0.4f).Level(0.25f),
            .. Rubble(24, 1.6f).At(0.4f).Level(0.6f),
        ], Spread);
        shelf.Add(SoundNames.GreatExplosion, 0.58f, () =>
        [
            .. Blast(29, 3.6f),
            .. Blast(42, 1.8f).At(0.2f).Level(0.7f),
            .. Blast(34, 2.2f).At(0.55f).Level(0.5f),
            .. Rubble(30, 2.2f).At(0.6f).Level(0.5f),
        ]);
    }

    /// <summary>
    /// Both Shout calls in the cheer scatter 14 voices, and Scatter seeds its chance with that
    /// count, so they get the same pitches, times and places. They differ only in the band, 700 or
    /// 1750 Hz, and are heard as one crowd. The brass chord and the tom meet at 0.22 s, two steps
    /// of 0.11. The engine's backfires take their delays from Smokes.EngineCoughs, so a change to
    /// that list moves these shots too.
    /// </summary>
    private static void AddWarnings(SoundShelf shelf)
    {
        // Short and in the air of the battle's tune, so that it stays apart from the fanfare of the verdict.
        shelf.Add(SoundNames.Cheer, 0.5f, () =>
        [
            .. Shout(vowel: 700).Level(0.5f),
            .. Shout(vowel: 1750).Level(0.25f),
            .. Notes(Band.Brass, 0.11f, "A4 . A4+D5 - - -").Level(0.4f),
            .. Band.Tom.At(0.22f).Level(0.6f),
        ]);

        // The engine runs down between backfires.
        shelf.Add(SoundNames.EngineCough, 0.5f, () =>
        [
            Saw(104).GlidingTo(46, 1.7f).LowPass(900, 300).Pulsing(7.5f, 0.95f, sharpness: 2).Held(0.04f, 1.3f, 0.5f),
            Triangle(980).GlidingTo(260, 1.7f).Held(0.1f, 1.1f, 0.6f).Level(0.12f),
            .. Smokes.EngineCoughs.SelectMany(delay => Shot(64, 0.4f).At(delay)),
        ]);
        // Three groups of four notes with a rest between them make 14 steps, or 1.82 s. The two
        // pitches are six semitones apart.
        shelf.Add(SoundNames.Alarm, 0.12f, () => Notes(Band.Blip, 0.13f, "D6 G#5 D6 G#5 . D6 G#5 D6 G#5 . D6 G#5 D6 G#5"));
    }

    private static void AddAbilities(SoundShelf shelf)
    {
        shelf.Add(SoundNames.Shield, 0.35f, () =>
        [
            Saw(73).GlidingTo(147, 0.15f).LowPass(400, 3000, resonance: 4).Held(0.08f, 0.15f, 0.5f).Level(0.5f),
            Sine(587).Modulated(1.5f, 1.5f).Pulsing(16, 0.5f).Held(0.15f, 0.1f, 0.5f).Level(0.4f).InRoom(0.5f),
        ]);
        // The four clanks fall at 0, 0.045, 0.09 and 0.135 s. Two rests hold the bell back until
        // 0.16 s, just after the last of them.
        shelf.Add(SoundNames.Repair, 0.35f, () =>
            [.. Beat(Clank(900, 0.05f), 0.045f, "XxXx").Level(0.6f), .. Notes(Band.Bell, 0.08f, ". . D5 F5 A5 D6 -")]);
        shelf.Add(SoundNames.Freeze, 0.25f, () =>
        [
            Whoosh(3600, 700, 0.6f),
            .. Notes(Band.Bell, 0.05f, "D6 A5 F5 D5").Level(0.5f),
            .. Sparkle(0.6f),
            .. Rubble(7, 0.3f),
        ]);
        shelf.Add(SoundNames.PowerUp, 0.3f, () => [Surge(147, 587), Whoosh(600, 5000, 0.5f)]);
        shelf.Add(SoundNames.PowerDown, 0.3f, () => [Surge(440, 55), .. Thud(70, 0.3f)]);
    }

    // A crew that all shout at once: each voice swoops up to a pitch of its own.
    private static IEnumerable<Signal> Shout(float vowel) => Scatter(14, 0.2f, pick =>
        Saw(130 + 190 * pick).GlidingTo(190 + 270 * pick, 0.3f).Wavering(6, 0.012f).BandPass(vowel, vowel * 1.2f, resonance: 2.5f)
            .Held(0.07f, 0.45f, 0.4f).InRoom(0.3f));

    /// <summary>
    /// Holds each layer for LoopSeconds, so it suits only loops that are added with that length.
    /// </summary>
    private static IEnumerable<Signal> Throughout(params Signal[] layers) =>
        layers.Select(layer => layer.Throughout(LoopSeconds));

    /// <summary>
    /// The filter moves with the pitch at five times its frequency. From 147 to 587 Hz it opens
    /// from 735 to 2935 Hz, and from 440 to 55 Hz it closes from 2200 to 275 Hz, so one method
    /// serves both rise and fall.
    /// </summary>
    private static Signal Surge(float from, float to) =>
        Saw(from).GlidingTo(to, 0.45f).LowPass(from * 5, to * 5, resonance: 2).Pulsing(22, 0.4f)
            .Held(0.04f, 0.25f, 0.3f).Level(0.5f);

    // The crack, the report and the push of air.
    private static Signal[] Shot(float hertz, float seconds) =>
    [
        Noise.HighPass(2200).Struck(0.03f, attack: 0.001f).Level(0.6f),
        Noise.LowPass(hertz * 45, hertz * 4).Struck(seconds, attack: 0.001f).Distorted(4).InRoom(0.12f),
        Sine(hertz * 2.5f).GlidingTo(hertz, seconds / 6).Struck(seconds).Distorted(1.6f).Level(0.7f),
    ];

    /// <summary>
    /// Each layer takes its own share of the time. For 3 s the bright burst gets 1 s, the left
    /// rumble 3 s, the right one 3.6 s and the sine 1.5 s. The two rumbles differ in cutoff and
    /// pulse, which keeps left and right from sounding the same.
    /// </summary>
    private static Signal[] Blast(float hertz, float seconds) =>
    [
        Noise.LowPass(5000, 300).Struck(seconds / 3).Distorted(3).Level(0.7f).InRoom(0.25f),
        Noise.LowPass(1100, 90).Struck(seconds, attack: 0.01f).Distorted(9).Panned(-0.5f).Level(0.6f),
        Noise.LowPass(900, 80).Pulsing(13, 0.35f).Struck(seconds * 1.2f, attack: 0.02f).Distorted(9).Panned(0.5f).Level(0.6f),
        Sine(hertz * 2.4f).GlidingTo(hertz, 0.14f).Struck(seconds / 2).Distorted(2).Level(0.7f),
    ];
}
