/*
 * Keeps a card for each helicopter the player owns, one of them selected, and refreshes the model,
 * info plate, attack button and rewards from that selection. OnInit builds the cards, and OnShow
 * subscribes to the services, adds what was missed and selects a start helicopter through
 * NormalState. Subclasses supply the price, the rewards and the search for an opponent. An attack
 * ends in FindOpponent, which starts the search, swaps the scene and closes the windows.
 */
using Korvane.Meta.Windows.Hangar;

namespace Korvane.Meta.Windows.PreBattle;

/// <summary>Where the player prepares a raid of any kind: the helicopter, its consumables and the attack button.</summary>
public abstract class PreBattleBaseWindow : BoundWindow<PreBattleBaseLayout>
{
    public const string SelectedHelicopterKey = "SelectedHelicopter";

    /// <summary>
    /// The types in display order, next to the dictionary that holds their cards. Both gain and
    /// lose entries together.
    /// </summary>
    private readonly List<string> _helicoptersSequence = [];

    /// <summary>The cards by the type of their helicopter.</summary>
    public Dictionary<string, HelicopterNormalItemView> Helicopters { get; } = [];

    /// <summary>The selected card.</summary>
    public HelicopterNormalItemView? Helicopter { get; private set; }

    protected override (Button, Action)[] Bindings =>
    [
        (Layout.BackButton, Close),
        (Layout.LevelUpButton, OnLevelUpClick),
        (Layout.AttackButton.Button, OnPlayBattleClick),
        (Layout.BuyButton, OnBuyClick),
        (Layout.InfoButton, OnInfoClick),
    ];

    protected override bool CoversBase => true;

    /// <summary>What the flight takes, by item; the battle reports it to analytics.</summary>
    protected Dictionary<string, int> Cost { get; } = [];

    /// <summary>
    /// Created on first use and kept afterwards; OnCleanup empties it but doesn't replace it.
    /// </summary>
    public ConsumablesSlotsView ConsumablesSlots => field ??= new(Layout.ConsumablesSlotsContainer);

    /// <summary>The middle one of the catalogue.</summary>
    protected static int DefaultDifficulty => DifficultyService.Instance.Difficulty.Count / 2;

    private static UserHelicoptersService UserHelicopters => PlayerStateService.Instance.UserHelicoptersService;

    private HelicopterInfoPlateView InfoPlate => field ??= new(Layout.HelicopterInfoPlateLayout);

    private HelicopterPreview Preview => field ??= new(this, Layout.HelicopterImage, Layout.RotateArea);

    protected override string GetPrefabPath() => ResourcesList.UiPrebattleWindow;

    /// <summary>
    /// Nothing is selected yet, so creating the cards doesn't refresh the model or the rewards.
    /// </summary>
    protected override void OnInit(SceneObject template, object?[] args)
    {
        ConsumablesSlots.Init();
        foreach (var helicopter in UserHelicopters.Helicopters.Values)
            UserHelicopterCreated(helicopter);
        HelicopterCards.Arrange(_helicoptersSequence, Helicopters);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Subscribed for as long as the window is shown. OnHide must remove exactly these
        // handlers, or the next show would attach them twice.
        UserHelicopters.EventUserHelicopterCreated += OnUserHelicopterCreated;
        UserItemsService.Instance.EventUserItemsUpdated += RefreshAttackButton;
        UserTasksService.Instance.EventTaskNotification += Layout.RefreshActiveTasks;

        // One may have been bought while the shop hid the window. It is not selected: a dialog above may be about another.
        foreach (var helicopter in UserHelicopters.Helicopters.Values.Where(owned => !Helicopters.ContainsKey(owned.Type)))
            UserHelicopterCreated(helicopter);

        RefreshAttackButton();
        Layout.RefreshActiveTasks();
        // Comes before the scroll, because on the first show this is what selects the card to
        // scroll to.
        NormalState();
        if (Helicopter is not null)
            Layout.HelicopterScroll.ScrollToCard(Helicopter);
        UpdateRewards();
    }

    protected override void OnUpdate(float dt) => Preview.Update(dt);

    protected override void OnHide()
    {
        base.OnHide();
        Preview.Suspend();
        // Current with a null check, unlike Instance in OnShow, lets the detaching pass over a
        // service that is absent.
        PlayerStateService.Current?.UserHelicoptersService.EventUserHelicopterCreated -= OnUserHelicopterCreated;
        UserItemsService.Current?.EventUserItemsUpdated -= RefreshAttackButton;
        UserTasksService.Current?.EventTaskNotification -= Layout.RefreshActiveTasks;
        TooltipsService.Current?.UnsubscribeTooltip(Layout.ActiveTasksButton);

        // Runs on each hide, so the server learns the consumables also when another window merely
        // covers this one.
        ConsumablesSlots.Save();
    }

    protected override void OnCleanup()
    {
        foreach (var card in Helicopters.Values)
        {
            card.EventHelicopterClick -= SelectHelicopterClick;
            card.Cleanup();
        }

        Helicopters.Clear();
        _helicoptersSequence.Clear();
        // Makes the next NormalState choose a start helicopter again rather than keep a card that
        // has been cleaned up.
        Helicopter = null;
        InfoPlate.Cleanup();
        ConsumablesSlots.Cleanup();
    }

    protected virtual void NormalState()
    {
        Layout.AttackButton.Owner.Active = true;
        LoaderRequest.Hide();
        Preview.Resume();
        // Only when nothing is selected, so returning from another window keeps the player's
        // choice. A player without helicopters stays without a selection.
        if (Helicopter is null && FindStartHelicopter() is { } card)
            SelectHelicopter(card);
    }

    /// <summary>Gives the helicopter to the card of its type, which is added at the end of the list if need be.</summary>
    protected virtual HelicopterNormalItemView UserHelicopterCreated(UserHelicopter helicopter)
    {
        // Called for new helicopters and for known types alike; a known type keeps its card and
        // its place, and a second click handler is not added.
        if (!Helicopters.TryGetValue(helicopter.Type, out var card))
        {
            card = Helicopters[helicopter.Type] = new(Layout.HelicopterScroll.Content);
            _helicoptersSequence.Add(helicopter.Type);
            card.Init();
            card.EventHelicopterClick += SelectHelicopterClick;
        }

        card.RefreshPrebattleView(helicopter);
        // SelectHelicopter ignores the card that is already selected, so new data for it has to be
        // passed on here.
        if (card == Helicopter)
            RefreshSelection(card);
        return card;
    }

    protected virtual void SelectHelicopterClick(IHelicopterItem card)
    {
        // Compared before the selection changes, as afterwards the two would be equal. A tap on
        // the selected card makes no sound and changes nothing.
        if (card != Helicopter)
            SoundsService.PlaySound(SoundsService.SoundsLayout.SelectHelicopter);
        SelectHelicopter(Helicopters[card.Type]);
    }

    /// <summary>The information button stays on.</summary>
    protected virtual void SetEnabled(bool value)
    {
        Layout.BackButton.Enabled = Layout.LevelUpButton.Enabled = Layout.ActiveTasksButton.Enabled = value;
        Layout.AttackButton.SetEnabled(value);
    }

    /// <summary>
    /// Implementations must cope with a null Helicopter: OnShow calls this before NormalState has
    /// selected one, and an item update can call it at any time while the window is shown.
    /// </summary>
    protected abstract void RefreshAttackButton();

    /// <summary>
    /// Bound to the attack button. The level-up reminder is in OnAttackClick, which runs only if an
    /// implementation calls it.
    /// </summary>
    protected abstract void OnPlayBattleClick();

    /// <summary>
    /// Runs for each new selection and again at the end of OnShow, so it must bear being repeated.
    /// </summary>
    protected abstract void UpdateRewards();

    /// <summary>Starts the search for an opponent of this helicopter.</summary>
    protected abstract void FindOpponentImpl(UserHelicopter helicopter);

    protected abstract void OnBuyClick();

    /// <summary>A helicopter that has earned a level flies on without it only after a reminder.</summary>
    protected virtual void OnAttackClick()
    {
        // The search then starts from the confirmation instead. The buttons are not switched off
        // on this path, so the screen stays usable if the player declines.
        if (Helicopter?.Helicopter.CanUpgrade() == true)
        {
            ConfirmWindow.Ask("ui_text_levelup_required").EventConfirmed += FindOpponent;
            return;
        }

        SetEnabled(false);
        FindOpponent();
    }

    /// <summary>Hands over to the search overlay, and leaves the base behind it.</summary>
    protected void FindOpponent()
    {
        if (Helicopter is null)
            return;

        // Must come before the windows are closed, since the cleanup of this one drops the
        // selection.
        FindOpponentImpl(Helicopter.Helicopter);
        GameApplication.LoadScene(new PreBattleEmptyScene());
        WindowsService.Instance.CloseToHud();
    }

    /// <summary>
    /// Exactly one of attack and buy is usable: at a price of 50, owning 50 enables the attack and
    /// hides the buy button, and owning 49 does the reverse.
    /// </summary>
    protected void ShowPrice(UserHelicopter helicopter, int price, int owned)
    {
        Layout.LevelUpButton.Owner.Active = helicopter.CanUpgrade();
        Layout.AttackButton.SetCost(price);
        Layout.AttackButton.SetInteractable(owned >= price);
        Layout.BuyButton.Owner.Active = owned < price;
    }

    /// <summary>
    /// Tries the type stored in the preferences, then the first in display order, and gives null
    /// when there are no cards.
    /// </summary>
    private HelicopterNormalItemView? FindStartHelicopter() =>
        Helicopters.Find(Preferences.GetString(SelectedHelicopterKey)) ?? Helicopters.Find(_helicoptersSequence.FirstOrDefault());

    /// <summary>
    /// A helicopter that arrives while the window is shown is selected at once, unlike those that
    /// OnShow catches up on.
    /// </summary>
    private void OnUserHelicopterCreated(UserHelicopter helicopter) => SelectHelicopter(UserHelicopterCreated(helicopter));

    private void SelectHelicopter(HelicopterNormalItemView card)
    {
        if (card == Helicopter)
            return;

        Helicopter?.Unselect();
        // Set before the refresh, because RefreshAttackButton and UpdateRewards take no argument
        // and have to find the new card here.
        Helicopter = card;
        card.Select();
        RefreshSelection(card);
    }

    private void RefreshSelection(HelicopterNormalItemView card)
    {
        Preview.Show(card.VisualKey);
        InfoPlate.RefreshHelicopter(card.Helicopter);
        RefreshAttackButton();
        UpdateRewards();
    }

    private void OnLevelUpClick()
    {
        // Taken first: opening the hangar closes this window, which forgets its selection.
        if (Helicopter?.Type is { } type)
            WindowsService.Instance.ShowWindow<HangarWindow>(WindowShowType.AsMain).SelectHelicopterByType(type);
    }

    private void OnInfoClick() =>
        Preview.LendTo(() => WindowsService.Instance.ShowWindow<HelicopterInfoWindow>(WindowShowType.Default, Helicopter?.Id));
}
