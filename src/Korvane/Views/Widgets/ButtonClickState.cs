namespace Korvane.Views;

/// <summary>Lets code poll the button on its object.</summary>
public sealed class ButtonClickState : Behaviour
{
    /// <summary>True from a click to the end of that frame.</summary>
    public bool IsClick { get; private set; }

    protected override void OnEnabled() => Owner.Get<Button>().Clicked += OnClick;

    protected override void OnDisabled()
    {
        Owner.Get<Button>().Clicked -= OnClick;
        IsClick = false;
    }

    protected override void OnLateUpdate(float dt) => IsClick = false;

    private void OnClick() => IsClick = true;
}
