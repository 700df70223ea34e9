using Korvane.Engine.Animation;

namespace Korvane.Engine.Video;

/// <summary>A film, which is a small scene filmed as it plays.</summary>
/// <param name="build">Builds the scene, with one camera in it, and keys its action into the clip that it is given.</param>
public sealed class VideoClip(float length, Func<Clip, SceneObject> build)
{
    /// <summary>In seconds.</summary>
    public float Length => length;

    internal SceneObject Build(Clip action) => build(action);
}
