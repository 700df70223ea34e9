/*
 * Adds the base's effects and its sea ambience to a shelf. Register pairs each name with a recipe,
 * a lambda that layers Foley noises, Score patterns and plain signals. Most names come from nameof
 * on SoundsLayout and must match what GameSounds.CreateLayout fills in. Dig, Finished, Breaker and
 * Gull hold layers that are used more than once, shifted by At to their place in time.
 */
using static Korvane.Content.Sounds.Foley;
using static Korvane.Content.Sounds.Score;
using static Korvane.Engine.Audio.Signal;

namespace Korvane.Content.Sounds;

/// <summary>Building work, the things on the island and the sea round it.</summary>
internal static class BaseSounds
{
    /// <summary>
    /// Sets both the loop's length and that of the two noise beds in Sea. Breakers and gulls start
    /// at fixed times, the last at 11.6 s, so a shorter loop needs those moved as well.
    /// </summary>
    private const float SeaSeconds = 18;

    public static void Register(SoundShelf shelf)
    {
        shelf.Add(nameof(SoundsLayout.BuildingClick), 0.38f, () =>
            [.. Tap(330), .. Thud(110, 0.14f).Level(0.6f)], pitchSpread: 0.04f);
        shelf.Add(nameof(SoundsLayout.TowerClick), 0.34f, () => [.. Clank(470, 0.14f), Servo(190, 260, 0.1f).At(0.03f)]);
        shelf.Add(nameof(SoundsLayout.GeneratorCollect), 0.4f, () =>
            [Sine(280).GlidingTo(820, 0.07f).Struck(0.16f), .. Notes(Coin, 0.06f, ". G6 B6 D7 -").Level(0.5f)]);

        shelf.Add(nameof(SoundsLayout.StartSlotUnlocking), 0.42f, () =>
            [.. Dig(), .. Dig().At(0.24f), .. Rubble(6, 0.4f).At(0.3f)]);
        shelf.Add(nameof(SoundsLayout.FinishSlotUnlocking), 0.45f, () => Finished(90, "D5 G5 -"));
        shelf.Add(nameof(SoundsLayout.StartBlockUnlocking), 0.48f, () =>
        [
            Saw(42).GlidingTo(68, 0.6f).LowPass(420).Pulsing(21, 0.6f).Held(0.08f, 0.55f, 0.35f),
            .. Dig().At(0.35f),
            .. Rubble(10, 0.6f).At(0.4f),
        ]);
        shelf.Add(nameof(SoundsLayout.FinishBlockUnlocking), 0.48f, () =>
            [Whoosh(300, 3000, 0.9f).Level(0.6f), .. Finished(55, "G4 D5 G5 B5 D6+G6 - - - -"), .. Sparkle(0.8f).At(0.4f)]);
        // The beat puts thuds at 0, 0.12, 0.24 and 0.36 s at half level, then a full one at 0.48
        // s.
        shelf.Add(nameof(SoundsLayout.NewRoad), 0.36f, () =>
            [Noise.LowPass(500, 900).Held(0.1f, 0.4f, 0.3f), .. Beat(Thud(95, 0.12f), 0.12f, "xxxxX"), .. Rubble(9, 0.6f)]);

        shelf.Add(nameof(SoundsLayout.StartTowerConstruction), 0.42f, () =>
        [
            .. Beat([.. Clank(640), .. Thud(130, 0.08f)], 0.09f, "X.x.X"),
            Servo(260, 420, 0.25f).At(0.5f),
        ]);
        shelf.Add(nameof(SoundsLayout.FinishTowerConstruction), 0.5f, () => [.. Clank(350), .. Finished(70, "G5 B5 D6 - -")]);
        // The landing waits until 0.33 s because Servo passes 0.03 and then its own 0.3 s to Held,
        // so thud and clank meet the end of the travel.
        shelf.Add(nameof(SoundsLayout.TowerMoveToStash), 0.42f, () =>
            [Servo(300, 130, 0.3f), .. Thud(75, 0.25f).At(0.33f), .. Clank(280).At(0.33f).Level(0.6f)]);

        shelf.AddLoop(SoundNames.Sea, 0.18f, SeaSeconds, Sea, SoundGroup.Ambience);
    }

    private static Signal[] Dig() => [Noise.BandPass(2200, 700).Struck(0.22f, attack: 0.015f), .. Thud(100, 0.12f).Level(0.6f)];

    /// <summary>
    /// The chime starts 0.1 s late to let the thud speak first. With "D5 G5 -", D5 falls at 0.1 s
    /// and G5 at 0.185 s, held for two steps.
    /// </summary>
    private static IEnumerable<Signal> Finished(float weightHertz, string chime) =>
        [.. Thud(weightHertz, 0.35f), .. Notes(Band.Bell, 0.085f, chime).At(0.1f).Level(0.55f)];

    private static IEnumerable<Signal> Sea() =>
    [
        Noise.LowPass(320).Throughout(SeaSeconds).Panned(-0.8f),
        Noise.LowPass(380).Throughout(SeaSeconds).Panned(0.8f),
        .. Breaker(2.2f).Panned(-0.4f),
        .. Breaker(1.8f).At(6.4f).Panned(0.45f).Level(0.75f),
        .. Breaker(2.5f).At(11.6f).Level(0.9f),
        .. Gull(1500).At(5.4f).Panned(0.7f),
        .. Gull(1720).At(11.6f).Panned(-0.6f).Level(0.6f),
    ];

    // The swell, and then the foam running back.
    private static Signal[] Breaker(float rise) =>
    [
        Noise.LowPass(450, 2400).Held(rise, 0, 1.2f),
        Noise.BandPass(3200, 1100, resonance: 0.6f).Held(0.7f, 0, 3.8f).At(rise - 0.3f).Level(0.55f),
    ];

    private static IEnumerable<Signal> Gull(float hertz)
    {
        var cry = Triangle(hertz).GlidingTo(hertz * 0.72f, 0.25f).Wavering(38, 0.02f).Held(0.04f, 0.06f, 0.15f);
        // Cries start every 0.33 s, the third at half level. One cry takes 0.04 + 0.06 + 0.15 =
        // 0.25 s, which leaves a short gap before the next.
        return Beat([cry.InRoom(0.8f).Level(0.17f)], 0.33f, "XXx");
    }
}
