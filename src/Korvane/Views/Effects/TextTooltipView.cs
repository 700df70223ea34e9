/*
 * Pins a text to a world point by projecting that point through the main camera at every Update,
 * and reports once when its time has run out. Init has to come first, as it takes the layout. The
 * view does not release itself; that is left to Cleanup.
 */
namespace Korvane.Views;

public sealed class TextTooltipLayout : Behaviour
{
    public required Label Text { get; init; }
}

/// <summary>A text that follows a point of the world for a moment.</summary>
public sealed class TextTooltipView(SceneObject parent, Vector3 position, string text) : UiEffectView
{
    /// <summary>In seconds.</summary>
    public const float Duration = 2;

    private float _timeLeft = Duration;
    private bool _completed;

    public TextTooltipLayout? Layout { get; private set; }

    public Action<TextTooltipView>? OnComplete { get; set; }

    public override void Init()
    {
        Layout = TakeLayout<TextTooltipLayout>(parent);
        Layout.Text.Text = text;
        UpdatePosition();
    }

    public override void Update(float dt)
    {
        // Comes before the check for completion, so the text keeps following its point until
        // Cleanup even when its time is over.
        UpdatePosition();
        if (_completed)
            return;

        _timeLeft -= dt;
        // Stored before the handler is called, so OnComplete fires once: with 0.01 left, a dt of
        // 0.02 gives -0.01 and completes, and later updates return above.
        _completed = _timeLeft <= 0;
        if (_completed)
            OnComplete?.Invoke(this);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        Layout = null;
    }

    public override SceneObject? GetTransform() => Layout?.Owner;

    protected override string GetPrefabPath() => ResourcesList.UiTextTooltipPrefab;

    private void UpdatePosition()
    {
        if (Layout.Exists() && Camera.Main is { } camera)
            Layout.Owner.Position = camera.WorldToScreen(position);
    }
}
