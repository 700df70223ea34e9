/*
 * Keeps the special offers and tracks which of them are active. Definitions fill the dictionary,
 * sections of the player state switch offers on and off, and Update catches those that run out in
 * between. These changes go through Activate and Deactivate, which keep the active list, the
 * stored schedule and the events in step. Reschedule then keeps at most one repeating task queued,
 * for the active offer of the highest priority. A definition has to arrive before the player state
 * that names its offer, since an unknown id is passed over.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Services.UserData;

/// <summary>The special offers: which of them run, and which one is brought to the player's notice now and then.</summary>
public sealed class UserSpecialOffersService : Service
{
    private readonly Dictionary<string, UserSpecialOfferParameters> _offers = [];
    private readonly List<UserSpecialOfferParameters> _activeOffers = [];
    /// <summary>
    /// The one repeating task in the queue, or null. It may have left the queue since it was set,
    /// so Reschedule asks the queue before relying on it.
    /// </summary>
    private SpecialOfferTask? _scheduled;

    public event Action<UserSpecialOfferParameters>? EventOfferActivated;

    public event Action<UserSpecialOfferParameters>? EventOfferDeactivated;

    private static UserSpecialOffersLocalStorage Schedule => UserSpecialOffersLocalStorage.Instance;

    /// <summary>In the order in which they were activated.</summary>
    public IReadOnlyList<UserSpecialOfferParameters> ActiveOffers() => _activeOffers;

    public UserSpecialOfferParameters? OfferForId(string? id) => _offers.Find(id);

    public bool TryGetOfferForId(string? id, [NotNullWhen(true)] out UserSpecialOfferParameters? offer)
    {
        offer = OfferForId(id);
        return offer is not null;
    }

    public void Update(float dt)
    {
        var changed = false;
        // Expiry raises no event, so it is polled here. Activate and Deactivate return false when
        // there is nothing to do, so a frame without a change saves nothing. The right side of |=
        // runs even when changed is already true, so no offer is skipped.
        foreach (var offer in _offers.Values)
            changed |= offer.IsActive ? Activate(offer) : Deactivate(offer);

        if (changed)
            Reschedule();
    }

    protected override bool InitImpl() =>
        SectionHubs.Observe(ConfigEvents.SpecialOffers, OnOffersData)
        && SectionHubs.Observe(PlayerStateEvents.PlayerSpecialOffers, OnPlayerOffers);

    protected override void CleanupImpl()
    {
        // The offers are dropped here, not ended: no deactivation event is raised, and their due
        // visits stay in the schedule.
        _offers.Clear(offer => offer.Cleanup());
        Withdraw();
        _activeOffers.Clear();
    }

    protected override void TearDownImpl()
    {
        SectionHubs.Leave(this);
        Schedule.Cleanup();
    }

    private void OnOffersData(Notification<ConfigEvents> notification)
    {
        foreach (var json in (notification.Data as JsonObject).Member("offers").Objects())
        {
            if (json.GetValue<string>("id") is not { } id)
                continue;

            // A known offer is updated in place, so the references in the active list and in the
            // queued task stay valid. An offer that the section does not list is left as it is.
            if (OfferForId(id) is { } known)
                known.Configure(json);
            else
                _offers.Add(id, UserSpecialOfferParameters.Parse(json));
        }
    }

    private void OnPlayerOffers(Notification<PlayerStateEvents> notification)
    {
        if ((notification.Data as JsonObject)?["current"] is not JsonObject current)
            return;

        foreach (var offer in current.Removed<string>().Select(OfferForId).OfType<UserSpecialOfferParameters>())
        {
            // Without this the next Update would find the offer active and put it back.
            offer.SwitchOff();
            Deactivate(offer);
        }

        foreach (var entry in current.Upserted())
        {
            if (OfferForId(entry.GetValue<string>("id")) is { } offer)
                UpdateOffer(offer, entry);
        }

        // This comes after both loops, when the active list is up to date, so the keys of offers
        // that ended between two runs go too.
        Schedule.RemoveUnusedOffers(_activeOffers.ConvertAll(offer => offer.Key));
        Reschedule();
    }

    private void UpdateOffer(UserSpecialOfferParameters offer, JsonObject entry)
    {
        offer.UpdateUserParameters(entry);
        // An entry whose end has already passed switches the offer on and still leaves it
        // inactive.
        if (!offer.IsActive)
        {
            Deactivate(offer);
            return;
        }

        if (offer.IsNew)
            WindowsService.Instance.ScheduleWindow(new SpecialOfferOnceTask(offer));
        Activate(offer);
    }

    /// <returns>False when the offer was active already.</returns>
    private bool Activate(UserSpecialOfferParameters offer)
    {
        if (_activeOffers.Contains(offer))
            return false;

        _activeOffers.Add(offer);
        // An offer that was active before a restart keeps its stored visit. One without an entry
        // is counted from now: at visit 12 with a frequency of 5 it is due at visit 17.
        if (!Schedule.HasOfferForId(offer.Key))
            Schedule.SetNextShowIndexForOfferId(offer.Key, SpecialOfferTask.NextShowIndex(offer));

        // Raised last, so that handlers find the offer in the active list and in the schedule.
        EventOfferActivated?.Invoke(offer);
        return true;
    }

    /// <returns>False when the offer was not active.</returns>
    private bool Deactivate(UserSpecialOfferParameters offer)
    {
        if (!_activeOffers.Remove(offer))
            return false;

        if (_scheduled?.Offer == offer)
            Withdraw();

        Schedule.RemoveOfferForId(offer.Key);
        EventOfferDeactivated?.Invoke(offer);
        return true;
    }

    /// <summary>Saves the schedule and queues the offer of the highest priority. The one already queued wins a tie.</summary>
    private void Reschedule()
    {
        Schedule.Save();
        // A task that has left the queue must not count as queued, or its priority would keep
        // other offers out.
        if (_scheduled is not null && !WindowsService.Instance.HasTaskForId(_scheduled.Id))
            Withdraw();

        // Gives null when no offer is active, and the one activated first among equals.
        var best = _activeOffers.MaxBy(offer => offer.ShowPriority);
        // With nothing queued the comparison with null is false, so the best offer goes in.
        // Against a queued priority of 3, another 3 stops here and a 5 replaces it.
        if (best is null || best.ShowPriority <= _scheduled?.Offer.ShowPriority)
            return;

        Withdraw();
        _scheduled = new SpecialOfferTask(best);
        WindowsService.Instance.ScheduleWindow(_scheduled);
    }

    private void Withdraw()
    {
        // The queue does not remove a task that was added in this same frame, but it never runs an inactive one.
        _scheduled?.IsActive = false;
        WindowsService.Current?.RemoveTask(_scheduled);
        _scheduled = null;
    }
}
