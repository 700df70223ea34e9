namespace Korvane.Meta.Views;

/// <summary>How a model of the base comes and goes before the player's eyes. Its owner completes that before it lets go.</summary>
internal static class ModelMoves
{
    private const float GrowSeconds = 0.4f;
    private const float SinkSeconds = 0.25f;

    private static readonly Vector3 Flattened = new(1, 0.1f, 1);

    public static Tween Grow(this SceneObject model)
    {
        model.LocalScale = Flattened;
        return model.TweenScale(Vector3.One, GrowSeconds).Eased(Ease.OutBack);
    }

    public static Tween Sink(this SceneObject model) => model.TweenScale(Flattened, SinkSeconds).Eased(Ease.InQuad);
}
