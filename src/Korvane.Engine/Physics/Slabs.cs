namespace Korvane.Engine.Physics;

internal static class Slabs
{
    /// <summary>Where a line enters and leaves a box, and across which axis it enters. It misses if it leaves first.</summary>
    public static (float Entry, float Exit, int Axis) Cross(Bounds box, Vector3 origin, Vector3 direction)
    {
        var (entry, exit, entryAxis) = (float.NegativeInfinity, float.PositiveInfinity, 0);
        var (min, max) = (box.Min - origin, box.Max - origin);
        for (var axis = 0; axis < 3; axis++)
        {
            if (direction[axis] == 0)
            {
                if (min[axis] > 0 || max[axis] < 0)
                    return (1, 0, axis);
                continue;
            }

            var (a, b) = (min[axis] / direction[axis], max[axis] / direction[axis]);
            if (MathF.Min(a, b) > entry)
                (entry, entryAxis) = (MathF.Min(a, b), axis);
            exit = MathF.Min(exit, MathF.Max(a, b));
        }

        return (entry, exit, entryAxis);
    }
}
