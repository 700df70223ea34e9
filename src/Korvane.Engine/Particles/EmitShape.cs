namespace Korvane.Engine.Particles;

/// <summary>Where particles are born and which way they leave, in the emitter's own space.</summary>
public sealed class EmitShape
{
    private readonly Func<Vector3, (Vector3 Position, Vector3 Direction)> _place;

    private EmitShape(Func<Vector3, (Vector3, Vector3)> place) => _place = place;

    /// <summary>Outwards in every direction, from anywhere inside.</summary>
    public static EmitShape Sphere(float radius = 0) => Ball(180, radius);

    /// <summary>The upper half of a <see cref="Sphere"/>.</summary>
    public static EmitShape Dome(float radius = 0) => Ball(90, radius);

    /// <summary>Upwards from a level disc, within that many degrees of +Y.</summary>
    public static EmitShape Cone(float degrees, float radius = 0) =>
        new(dice => (Level(dice.X) * (radius * MathF.Sqrt(dice.Z)), NearUp(degrees, dice)));

    /// <summary>A <see cref="Cone"/> along +Z, as out of a barrel; a negative speed makes it an exhaust.</summary>
    public static EmitShape Jet(float degrees, float radius = 0)
    {
        var cone = Cone(degrees, radius);
        return new(dice =>
        {
            var (position, direction) = cone.Place(dice);
            return (new(position.X, position.Z, 0), new(direction.X, direction.Z, direction.Y));
        });
    }

    /// <summary>Level and outwards, from the rim of a circle.</summary>
    public static EmitShape Ring(float radius = 0) => new(dice => (Level(dice.X) * radius, Level(dice.X)));

    /// <summary>Upwards, from anywhere inside.</summary>
    public static EmitShape Box(Vector3 size) => new(dice => ((dice - new Vector3(0.5f)) * size, Vector3.Up));

    /// <summary>Turns three chance values from 0 to 1 into a start.</summary>
    internal (Vector3 Position, Vector3 Direction) Place(Vector3 dice) => _place(dice);

    private static EmitShape Ball(float degrees, float radius) => new(dice =>
    {
        var direction = NearUp(degrees, dice);
        return (direction * (radius * MathF.Cbrt(dice.Z)), direction);
    });

    private static Vector3 Level(float turn) => new(MathF.Cos(turn * MathF.Tau), 0, MathF.Sin(turn * MathF.Tau));

    private static Vector3 NearUp(float degrees, Vector3 dice)
    {
        var height = Maths.Lerp(1, MathF.Cos(degrees * Maths.DegToRad), dice.Y);
        return Level(dice.X) * MathF.Sqrt(MathF.Max(0, 1 - height * height)) + Vector3.Up * height;
    }
}
