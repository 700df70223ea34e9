/*
 * Walks through the towers that a level has unlocked, one per tap on OK. ShowTower displays a
 * tower and takes it off the list, so the list holds just those still to come. The window closes
 * on the tap that finds it empty.
 */
using Korvane.Meta.Windows.Towers;

namespace Korvane.Meta.Windows.LevelUp;

public sealed class UnlockedNewTowerLayout : Behaviour
{
    public required Button OkButton { get; init; }

    /// <summary>Takes the tower's name.</summary>
    public required Label HelicopterName { get; init; }

    public required TargetImage TowerImage { get; init; }
}

/// <summary>Presents types of tower one after the other. Its argument is their list, which it empties as it goes.</summary>
public sealed class UnlockedNewTowerWindow : BoundWindow<UnlockedNewTowerLayout>
{
    private readonly RenderObjectLayout? _renderObject = RenderObjectLayout.OfCurrentScene;
    /// <summary>
    /// An argument that is missing its list type becomes an empty list; the window then opens
    /// without a tower and the first OK closes it.
    /// </summary>
    private List<TowerParameters> _towers = [];

    protected override (Button, Action)[] Bindings => [(Layout.OkButton, OnOkClick)];

    protected override bool HidesHud => false;

    protected override string GetPrefabPath() => ResourcesList.UiUnlockedNewTowerWindow;

    protected override void OnInit(SceneObject template, object?[] args) => _towers = args[0] as List<TowerParameters> ?? [];

    protected override void OnShow()
    {
        base.OnShow();
        _renderObject?.Init();
        if (_towers is [var first, ..])
            ShowTower(first);
    }

    protected override void OnHide()
    {
        base.OnHide();
        _renderObject?.Clear();
    }

    private void ShowTower(TowerParameters tower)
    {
        // The image is switched on only if the stage exists and reports that it shows the model.
        if (_renderObject?.ShowTowerModel(this, tower.VisualParameters?.VisualKey) == true)
            Layout.TowerImage.Owner.Active = true;
        Layout.HelicopterName.Text = tower.VisualParameters?.Name ?? "";
        _towers.Remove(tower);
    }

    /// <summary>
    /// With towers A and B, OnShow presents A and leaves B, the first OK presents B and leaves
    /// none, and the second OK closes.
    /// </summary>
    private void OnOkClick()
    {
        if (_towers is [var next, ..])
            ShowTower(next);
        else
            Close();
    }
}
