/*
 * Runs the timed presentation of the base being put up. CheckToConstruct starts it or clears it,
 * and MetaView.Update then calls UpdateConstruct while _isConstruct is set, until the time runs
 * out. SetConstruct switches the buildings, their health bars and the timer container together. It
 * needs the HUD and the object views, so Init must have run first.
 */
namespace Korvane.Meta.Views;

// The presentation in which the base's buildings are put up before the player's eyes.
public partial class MetaView
{
    private bool _isConstruct;
    private float _constructTime;

    private static float ConstructDelay => GameApplication.Instance.GameSettings.MetaVisualSettings.ConstructDelay;

    /// <summary>Plays the presentation if this is the first base since the program started.</summary>
    public virtual void CheckToConstruct()
    {
        if (GameApplication.Instance.FirstMetaEnter)
            ShowConstructBase();
        else
            HideConstructBase();
        GameApplication.Instance.FirstMetaEnter = false;
    }

    private void ShowConstructBase()
    {
        MetaHud.ShowConstructBase();
        SetConstruct(true);
        CameraView.SetShake();
    }

    private void HideConstructBase()
    {
        MetaHud.HideConstructBase();
        SetConstruct(false);
    }

    private void SetConstruct(bool construct)
    {
        _isConstruct = construct;
        _constructTime = construct ? ConstructDelay : 0;
        GetHudLayout().TimingContainer.Active = !construct;
        foreach (var building in BuildingViews.Values)
            building.Layout?.SetConstruct(construct);
        foreach (var bar in BuildingHealthBarViews.Values)
            bar.Visible(construct);
    }

    private void UpdateConstruct(float dt)
    {
        if (_constructTime > 0)
            _constructTime -= dt;
        else
            HideConstructBase();

        // The bars fill as the time runs down: with a delay of 4 and 1 left they get 1 - 1/4 =
        // 0.75.
        foreach (var bar in BuildingHealthBarViews.Values)
            bar.SetValue(1 - _constructTime / ConstructDelay);
    }
}
