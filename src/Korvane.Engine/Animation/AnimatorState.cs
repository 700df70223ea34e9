namespace Korvane.Engine.Animation;

/// <summary>A state of an <see cref="Animator"/>: one clip, or several laid out along a float parameter.</summary>
internal sealed class AnimatorState(string name, int parameter, (float At, Clip Clip)[] clips)
{
    public string Name => name;

    public int Hash { get; } = Animator.Hash(name);

    public int FullHash { get; } = Animator.FullHash(name);

    public int Parameter => parameter;

    /// <summary>The clip that gives the state its length and its cues; blended clips are stretched to match it.</summary>
    public Clip Lead => clips[0].Clip;

    public IEnumerable<Clip> Clips => clips.Select(entry => entry.Clip);

    /// <summary>Whether the pose can still change once the state has run for that long.</summary>
    public bool MovesAfter(double seconds) => Lead.Loops || clips.Length > 1 || seconds <= Lead.Length;

    public void Pose(Poser poser, double seconds, float blend)
    {
        var time = Lead.TimeAfter(seconds);
        if (clips.Length == 1)
        {
            poser.Add(Lead, time);
            return;
        }

        var upper = 1;
        while (upper < clips.Length - 1 && clips[upper].At < blend)
            upper++;

        var (low, high) = (clips[upper - 1], clips[upper]);
        var progress = Lead.Length > 0 ? time / Lead.Length : 0;
        var weight = Maths.InverseLerp(low.At, high.At, blend);
        poser.Add(low.Clip, progress * low.Clip.Length, 1 - weight);
        poser.Add(high.Clip, progress * high.Clip.Length, weight);
    }
}
