namespace Korvane.Effects;

/// <summary>Gives a model's clips the names by which the game plays them.</summary>
public sealed class AnimationLayout : Behaviour
{
    public ClipPlayer? Animation { get; init; }
    public IReadOnlyList<string> States { get; init; } = [];

    /// <summary>One for each of <see cref="States"/>.</summary>
    public IReadOnlyList<Clip> Clips { get; init; } = [];

    protected override void OnCreated()
    {
        for (var i = 0; i < States.Count; i++)
            Animation?.AddClip(Clips[i], States[i]);
    }
}
