/*
 * Shows the model and name of a helicopter that the player owns. OnInit finds it among the user's
 * helicopters, OnShow puts its model on the scene's render stage with the unlock animation, and
 * OnHide clears that stage. A scene without a stage still gets the name and the button.
 */
namespace Korvane.Meta.Windows.LevelUp;

public sealed class UnlockedNewHelicopterLayout : Behaviour
{
    public required Button OkButton { get; init; }
    public required Label HelicopterName { get; init; }
    public required TargetImage HelicopterImage { get; init; }
}

/// <summary>Presents a helicopter that the player has just got. Its argument is the helicopter's id.</summary>
public class UnlockedNewHelicopterWindow : BoundWindow<UnlockedNewHelicopterLayout>
{
    private static readonly int HelicopterUnlockedAnimation = Animator.Hash("hangar_unlock");

    /// <summary>
    /// Belongs to the scene and is shared with other windows, which is why it is prepared on each
    /// show and cleared on each hide.
    /// </summary>
    private readonly RenderObjectLayout? _renderObject = RenderObjectLayout.OfCurrentScene;
    private UserHelicopter? _helicopter;

    protected override (Button, Action)[] Bindings => [(Layout.OkButton, OnOkClick)];

    protected override bool HidesHud => false;

    /// <summary>
    /// Throws when read before OnInit has set the field, instead of letting a null travel on into
    /// OnShow.
    /// </summary>
    private UserHelicopter Helicopter =>
        _helicopter ?? throw new InvalidOperationException("The window was given no helicopter.");

    protected override string GetPrefabPath() => ResourcesList.UiUnlockedNewHelicopterWindow;

    protected override void OnInit(SceneObject template, object?[] args) =>
        _helicopter = PlayerStateService.Instance.UserHelicoptersService.Helicopters[args[0] as string ?? ""];

    protected override void OnShow()
    {
        // Missing visual parameters give an empty name and a null model key.
        var visual = Helicopter.GetStaticData().VisualParameters;
        _renderObject?.Init();
        _renderObject?.ShowHelicopterModel(this, visual?.VisualKey, HelicopterUnlockedAnimation);
        Layout.HelicopterImage.Owner.Active = true;
        Layout.HelicopterName.Text = visual?.Name ?? "";
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _renderObject?.Clear();
    }

    protected virtual void OnOkClick() => Close();
}
