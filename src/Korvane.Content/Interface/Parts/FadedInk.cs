namespace Korvane.Content.Interface;

/// <summary>Gives a label its outline only while it is faded.</summary>
internal sealed class FadedInk(Label label) : Behaviour
{
    private const float Hairline = 0.4f;

    protected override void OnLateUpdate(float dt) => label.OutlineWidth = label.Color.A < 1 ? Hairline : 0;
}
