namespace Korvane.Engine.Rendering;

/// <summary>The part of space that a view-projection matrix shows.</summary>
public readonly struct Frustum(in Matrix4x4 viewProjection)
{
    private readonly Matrix4x4 _clip = Matrix4x4.Transpose(viewProjection);

    /// <summary>False only when the box lies wholly beyond one of the six planes.</summary>
    public bool Intersects(Bounds bounds)
    {
        var (center, extents) = (new Vector4(bounds.Center, 1), new Vector4(bounds.Extents, 0));
        return Reaches(_clip.W + _clip.X) && Reaches(_clip.W - _clip.X)
            && Reaches(_clip.W + _clip.Y) && Reaches(_clip.W - _clip.Y)
            && Reaches(_clip.Z) && Reaches(_clip.W - _clip.Z);

        bool Reaches(Vector4 plane) => Vector4.Dot(plane, center) + Vector4.Dot(Vector4.Abs(plane), extents) >= 0;
    }
}
