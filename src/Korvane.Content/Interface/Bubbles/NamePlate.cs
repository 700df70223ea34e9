namespace Korvane.Content.Interface;

/// <summary>A name in a <see cref="NameLayer"/>. The game fades it in and out; this only holds it back, and scales it.</summary>
internal sealed class NamePlate(UiGroup look, AnimateAlphaLayout fade) : UiBehaviour
{
    private const float FadeSeconds = 0.15f;

    /// <summary>A name that has given way comes back only with room to spare, or it would flicker.</summary>
    private const float SpareRoom = 10;

    /// <summary>By the distance from the camera. The farthest names are as small as a text may be.</summary>
    private static readonly Curve Scale = Curve.Linear((45, 1.25f), (90, 1), (150, 0.96f));

    private NameLayer? _layer;
    private bool _hasRoom = true;
    private float _share;

    public bool IsCalledFor => fade.IsShown;

    // One that has given way counts as a little farther, so that two at the same distance do not take turns.
    public float Distance => Element.Position.Z + (HasGivenWay ? 1 : 0);

    /// <summary>What it needs of the screen, in pixels.</summary>
    public Rect Room => Element.ToScreen(new Insets(HasGivenWay ? SpareRoom : 0).Grow(Element.Rect));

    /// <summary>The child of the layer that it is a part of.</summary>
    public SceneObject Bubble { get; private set; } = null!;

    // Before the names fade in, all stand on an equal footing again.
    private bool HasGivenWay => !_hasRoom && look.Alpha > 0;

    public void Update(bool hasRoom, float dt)
    {
        _hasRoom = hasRoom;
        _share = Maths.Clamp01(_share + (hasRoom ? dt : -dt) / FadeSeconds);
        look.Alpha = MathF.Min(look.Alpha, _share);
        Element.LocalScale = new(Scale.Evaluate(Element.Position.Z));
    }

    protected override void OnEnabled()
    {
        _layer = Owner.FindInParents<NameLayer>();
        _layer?.Add(this);
        Bubble = Owner;
        while (Bubble.Parent is { } parent && parent != _layer?.Owner)
            Bubble = parent;
    }

    protected override void OnDisabled() => _layer?.Remove(this);
}
