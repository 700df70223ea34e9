namespace Korvane.Content.Models;

/// <summary>How every helicopter moves about the place that the battle or a window gives it.</summary>
internal static class Manoeuvres
{
    private const string Idle = "Idle";
    private const string Cruise = "Cruise";
    private const string Hangar = "Hangar";
    private const string Unveil = "Unveil";
    private const string Showcase = "Showcase";
    private const string Enter = "Enter";
    private const string Escape = "Escape";
    private const string Win = "Win";

    private const float EnterSeconds = 1.6f;
    private const float EscapeSeconds = 2;

    // The battle's closing shot does the flying; the helicopter only has to stay until that has lost sight of it.
    private const float WinSeconds = 3.8f;

    /// <summary>Degrees by which the nose dips at full acceleration.</summary>
    private const float NoseDip = 13;

    public static IReadOnlyList<HelicopterAnimationSettings> Animations { get; } =
    [
        new(Enter, HelicopterAnimationTypes.Enter, EnterSeconds),
        new(Escape, HelicopterAnimationTypes.Escape, EscapeSeconds),
        new(Win, HelicopterAnimationTypes.Win, WinSeconds),
    ];

    /// <summary>Hangs the body in one joint for each thing that moves it. The engine is heard only in battle.</summary>
    public static SceneObject Rig(SceneObject body, SceneObject engine, out Animator animator)
    {
        var pitch = new SceneObject("Pitch").Holding(body);
        var bank = new SceneObject("Bank").Holding(pitch);
        var yaw = new SceneObject("Yaw").Holding(bank);
        var path = new SceneObject("Path").Holding(yaw);

        animator = new Animator(
                new Clip(Idle),
                Swaying(Hangar, path),
                Unveiling(path),
                Swaying(Showcase, path),
                Entering(path).Active(engine, (0, true)),
                new Clip(Cruise).Active(engine, (0, true)),
                Escaping(path).Active(engine, (0, true), (EscapeSeconds - 0.6f, false)))
            .OnTrigger(Enter, Enter).After(Enter, Cruise)
            .OnTrigger(Escape, Escape, fade: 0.2f)
            .OnBool("hangar", true, Hangar, from: Idle).OnBool("hangar", false, Idle, from: Hangar)
            .OnBool("hangar_unlock", true, Unveil, from: Idle).After(Unveil, Showcase)
            .Drive("speed", speed => pitch.LocalEulerAngles = new(speed * NoseDip, 0, 0))
            .Drive("turn_angle", degrees => bank.LocalEulerAngles = new(0, 0, -degrees))
            .Drive("Y_roll", degrees => yaw.LocalEulerAngles = new(0, degrees, 0));
        return path;
    }

    /// <summary>The bobbing that never stops, and the flashes of the warning light.</summary>
    public static Clip Hover(SceneObject body, SceneObject beacon) => new Clip { Loops = true }
        .MoveY(body, (0, -0.07f), (1.6f, 0.07f), (3.2f, -0.07f))
        .TurnZ(body, (0, 0.9f), (0.9f, -0.5f), (1.5f, 0.2f), (2.2f, -1), (3.2f, 0.9f))
        .Active(beacon, (0, false), (0.5f, true), (0.65f, false), (2.1f, true), (2.25f, false));

    private static Clip Swaying(string state, SceneObject path) => new Clip(state) { Loops = true }
        .Turn(path, (0, Vector3.Zero), (4, new(2.5f, 5, -1.5f)), (8, Vector3.Zero));

    /// <summary>A helicopter that the player has just got swings round into view.</summary>
    private static Clip Unveiling(SceneObject path) => new Clip(Unveil)
        .Scale(path, (0, 0.55f), (0.9f, 1))
        .Turn(path, (0, new(10, -130, 14)), (1, new(-4, 8, -5)), (1.6f, Vector3.Zero));

    private static Clip Entering(SceneObject path) => new Clip(Enter)
        .Move(
            path,
            (0, new(-7, 4, -24)), (0.45f, new(-4, 1.5f, -9)), (1.1f, new(0.3f, -0.3f, 0.8f)), (EnterSeconds, Vector3.Zero))
        .Turn(path, (0, new(16, 16, -20)), (0.6f, new(4, 12, -8)), (1.1f, new(-14, -3, 9)), (EnterSeconds, Vector3.Zero));

    /// <summary>
    /// With its hull gone, it staggers at each backfire of the engine, and then drags itself home past the camera.
    /// </summary>
    private static Clip Escaping(SceneObject path) => new Clip(Escape)
        .Move(
            path,
            (0, Vector3.Zero), (0.14f, new(0.5f, -0.6f, -0.9f)), (0.42f, new(-0.3f, -1.5f, 0.4f)),
            (0.56f, new(0.6f, -1.7f, 0.2f)), (0.8f, new(1.2f, -2.5f, 0.8f)), (0.95f, new(2.4f, -2.3f, 0.6f)),
            (1.2f, new(4.5f, -1, 1)), (1.6f, new(11, 3, 1)), (EscapeSeconds, new(24, 9, -4)))
        .Turn(
            path,
            (0, Vector3.Zero), (0.14f, new(-12, -10, 22)), (0.42f, new(9, 8, -12)), (0.56f, new(-6, 4, 18)),
            (0.8f, new(10, 22, -16)), (0.95f, new(-4, 34, 14)), (1.2f, new(14, 58, -30)), (1.45f, new(-3, 80, 8)),
            (1.7f, new(16, 98, -28)), (EscapeSeconds, new(6, 115, 4)));
}
