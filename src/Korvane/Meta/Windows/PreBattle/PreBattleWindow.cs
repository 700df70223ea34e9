/*
 * Prepares a raid at a chosen difficulty, paid for with fuel that the player has or buys on the
 * spot. The carousel's index feeds both the reward forecast and the opponent search, and a change
 * of it is saved, then shown in the rewards and arrows. Play and buy clicks meet in OnAttackClick:
 * they differ in how Cost is filled and in _exchange, which FindOpponentImpl reads when it opens
 * the search. Both must therefore be set before OnAttackClick is called.
 */
using Korvane.Meta.Windows.Common;

namespace Korvane.Meta.Windows.PreBattle;

/// <summary>The ordinary raid: it costs fuel, and the player chooses its difficulty.</summary>
public class PreBattleWindow : PreBattleBaseWindow
{
    public const string SelectedDifficultyKey = "SelectedDifficulty";

    /// <summary>
    /// Tells the search whether the fuel is being bought with this raid; OnPlayBattleClick clears
    /// it and a purchase sets it.
    /// </summary>
    private bool _exchange;

    public new PreBattleLayout Layout => (PreBattleLayout)base.Layout;

    /// <summary>Its index is the difficulty.</summary>
    public CarouselView DifficultySelectorView => field ??= new(
        Layout.DifficultySelectorLayout, ListDifficulties(), Preferences.GetInt(SelectedDifficultyKey, DefaultDifficulty));

    protected override (Button, Action)[] Bindings =>
    [
        .. base.Bindings,
        (Layout.NextDifficultButton, DifficultySelectorView.OnRight),
        (Layout.PrevDifficultButton, DifficultySelectorView.OnLeft),
    ];

    private ItemsPlateView ItemsPlate => field ??= new(Layout.ItemsPlateLayout);

    private RewardsView Rewards => field ??= new(Layout.RewardsLayout, withMore: true);

    protected override void OnInit(SceneObject template, object?[] args)
    {
        // The views are ready before base.OnInit, so a refresh made by the base can already read
        // the difficulty and fill the rewards.
        DifficultySelectorView.Init();
        ItemsPlate.Init();
        Rewards.Init();
        base.OnInit(template, args);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Assigned and not added, so showing the window again does not stack handlers; OnHide sets
        // it back to null.
        DifficultySelectorView.OnChange = OnDifficultyChanged;
        RefreshDifficultyButtons();
    }

    protected override void OnUpdate(float dt)
    {
        base.OnUpdate(dt);
        ItemsPlate.Update(dt);
        DifficultySelectorView.Update(dt);
    }

    protected override void OnHide()
    {
        base.OnHide();
        DifficultySelectorView.OnChange = null;
    }

    protected override void OnCleanup()
    {
        base.OnCleanup();
        Rewards.Cleanup();
        ItemsPlate.Cleanup();
        DifficultySelectorView.Cleanup();
    }

    protected override void SetEnabled(bool value)
    {
        base.SetEnabled(value);
        Layout.BuyButton.Enabled = Layout.NextDifficultButton.Enabled = Layout.PrevDifficultButton.Enabled = value;
        ItemsPlate.SetEnabled(value);
        DifficultySelectorView.SetEnabled(value);
        ConsumablesSlots.SetEnabled(value);
    }

    protected override void RefreshAttackButton()
    {
        // The price depends on the chosen helicopter, so without one the button keeps what it
        // showed before.
        if (Helicopter?.Helicopter is { } helicopter)
            ShowPrice(helicopter, helicopter.Parameters.Fuel, UserItemsService.Instance.AmountOf(StaticItems.Fuel));
    }

    protected override void UpdateRewards()
    {
        // A factor of 1 leaves the forecast as it is, where the league window passes a coefficient
        // from its configuration.
        if (Helicopter?.Helicopter is { } helicopter)
            Rewards.Setup(DifficultySelectorView.Index, helicopter, factor: 1);
    }

    protected override void OnPlayBattleClick()
    {
        // An earlier purchase may have left this true, and the raid would then be sent as an
        // exchange although the player pays with fuel.
        _exchange = false;
        // Entries of an earlier attempt or offer must not be charged again; for a helicopter that
        // needs 5 fuel, Cost ends up with fuel at 5 and nothing else.
        Cost.Clear();
        if (Helicopter?.Helicopter is { } helicopter)
            Cost[StaticItems.Fuel] = helicopter.Parameters.Fuel;
        OnAttackClick();
    }

    protected override void OnBuyClick()
    {
        if (Helicopter is null)
            return;

        // Cost is handed to the offer, and the attack waits for the callback. The callback goes to
        // OnAttackClick directly, because OnPlayBattleClick would clear both Cost and the exchange
        // flag.
        FuelPurchase.Offer(Helicopter.Helicopter, Cost, () =>
        {
            _exchange = true;
            OnAttackClick();
        });
    }

    protected override void FindOpponentImpl(UserHelicopter helicopter)
    {
        Preferences.SetString(SelectedHelicopterKey, helicopter.Type);
        LoaderOpponentSearchView.ShowLoading(
            DifficultySelectorView.Index, helicopter.Id, _exchange, ConsumablesSlots.GetItemIdsBySlotId(), Cost, isLeague: false);
    }

    private static IEnumerable<CarouselElementData> ListDifficulties()
    {
        foreach (var record in DifficultyService.Instance.Difficulty.Values)
        {
            if (ResourceManager.FindSettings<DifficultyVisualSettings>(record.VisualKey) is { } look)
                yield return new(null, record.Difficulty, look.Icon, look.TitleKey);
        }
    }

    private void OnDifficultyChanged(int value)
    {
        // Stored at once, because the carousel takes its starting difficulty from this key when it
        // is next created.
        Preferences.SetInt(SelectedDifficultyKey, value);
        Preferences.Save();
        UpdateRewards();
        RefreshDifficultyButtons();
    }

    private void RefreshDifficultyButtons()
    {
        Layout.NextDifficultButton.Interactable = DifficultySelectorView.Index < DifficultyService.Instance.Difficulty.Count - 1;
        Layout.PrevDifficultButton.Interactable = DifficultySelectorView.Index > 0;
    }
}
