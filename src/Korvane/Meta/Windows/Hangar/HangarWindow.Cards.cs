/*
 * Keeps one card per helicopter type, either owned or still to be built, and fills the window from
 * the selected one. AddCard and RemoveCard change the dictionary and the sequence together, and
 * RefreshHelicopterSequence must follow them to restore the order and the two construction fields.
 * Selection runs through SelectHelicopter to RefreshSelected, which branches to the owned or the
 * unbuilt view. The selected owned helicopter carries the RefreshHelicopterParameters handler,
 * which has to come off before the selection or that card's helicopter changes.
 */
namespace Korvane.Meta.Windows.Hangar;

// The list of cards, and what the window shows of the selected one.
public partial class HangarWindow
{
    /// <summary>
    /// Holds the same types as Helicopters, in the order that HelicopterCards.Arrange gives them.
    /// </summary>
    private readonly List<string> _helicopterSequence = [];
    private HelicopterConstructionItemView? _lastConstructible;
    private HelicopterConstructionItemView? _firstNotConstructible;

    /// <summary>The selected card.</summary>
    public IHelicopterItem? Helicopter { get; private set; }

    /// <summary>By type, because a helicopter's id changes with its level.</summary>
    public Dictionary<string, IHelicopterItem> Helicopters { get; } = [];

    /// <summary>
    /// Null when nothing is selected and when the selected card is still to be built.
    /// </summary>
    private UserHelicopter? SelectedOwned => (Helicopter as INormalHelicopter)?.Helicopter;

    public void SelectHelicopterByType(string type)
    {
        // The type must have a card, or the indexer throws.
        SelectHelicopter(Helicopters[type]);
        Layout.HelicopterScroll.ScrollToCard(Helicopters[type]);
    }

    /// <summary>Makes a card for the helicopter, or gives the card of its type the new level.</summary>
    protected virtual IHelicopterItem UserHelicopterCreated(UserHelicopter helicopter)
    {
        if (!Helicopters.TryGetValue(helicopter.Type, out var card))
        {
            var created = new HelicopterNormalItemView(Layout.HelicopterScroll.Content);
            created.RefreshHangarView(helicopter);
            AddCard(created);
            return created;
        }

        if (card is INormalHelicopter owned)
        {
            // Taken off while the card still holds the old helicopter. If the card is selected,
            // RefreshSelected puts the handler on the new one; on an unselected card the removal
            // has no effect.
            owned.Helicopter.EventHelicopterUpdated -= RefreshHelicopterParameters;
            owned.RefreshHangarView(helicopter);
            if (card == Helicopter)
                RefreshSelected();
        }

        PlayLevelUpEffect();
        return card;
    }

    protected virtual void SelectHelicopterClick(IHelicopterItem card)
    {
        if (card != Helicopter)
            SoundsService.PlaySound(SoundsService.SoundsLayout.SelectHelicopter);

        SelectHelicopter(card);
    }

    protected void SelectHelicopter(IHelicopterItem card)
    {
        // Selecting the same card again would reach RefreshSelected once more, but only the
        // guard's early return spares the list a needless Unselect and Select.
        if (card == Helicopter)
            return;

        Helicopter?.Unselect();
        // Has to come before the assignment below, because SelectedOwned is worked out from
        // Helicopter.
        SelectedOwned?.EventHelicopterUpdated -= RefreshHelicopterParameters;
        Helicopter = card;
        card.Select();
        RefreshSelected();
    }

    private void InitHelicopters()
    {
        // Owned helicopters come first, so that the ContainsKey test below leaves out the types
        // the player already has.
        foreach (var helicopter in UserHelicopters.Helicopters.Values)
            UserHelicopterCreated(helicopter);

        foreach (var record in StaticDataService.Instance.HelicoptersService.Helicopters.Values)
        {
            if (record is { CostParameters: not null, VisualParameters.ShowInHangar: true }
                && !Helicopters.ContainsKey(record.Type))
            {
                AddCard(new HelicopterConstructionItemView(record, Layout.HelicopterScroll.Content));
            }
        }

        RefreshHelicopterSequence();
        Layout.HelicopterScroll.HorizontalPosition = 0;
    }

    private void CleanupHelicopters()
    {
        // RemoveCard clears the selection without touching this handler, so it is removed while
        // SelectedOwned can still find the helicopter.
        SelectedOwned?.EventHelicopterUpdated -= RefreshHelicopterParameters;
        // RemoveCard takes entries out of the dictionary, so the loop runs over a copy.
        foreach (var card in Helicopters.Values.ToList())
            RemoveCard(card);
    }

    private void AddCard(IHelicopterItem card)
    {
        card.Init();
        card.EventHelicopterClick += SelectHelicopterClick;
        Helicopters.Add(card.Type, card);
        _helicopterSequence.Add(card.Type);
    }

    private void RemoveCard(IHelicopterItem card)
    {
        // With the selection cleared, the next SelectHelicopter does not call Unselect on a card
        // that has been cleaned up.
        if (card == Helicopter)
            Helicopter = null;

        Helicopters.Remove(card.Type);
        _helicopterSequence.Remove(card.Type);
        card.EventHelicopterClick -= SelectHelicopterClick;
        card.Cleanup();
    }

    private void OnHelicopterCreated(UserHelicopter helicopter)
    {
        // Taken before the cards change, because refreshing the selected card shows its model
        // again. If the player had turned it to 40 degrees, it is put back to 40 below.
        var yaw = Preview.Stage?.Object?.LocalEulerAngles.Y ?? 0;
        var replaced = Helicopters.GetValueOrDefault(helicopter.Type) as HelicopterConstructionItemView;
        // The construction card has to go first: UserHelicopterCreated makes a new card only for a
        // type that has none.
        if (replaced is not null)
            RemoveCard(replaced);

        var card = UserHelicopterCreated(helicopter);
        RefreshHelicopterSequence();
        // Asks the removed card itself, since RemoveCard has already set Helicopter to null. The
        // new card then takes over the selection.
        if (replaced is { Selected: true })
            SelectHelicopterByType(card.Type);
        else if (Preview.Stage?.Object is { } model)
            model.LocalEulerAngles = model.LocalEulerAngles with { Y = yaw };
    }

    /// <summary>Catches up with the helicopters that were bought while the shop hid the window.</summary>
    private void ReplaceBuiltHelicopters()
    {
        foreach (var helicopter in UserHelicopters.Helicopters.Values)
        {
            // A type with no card at all gives null, which also fails the test and gets a card.
            if (Helicopters.GetValueOrDefault(helicopter.Type) is not INormalHelicopter)
                OnHelicopterCreated(helicopter);
        }
    }

    private void RefreshHelicopterSequence()
    {
        HelicopterCards.Arrange(_helicopterSequence, Helicopters);
        RefreshConstructionSequence();
    }

    private void RefreshConstructionSequence()
    {
        // Follows the sequence, so it must be arranged first. If A and C can be built and B and D
        // cannot, in the order A, B, C, D, the last constructible is C and the first not
        // constructible is B.
        var unbuilt = _helicopterSequence.Select(type => Helicopters[type]).OfType<HelicopterConstructionItemView>().ToList();
        _lastConstructible = unbuilt.FindLast(card => card.CanConstruct());
        _firstNotConstructible = unbuilt.Find(card => !card.CanConstruct());
    }

    private void UpdateConstructionInvisible()
    {
        var list = Layout.HelicopterScroll;
        // Lights the mark while the last buildable card starts beyond the right edge. With a card
        // at 900, the content at -200 and a viewport 600 wide, 700 > 600 shows it; scrolled to
        // -400, 500 does not. Without such a card the left side is null and the comparison is
        // false.
        Layout.NewUnlocks.Active =
            _lastConstructible?.GetGameObject().LocalPosition.X + list.Content.AnchoredPosition.X > list.Viewport.Size.X;
    }

    private void RefreshSelected()
    {
        // The popup holds a slot view, which is about to stand for another perk.
        if (AbilityPopupView.IsShown)
            AbilityPopupView.Hide();

        if (SelectedOwned is { } owned)
        {
            // Adds the handler on each call, so callers first take it off the previous helicopter;
            // otherwise one update would refresh the power twice.
            owned.EventHelicopterUpdated += RefreshHelicopterParameters;
            RefreshNormalHelicopterView(owned);
        }
        else if (Helicopter is IConstructionHelicopter unbuilt)
        {
            RefreshConstructionHelicopterView(unbuilt.Helicopter);
        }
    }

    private void RefreshNormalHelicopterView(UserHelicopter helicopter)
    {
        Preview.Show(Helicopter?.VisualKey);
        PerkTreeView.Show(helicopter.PerkTree);

        // Switched off here because RefreshUnlock returns early for an owned helicopter and would
        // leave them as the last unbuilt card set them.
        Layout.ToShopButton.Owner.Active = false;
        Layout.UnlockHelicopterButton.Owner.Active = false;
        Layout.LevelTextHelicopter.Owner.Active = true;
        Layout.NameHelicopter.Text = helicopter.GetStaticData().VisualParameters?.Name ?? "";
        Layout.InfoButton.Owner.Active = true;
        Layout.HelicopterImage.Color = Color.White;
        BlueprintsRequirementView.Hide();
        RefreshHelicopterParameters();
        RefreshLevelUp();
    }

    private void RefreshConstructionHelicopterView(HelicopterStaticParameters helicopter)
    {
        Preview.Show(Helicopter?.VisualKey, canTurn: false);
        PerkTreeView.ShowLock(helicopter.Type);

        Layout.InfoButton.Owner.Active = false;
        // RefreshLevelUp does nothing for an unbuilt helicopter, so the button is hidden here.
        Layout.LevelUpHelicopterButton.SetActive(false);
        Layout.PowerHelicopter.Text = "?";
        Layout.LevelTextHelicopter.Owner.Active = false;
        Layout.NameHelicopter.Text = helicopter.VisualParameters?.Name ?? "";
        Layout.HelicopterImage.Color = Layout.UnavailableColor;
        RefreshUnlock();
    }

    private void RefreshHelicopterParameters()
    {
        if (SelectedOwned is { } helicopter)
            Layout.PowerHelicopter.Text = UiUtils.GetValueString(helicopter.Parameters.Power);
    }

    private void RefreshLevelUp()
    {
        if (SelectedOwned is not { } helicopter)
            return;

        Layout.LevelUpHelicopterButton.SetActive(helicopter.CanUpgrade());
        if (helicopter.CanUpgrade())
            Layout.LevelUpHelicopterButton.ShowRequirements(helicopter.GetStaticData().UpgradingParameters?.CostParameters);
    }

    private void RefreshUnlock()
    {
        if (Helicopter is not HelicopterConstructionItemView card)
            return;

        Layout.UnlockHelicopterButton.Owner.Active = card.CanConstruct();
        // Of the cards that cannot be built yet, just the first in the sequence offers the shop,
        // and ToShopClick reads the same field.
        Layout.ToShopButton.Owner.Active = card == _firstNotConstructible;
        if (card.CanConstruct())
            BlueprintsRequirementView.Hide();
        else
            BlueprintsRequirementView.Show(card);
    }
}
