namespace Korvane.Views;

public sealed class WarningLayout : Behaviour
{
    public required Button CloseButton { get; init; }
    public required Label WarningText { get; init; }

    /// <summary>Has the states "Show" and "Hide".</summary>
    public required Animator Animator { get; init; }
}

/// <summary>A one-line notice that closes by itself. Its argument is the localised message.</summary>
public sealed class WarningWindow : BoundWindow<WarningLayout>
{
    private const float HideDelay = 3;
    private const string ShowKey = "Show";
    private const string HideKey = "Hide";

    private float _delay;
    private bool _hiding;
    private float _hideTime;
    private float _hideTimeLeft;

    public override bool IsModal => false;

    protected override (Button, Action)[] Bindings => [(Layout.CloseButton, OnBackClick)];

    protected override bool HidesHud => false;

    public static void Tell(string key) => TellText(LocalizationService.StringWithKey(key));

    public static void TellText(string message) =>
        WindowsService.Instance.ShowWindow<WarningWindow>(WindowShowType.Default, message);

    public void Show(bool show)
    {
        if (show)
        {
            Layout.Animator.Play(ShowKey);
        }
        else if (!_hiding)
        {
            Layout.Animator.Play(HideKey);
            _hiding = true;
            _hideTimeLeft = _hideTime;
        }
    }

    protected override string GetPrefabPath() => ResourcesList.UiWarningWindow;

    protected override void OnInit(SceneObject template, object?[] args)
    {
        if (args is [string message, ..])
            Layout.WarningText.Text = message;
        _hideTime = Layout.Animator.ClipLength(HideKey);
    }

    protected override void OnShow()
    {
        base.OnShow();
        Show(true);
        _delay = HideDelay;
    }

    protected override void OnUpdate(float dt)
    {
        if (_delay <= 0)
            Show(false);
        else
            _delay -= dt;

        if (!_hiding)
            return;

        if (_hideTimeLeft > 0)
        {
            _hideTimeLeft -= dt;
            return;
        }

        _hiding = false;
        Close();
    }

    private void OnBackClick() => Show(false);
}
