namespace Korvane.Content.Interface;

/// <summary>Slips of coloured paper that burst from the element's pivot and flutter down.</summary>
public sealed class Confetti : Graphic
{
    private const float Drag = 3.2f;

    private static readonly Color[] Colors =
        [Palette.Coins, Palette.Attack, Palette.Select, Palette.Go, Palette.Text, Palette.Coins];

    private readonly Slip[] _slips;
    private readonly float _lifetime;
    private float _age = float.PositiveInfinity;

    /// <param name="reach">How far the fastest slips fly sideways and upwards before they only fall.</param>
    public Confetti(int count, Vector2 reach, float lifetime)
    {
        // A source of its own, so that decoration does not change how a seeded game goes.
        var random = new Random(count);
        TakesPointer = false;
        _lifetime = lifetime;
        _slips = [.. Enumerable.Range(0, count).Select(index =>
        {
            var (sin, cos) = MathF.SinCos(Between(0, MathF.Tau));
            var flight = new Vector2(cos, sin + 0.25f) * reach * MathF.Sqrt(Between(0.08f, 1));
            var color = Colors[index % Colors.Length];
            return new Slip(flight, Between(70, 170), Between(3, 9), Between(11, 20), Between(0.6f, 1), color);
        })];

        float Between(float least, float most) => Maths.Lerp(least, most, random.NextSingle());
    }

    public void Burst() => _age = 0;

    protected override void OnUpdate(float dt) => _age += dt;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _age = float.PositiveInfinity;
    }

    protected override void Fill(GraphicMesh mesh)
    {
        var flown = 1 - MathF.Exp(-Drag * _age);
        foreach (var slip in _slips)
        {
            var left = slip.Life * _lifetime - _age;
            if (left <= 0)
                continue;

            var turn = slip.Spin * (_age + slip.Size);
            var place = slip.Flight * flown + new Vector2(24 * MathF.Sin(turn / 3), -slip.Fall * _age) * flown;
            var pose = Matrix3x2.CreateScale(1, MathF.Cos(turn)) * Matrix3x2.CreateRotation(turn / 2)
                * Matrix3x2.CreateTranslation(place);
            var half = new Vector2(slip.Size, slip.Size * 0.6f) * 0.65f;
            mesh.AddQuad(Rect.Between(-half, half), slip.Color.WithAlpha(MathF.Min(1, left * 2)));
            foreach (ref var corner in mesh.Span[^6..])
                corner.Position = Vector2.Transform(corner.Position, pose);
        }
    }

    /// <param name="Life">The share of the burst's lifetime for which it lasts.</param>
    private readonly record struct Slip(Vector2 Flight, float Fall, float Spin, float Size, float Life, Color Color);
}
