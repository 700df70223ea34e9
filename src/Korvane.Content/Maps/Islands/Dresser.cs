namespace Korvane.Content.Maps;

/// <summary>A place that is offered for a prop.</summary>
/// <param name="Slope">The rise of the ground there in one unit.</param>
/// <param name="Beyond">See <see cref="SitePlan.Beyond"/>.</param>
/// <param name="Luck">From 0 to 1, and different at each spot.</param>
internal readonly record struct Spot(Vector3 Ground, float Slope, float Beyond, float Luck)
{
    public float Height => Ground.Y;

    /// <summary>From -1 to 1, and alike at neighbouring spots: it gathers plants into groves and rocks into reefs.</summary>
    public float Patch(float size, int seed) => ValueNoise.Smooth(Ground.XZ, size, seed);
}

/// <summary>Sets props out on an island, clear of the game's own objects, of the attacker's view and of each other.</summary>
internal sealed class Dresser(SitePlan plan, Tracks tracks, HeightField land, Func<Vector2, float> heightAt)
{
    private const float FenceLength = 3;

    private readonly MeshBatch _batch = new();
    private readonly List<(Vector2 Center, float Radius)> _reserved = [.. plan.Reserved(), .. tracks.Reserved()];
    private readonly List<(Vector2 Center, float Radius)> _taken = [];

    // Seeded, so that an island is the same on every visit.
    private readonly Random _random = new(plan.Blocks[0].Id);

    public Mesh Build() => _batch.Build();

    public float Between(float min, float max) => Maths.Lerp(min, max, _random.NextSingle());

    public Mesh AnyOf(Mesh[] kinds) => kinds[_random.Next(kinds.Length)];

    public Vector3 Ground(float x, float z) => land.Ground(new(x, z));

    public Vector3 Water(float x, float z) => new(x, land.SeaLevel, z);

    /// <summary>Sets a prop down where the island's author wants it, unchecked, and keeps a little room round it.</summary>
    public void Put(Mesh prop, Vector3 at, float yaw = 0, float scale = 1)
    {
        Add(prop, at, yaw, new(scale));
        _taken.Add((at.XZ, RadiusOf(prop) * scale + 1));
    }

    /// <summary>Adds something that was modelled in its place.</summary>
    public void Lay(Mesh mesh) => _batch.Add(mesh, Matrix4x4.Identity);

    /// <summary>The first place at the water's edge on the way from a point on land along a bearing.</summary>
    public Vector3 Shore(float x, float z, float bearing)
    {
        var place = new Vector2(x, z);
        var step = Heading(bearing) * 0.5f;
        while (heightAt(place) > land.SeaLevel + 0.2f)
            place += step;
        return Water(place.X, place.Y);
    }

    /// <summary>Offers spots about a spacing apart all over the island, and sets down one of the kinds chosen for each.</summary>
    /// <param name="elbowRoom">The share of its width that a prop needs to itself; the crowns of trees may mingle.</param>
    public void Scatter(float spacing, (float Min, float Max) scale, Func<Spot, Mesh[]?> choose, float elbowRoom = 1)
    {
        foreach (var spot in Spots(spacing))
        {
            if (choose(spot) is { } kinds)
                Fit(AnyOf(kinds), spot.Ground, Between(0, 360), Between(scale.Min, scale.Max), elbowRoom);
        }
    }

    /// <summary>Plants as many as will fit within a radius of a place.</summary>
    public void Grove(Mesh[] kinds, float x, float z, float radius)
    {
        for (var tries = 0; tries < radius * radius; tries++)
        {
            var ground = land.Ground(new Vector2(x, z) + Heading(Between(0, 360)) * radius * MathF.Sqrt(_random.NextSingle()));
            if (ground.Y > land.SeaLevel + 0.4f)
                Fit(AnyOf(kinds), ground, Between(0, 360), Between(0.7f, 1.1f), elbowRoom: 0.5f);
        }
    }

    /// <summary>Props cliffs up with crags that reach from under the sea to about the height of the ground behind them.</summary>
    public void Buttress(Mesh[] crags, float spacing, (float Min, float Max) radius, Func<Spot, bool> chosen)
    {
        foreach (var spot in Spots(spacing).Where(chosen))
        {
            var place = spot.Ground.XZ;
            var width = Between(radius.Min, radius.Max);
            var brink = heightAt(place + Uphill(place).Normalized * 2.5f);
            var top = Maths.Lerp(spot.Height, brink, Between(0.45f, 1.2f)) - 0.08f;
            if (spot.Beyond > width / 2 && top < plan.Headroom(place, width) && !Overlaps(_taken, place, 0.2f * width))
                Stack(AnyOf(crags), new(place.X, top, place.Y), width);
        }
    }

    /// <summary>A pillar of rock from under the sea up to a point.</summary>
    public void Stack(Mesh crag, Vector3 top, float radius)
    {
        Add(crag, top, Between(0, 360), new(radius, 1.2f * (top.Y - land.SeaLevel) + 0.5f, radius));
        _taken.Add((top.XZ, 0.6f * radius));
    }

    /// <summary>Sets one of each kind down on every block, by the wayside and about square to the block's slots.</summary>
    public void Furnish(params ReadOnlySpan<Mesh[]> kit)
    {
        foreach (var block in plan.Blocks)
        {
            var yaw = plan.Slots.First(slot => slot.BlockId == block.Id).Yaw;
            var wayside = _reserved.FindAll(circle => Vector2.Distance(circle.Center, block.Position.XZ) < 20);
            foreach (var kinds in kit)
                FitBeside(wayside, AnyOf(kinds), yaw + 90 * _random.Next(4) + Between(-12, 12));
        }
    }

    /// <summary>Stands a prop beside each block's track at intervals, facing it.</summary>
    public void LineTracks(Mesh prop)
    {
        foreach (var track in tracks.Through)
        {
            for (var i = 1; i < track.Length - 1; i += 4)
            {
                var yaw = Bearing(track[i + 1] - track[i]) + (i % 8 == 1 ? 90 : -90);
                var place = track[i] - Heading(yaw) * 2.5f;
                Fit(prop, land.Ground(place), yaw, 1);
            }
        }
    }

    /// <summary>Runs stretches of fence round the edge of each block's level ground.</summary>
    public void Fence(Mesh length, Func<Vector2, bool> chosen)
    {
        foreach (var block in plan.Blocks)
        {
            var posts = Enumerable.Range(0, 41).Select(i => Brink(block.Position.XZ, Heading(9 * i))).ToList();
            foreach (var (from, to) in posts.Zip(posts.Skip(1)).Where(run => chosen(run.First)))
            {
                var (middle, span) = ((from + to) / 2, Vector2.Distance(from, to));
                var isInTheWay = plan.DistanceToRoad(middle) < 9
                    || Overlaps(_reserved, middle, 0) || Overlaps(_taken, middle, 0.8f);
                if (isInTheWay || span > 1.7f * FenceLength)
                    continue;

                Add(length, land.Ground(from), Bearing(to - from), new(1, 1, span / FenceLength));
                _taken.Add((middle, span / 2));
            }
        }
    }

    private static Vector2 Heading(float bearing) => Quaternion.Euler(0, bearing, 0).Rotate(Vector3.Forward).XZ;

    private static float Bearing(Vector2 heading) => MathF.Atan2(heading.X, heading.Y) * Maths.RadToDeg;

    private static float RadiusOf(Mesh prop) => MathF.Max(prop.Bounds.Size.X, prop.Bounds.Size.Z) / 2;

    private static bool Overlaps(List<(Vector2 Center, float Radius)> circles, Vector2 place, float radius)
    {
        foreach (var (center, other) in circles)
        {
            if (Vector2.DistanceSquared(center, place) < (radius + other) * (radius + other))
                return true;
        }

        return false;
    }

    private void Add(Mesh prop, Vector3 at, float yaw, Vector3 scale) => _batch.Add(
        prop, Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * Maths.DegToRad) * Matrix4x4.CreateTranslation(at));

    private bool Fit(Mesh prop, Vector3 at, float yaw, float scale, float elbowRoom = 1)
    {
        var radius = RadiusOf(prop) * scale;
        var top = at.Y + prop.Bounds.Max.Y * scale;
        var room = radius * elbowRoom;
        if (Overlaps(_reserved, at.XZ, radius) || Overlaps(_taken, at.XZ, room) || top > plan.Headroom(at.XZ, radius))
            return false;

        Add(prop, at, yaw, new(scale));
        _taken.Add((at.XZ, room));
        return true;
    }

    private void FitBeside(List<(Vector2 Center, float Radius)> neighbours, Mesh prop, float yaw)
    {
        for (var tries = 0; tries < 60; tries++)
        {
            var (center, radius) = neighbours[_random.Next(neighbours.Count)];
            var place = center + Heading(Between(0, 360)) * (radius + RadiusOf(prop) + 0.2f);
            if (plan.Beyond(place) < -RadiusOf(prop) && Fit(prop, land.Ground(place), yaw, scale: 1))
                return;
        }
    }

    private IEnumerable<Spot> Spots(float spacing)
    {
        for (var z = land.Area.Min.Y + spacing; z < land.Area.Max.Y - spacing; z += spacing)
        {
            for (var x = land.Area.Min.X + spacing; x < land.Area.Max.X - spacing; x += spacing)
            {
                var place = new Vector2(x + Between(-0.45f, 0.45f) * spacing, z + Between(-0.45f, 0.45f) * spacing);
                var ground = land.Ground(place);
                if (ground.Y > land.SeaLevel - 1.5f)
                    yield return new(ground, Uphill(place).Length(), plan.Beyond(place), _random.NextSingle());
            }
        }
    }

    private Vector2 Uphill(Vector2 place) => new Vector2(
        land.Ground(place + Vector2.UnitX).Y - land.Ground(place - Vector2.UnitX).Y,
        land.Ground(place + Vector2.UnitY).Y - land.Ground(place - Vector2.UnitY).Y) / 2;

    private Vector2 Brink(Vector2 center, Vector2 heading)
    {
        var reach = 15f;
        while (reach < 26 && plan.Beyond(center + heading * reach) < -0.8f)
            reach += 0.25f;
        return center + heading * reach;
    }
}
