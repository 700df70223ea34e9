/*
 * Starts from a launch instead of a ready base, because the title screen is the first picture.
 * Once the first scene exists and the loader is hidden, ShowNotices and then ShowTooltips work in
 * that same game. They call the services and layouts directly instead of playing until a notice or
 * tooltip comes up. Two local functions, Overlay and Tooltip, pair such a call with its picture.
 */
namespace Korvane.Tour;

/// <summary>The loaders, the notices that stop the game, the tooltips and the tutorial's pointers.</summary>
internal sealed class OverlaysLeg : Leg
{
    protected override void Play()
    {
        using var game = TestGame.Launched(options: Options);
        game.WaitUntil(() => game.Ui.LoaderScene.LoaderText.Text != "");
        // A settle time of 0 adds no wait, so the loader is caught before the game moves on to its
        // first scene.
        Shoot(game, "TitleScreen", settle: 0);
        game.WaitUntil(() => GameApplication.Instance.CurrentScene is not null);
        game.WaitForAnswers();
        LoaderScene.Hide();
        game.Wait(3);

        ShowNotices(game);
        ShowTooltips(game);
    }

    /// <summary>
    /// Builds an account in the JSON shape handed to the accounts layout. The name doubles as the
    /// user id, so two accounts shown together need different names.
    /// </summary>
    private static JsonObject Account(string name, string avatar, int level, int defence) => new()
    {
        ["user_id"] = name,
        ["profile"] = new JsonObject { ["name"] = name, ["avatar_id"] = avatar, ["level"] = level, ["defence_power"] = defence },
    };

    private void ShowNotices(TestGame game)
    {
        var (ui, accounts) = (game.Ui, game.Ui.HaveTwoAccountsLayout);
        Overlay("RequestLoader", ui.RequestLoader, LoaderRequest.Show);
        Overlay("Reconnecting", ui.ConnectionErrorLoaderLayout.Owner, () => GameApplication.ShowConnectionError(null));
        Overlay("ConnectionLost", ui.ConnectionLostErrorLayout.Owner, () =>
            GameApplication.ShowConnectionError("Disconnection", null));
        Overlay("Error", ui.ErrorLayout.Owner, () => GameApplication.ShowError("409", "All builders are busy."));
        Overlay("NeedReload", ui.NeedReloadContentLayout.Owner, GameApplication.ShowNeedReload);
        Overlay("NewVersion", ui.NewVersionLayout.Owner, GameApplication.ShowNewVersion);
        Overlay("TooManyDevices", ui.MaxAttachDevicesLayout.Owner, ui.MaxAttachDevicesLayout.Show);
        // NoAccounts and TwoAccounts use the same layout with different data, so it has to be
        // switched off between them, which Overlay does.
        Overlay("NoAccounts", accounts.Owner, () => accounts.Show(null, null));
        Overlay("TwoAccounts", accounts.Owner, () =>
            accounts.Show([Account("Nightjar", "ace", 14, 2380), Account("Rook", "rookie", 2, 95)], null));

        // Shows a notice, saves it under a prefixed name, such as OverlayError for "Error", and
        // switches it off so that it does not cover the next one. The object passed in must be the
        // one that the action makes visible.
        void Overlay(string name, SceneObject overlay, Action show)
        {
            show();
            Shoot(game, $"Overlay{name}");
            overlay.Active = false;
        }
    }

    private void ShowTooltips(TestGame game)
    {
        var tooltips = TooltipsService.Instance;
        // Two bare objects serve as anchors: the tooltips and the hand cursor attach to the first,
        // the arrow cursor to the second. They must be in the windows container before anything
        // points at them.
        var target = new UiObject().Pinned(Align.Bottom, 0, 240);
        var pointed = new UiObject().Pinned(Align.Left, 320);
        game.Ui.WindowsContainer.Holding(target, pointed);
        var perk = StaticDataService.Instance.PerksTreeService
            .GetPerkTreeForHelicopterType("kestrel")!.Branches.First().Slots.First();

        Tooltip("Simple", () =>
            tooltips.ShowSimpleTooltip(target, "Fuel", "Every raid burns fuel. Your refinery makes more as time goes by."));
        Tooltip("Info", () =>
            tooltips.ShowInfoTooltip(
                target, "Mastery", "All helicopters deal 5% more damage.", "Active", "Not mastered yet", false));
        Tooltip("Task", () => tooltips.ShowTaskTooltip(target, showProgress: true));
        Tooltip("Ability", () => tooltips.ShowAbilityTooltip(target, perk.GetFirstLevelData()!.AbilityId, perk));
        Tooltip("Rewards", () => tooltips.ShowPrebattleResultsTooltip(target, DifficultyService.Instance.Difficulty.Keys.Max()));

        // Tooltip leaves its tooltip up, so the last one is hidden here to keep it out of the
        // picture of the pointers.
        tooltips.HideCurrentTooltip();
        WindowsService.Instance.ShowTutorialCursor(target, TutorialCursorType.Hand);
        WindowsService.Instance.ShowTutorialCursor(pointed, TutorialCursorType.Arrow);
        UiEffectsService.Instance.ShowTooltipText(Vector3.Zero, "The vault is full");
        UiEffectsService.Instance.ReputationCollectComplete((Screen.Size * 0.7f).WithZ(), Screen.Size.WithZ(), 0);
        Shoot(game, "PointersAndEffects");

        void Tooltip(string name, Action show)
        {
            show();
            Shoot(game, $"Tooltip{name}");
        }
    }
}
