/*
 * Translates a window or view into an action name and returns the camera settings on the model
 * that carry that name. RenderObjectLayout.ShowModel passes the result on to SetCameraSettings,
 * which ignores null, so a model without suitable settings leaves the camera as it was.
 * SetRenderCameraAction goes the other way and writes the name into a settings object.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.Leagues;
using Korvane.Meta.Windows.LevelUp;
using Korvane.Meta.Windows.Offers;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Rewards;
using Korvane.Meta.Windows.Tasks;
using Korvane.Meta.Windows.Towers;
using Korvane.Play.Windows;

namespace Korvane.Views;

/// <summary>Picks, from the camera settings that a model carries, those meant for a window.</summary>
public static class RenderTargetObjectHelper
{
    /// <summary>For a model given by any layout on its root.</summary>
    public static CameraSettingsLayout? GetRenderCameraSettingsForWindow(this Behaviour? model, WindowView? window) =>
        GetRenderCameraSettingsForWindow(model?.Owner, window);

    /// <summary>
    /// A window with no action of its own gives null, and so does a null model.
    /// </summary>
    public static CameraSettingsLayout? GetRenderCameraSettingsForWindow(this SceneObject? model, WindowView? window) =>
        FindSettings(model, ActionOf(window));

    /// <inheritdoc cref="GetRenderCameraSettingsForWindow(Behaviour?, WindowView?)"/>
    public static CameraSettingsLayout? GetRenderCameraSettingsForView(this Behaviour? model, object? view) =>
        GetRenderCameraSettingsForView(model?.Owner, view);

    /// <summary>
    /// Reward views are the only ones with settings; another view looks for a null action, which no
    /// declared non-null Action equals.
    /// </summary>
    public static CameraSettingsLayout? GetRenderCameraSettingsForView(this SceneObject? model, object? view) =>
        FindSettings(model, view is RewardView ? PreviewActions.Rewards : null);

    /// <summary>Files settings under a window's kind. What is set up in a results window is meant for its reward view.</summary>
    public static void SetRenderCameraAction(CameraSettingsLayout setting, WindowView? window) => setting.Action = window switch
    {
        ResultsBaseWindow => PreviewActions.Rewards,
        _ => ActionOf(window) ?? setting.Action,
    };

    /// <summary>
    /// Several windows may share one name, as the three before a battle do. A lookup for a
    /// ResultsWindow asks for Results, while SetRenderCameraAction files a ResultsBaseWindow under
    /// Rewards, where the lookup for a RewardView finds it.
    /// </summary>
    private static string? ActionOf(WindowView? window) => window switch
    {
        HangarWindow => PreviewActions.Hangar,
        UnlockedNewHelicopterWindow => PreviewActions.UnlockedNewHelicopter,
        PreBattleLeagueWindow or PreBattleWindow or SwitchHelicopterWindow => PreviewActions.Prebattle,
        BonusCaseWindow => PreviewActions.BonusCase,
        TasksWindow => PreviewActions.Tasks,
        LeaguesWindow => PreviewActions.Leagues,
        TowerInfoWindow => PreviewActions.TowerInfo,
        UnlockedNewTowerWindow => PreviewActions.UnlockedNewTower,
        ResultsWindow => PreviewActions.Results,
        SpecialOfferHelicopterWindow => PreviewActions.SpecialOfferHelicopter,
        _ => null,
    };

    /// <summary>
    /// The marker is required: without it the answer is null even if settings are present. If two
    /// settings have the same action, the first in the model's list wins.
    /// </summary>
    private static CameraSettingsLayout? FindSettings(SceneObject? model, string? action) =>
        model?.Find<RenderTargetObjectLayout>() is null
            ? null
            : model.Behaviours.OfType<CameraSettingsLayout>().FirstOrDefault(settings => settings.Action == action);
}
