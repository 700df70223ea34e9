/*
 * Checks the stage that shows a model inside a window, with its own render camera. One test
 * follows a model from being shown to being cleared, one compares the camera settings read and
 * written for each kind of window, and one turns the model by dragging. The stage belongs to the
 * base's layout, so showing a model changes what an earlier call left there.
 */
using Korvane.Meta.Windows.Hangar;
using Korvane.Meta.Windows.PreBattle;
using Korvane.Meta.Windows.Shop;
using Korvane.Play.Windows;

namespace Korvane.Tests.Base;

public sealed class PreviewTests
{
    private const string Kestrel = "ScriptableObjects/Helicopters/kestrel";
    private const string Wasp = "ScriptableObjects/Helicopters/wasp";

    [Fact]
    public void The_stage_holds_one_model_posed_for_its_window()
    {
        using var game = TestGame.AtBase();
        var stage = game.Base.MetaLayout.ObjectRender;

        stage.Init();
        stage.ShowHelicopterModel(new HangarWindow(), Wasp);
        stage.ShowHelicopterModel(new HangarWindow(), Kestrel);
        // A path to a tower shows nothing and leaves the stage as it was. The second call replaced
        // the first model, so the single child is still the Kestrel one.
        stage.ShowHelicopterModel(new HangarWindow(), "ScriptableObjects/Towers/sentry");

        var model = Assert.Single(stage.Target.Children);
        var pose = model.FindAllInChildren<CameraSettingsLayout>().First(settings => settings.Action == "Hangar");
        Assert.Equal(ResourceManager.FindSettings<HelicopterVisualSettings>(Kestrel)?.PrefabKey, model.Get<Resource>().Key);
        Assert.Equal(pose.CameraLocalPosition, stage.RenderCamera.Owner.LocalPosition);
        // The model stands in the same scene as the base, so the main camera must not see any of
        // its active parts.
        Assert.All(model.FindAllInChildren<MeshRenderer>(includeInactive: false), part => Assert.False(Camera.Main?.Sees(part)));

        // Settings with a field of view of 5 are handed over directly, yet the render camera keeps
        // the one from the model's pose.
        stage.SetCameraSettings(new() { FoV = 5 });
        Assert.Equal(pose.FoV, stage.RenderCamera.FieldOfView);

        stage.Clear();
        Assert.Empty(stage.Target.Children);
        Assert.False(stage.RenderCamera.IsRunning);
    }

    /// <summary>
    /// The action looked up and the action written can differ: a results window reads "Results" but
    /// writes "Rewards". A shop window finds no settings, even though the model carries some with
    /// an empty action.
    /// </summary>
    [Theory]
    [InlineData(typeof(HangarWindow), "Hangar", "Hangar")]
    [InlineData(typeof(PreBattleLeagueWindow), "Prebattle", "Prebattle")]
    [InlineData(typeof(SwitchHelicopterWindow), "Prebattle", "Prebattle")]
    [InlineData(typeof(ResultsWindow), "Results", "Rewards")]
    [InlineData(typeof(ShopWindow), null, "")]
    public void Each_kind_of_window_has_its_own_settings(Type type, string? read, string written)
    {
        using var game = TestGame.Launched();
        var (window, model, fresh) = ((WindowView?)Activator.CreateInstance(type), new SceneObject(), new CameraSettingsLayout());
        foreach (var action in (string[])["", "Rewards", "Results", "Prebattle", "Hangar"])
            model.Add(new CameraSettingsLayout { Action = action });

        // Until the model has a RenderTargetObjectLayout the lookup gives null, whatever settings
        // it carries.
        Assert.Null(model.GetRenderCameraSettingsForWindow(window));
        model.Add<RenderTargetObjectLayout>();
        RenderTargetObjectHelper.SetRenderCameraAction(fresh, window);

        Assert.Equal((read, written), (model.GetRenderCameraSettingsForWindow(window)?.Action, fresh.Action));
    }

    [Fact]
    public void A_drag_that_begins_in_the_area_turns_the_model_and_the_turn_is_kept()
    {
        // The game takes its frame callback before the view exists, so the callback goes through
        // this variable and does nothing while it is null.
        Action? update = null;
        using var game = TestGame.AtBase(options: new() { AfterFrame = _ => update?.Invoke() });
        var (stage, inside) = (game.Base.MetaLayout.ObjectRender, game.OpenGround());
        var area = new UiObject().Sized(10, 10);
        area.Position = inside.WithZ();
        var view = new RenderObjectRotateView(stage, area);
        update = () => view.Update(0);
        game.Base.CameraView.Active = false;
        stage.ShowObject(ResourceManager.FindSettings<HelicopterVisualSettings>(Kestrel)?.PrefabKey ?? "");
        view.Init();

        // The area is 10 wide, so a drag that starts 8 to the right of its position begins outside
        // and turns nothing, although it covers 92 pixels.
        game.Drag(inside + new Vector2(8, 0), inside + new Vector2(100, 0));
        Assert.Equal(0, stage.Object.LocalEulerAngles.Y, 0.01f);
        // Dragging 100 pixels to the right turns the model by -30 degrees, 0.3 a pixel, which
        // reads as 330.
        game.Drag(inside, inside + new Vector2(100, 0));
        Assert.Equal(330, stage.Object.LocalEulerAngles.Y, 0.01f);

        // The turn outlives both the view's Cleanup and the change of model: the new one stands at
        // 330 without a drag.
        view.Cleanup();
        stage.ShowObject(ResourceManager.FindSettings<HelicopterVisualSettings>(Wasp)?.PrefabKey ?? "");
        view.Init();
        Assert.Equal(330, stage.Object.LocalEulerAngles.Y, 0.01f);
    }
}
