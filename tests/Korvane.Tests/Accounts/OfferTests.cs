/*
 * Checks when special offers pop up, which of two wins, and how they end, survive or sell. A test
 * puts an offer in place through Arrange or Activate, moves the visit counter or the clock, and
 * lets CountShowings step the game and count the windows. StoredIndex then reads from the
 * encrypted schedule file the visit at which an offer is next due. The counter lives in
 * Preferences and the schedule on disk, so both outlast a relaunch.
 */
namespace Korvane.Tests.Accounts;

public sealed class OfferTests : AccountTest
{
    // The first has the higher priority.
    private const string Mantis = "offer_mantis";
    private const string Builder = "offer_builder";

    private const string ScheduleFile = "l/usols/storage.local";

    public OfferTests() => Visits = 10;

    private static UserSpecialOffersService Offers => Account.UserSpecialOffersService;

    /// <summary>
    /// Taken from Builder but applied to Mantis as well, so the test data must give both offers the
    /// same frequency.
    /// </summary>
    private static int Frequency => Offer(Builder).FrequencyOfImpressions;

    private static int Visits
    {
        get => Preferences.GetInt(Meta.MetaScene.MetaSceneShowCounterKey);
        set => Preferences.SetInt(Meta.MetaScene.MetaSceneShowCounterKey, value);
    }

    [Fact]
    public void A_new_offer_shows_once_then_every_so_many_visits_and_goes_a_second_after_its_end()
    {
        Arrange(player => player.Shop.MakeOffer(Builder, 100));
        Assert.Equal(1, CountShowings());

        // Shown at visit 10, the offer is due at 10 + Frequency. One visit short of that nothing
        // shows; two more go one past it, and the next index counts from the actual showing, not
        // from the missed due visit.
        Visits += Frequency - 1;
        Assert.Equal(0, CountShowings());
        Visits += 2;
        Assert.Equal(1, CountShowings());
        Assert.Equal(Visits + Frequency, StoredIndex(Builder));

        Skip((int)Offer(Builder).TimeToEnd);
        Assert.Single(Offers.ActiveOffers());
        Skip(1);
        Visits += Frequency;
        Assert.Empty(Offers.ActiveOffers());
        // The tuple is evaluated left to right, so the file is read after CountShowings has
        // stepped the game.
        Assert.Equal((0, null), (CountShowings(), StoredIndex(Builder)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Only_the_offer_of_the_highest_priority_is_scheduled_and_the_other_returns_after_it(int framesBetween)
    {
        Activate(Builder);
        Game.Step(framesBetween);
        Activate(Mantis);
        var due = Visits += Frequency;

        Assert.Equal(1, CountShowings());
        // Builder's index stays at the present visit, so it is still due and shows once Mantis is
        // removed.
        Assert.Equal((due + Frequency, due), (StoredIndex(Mantis), StoredIndex(Builder)));

        Receive($"'special_offers': {{'current': {{'remove': ['{Mantis}']}}}}");
        Assert.Equal(1, CountShowings());
        Assert.Equal(due + Frequency, StoredIndex(Builder));
    }

    [Fact]
    public void An_offer_stays_active_and_in_the_shop_through_new_parameters_until_it_is_bought()
    {
        Arrange(player =>
        {
            player.Shop.MakeOffer(Mantis, 100);
            player.Wallet[Gems] = 500;
        });
        Offers.EventOfferActivated += _ => Calls.Add("activated");
        Offers.EventOfferDeactivated += _ => Calls.Add("deactivated");

        PublishParametersAgain();
        Game.Step();
        Assert.Same(Offer(Mantis), Assert.Single(Offers.ActiveOffers()));
        Assert.Contains(Mantis, StaticDataService.Instance.ShopService.ShopProducts.Keys);

        Await(() => UserProductService.Instance.BuyProductForId(Mantis, null));
        AssertCalls("deactivated");
        Assert.DoesNotContain(Mantis, StaticDataService.Instance.ShopService.ShopProducts.Keys);
        Game.AssertAgreesWithServer();
    }

    [Fact]
    public void A_purchase_without_an_answer_stays_open_until_a_reload_has_shown_what_became_of_it()
    {
        Arrange(player =>
        {
            player.Shop.MakeOffer(Mantis, 1000);
            player.Wallet[Gems] = 500;
        });
        var shop = UserProductService.Instance;
        int? gemsShown = null;

        shop.BuyProductForId(Mantis, _ => gemsShown = Items.AmountOf(Gems));
        LoseAnswer(Mantis);
        LoseAnswer("/players/me");
        Assert.True(shop.ProcessBuy);
        Game.WaitUntil(() => !shop.ProcessBuy);

        // If the callback never ran, gemsShown is null and counts as 500, which is out of range.
        // One check thus proves that it ran and that the gems were already spent by then.
        Assert.InRange(gemsShown ?? 500, 0, 499);
        Assert.Empty(Offers.ActiveOffers());
        Game.AssertAgreesWithServer();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_schedule_outlives_the_program_and_a_damaged_one_starts_afresh(bool damaged)
    {
        Arrange(player => player.Shop.MakeOffer(Builder, 1000));
        var stored = StoredIndex(Builder);
        Visits += 3;
        if (damaged)
            DataFolder.Write(ScheduleFile, [1, 2, 3]);

        Game.Relaunch();

        // Visits went from 10 to 13: an intact file keeps the old index, while a damaged one gives
        // way to an index counted from 13, three higher.
        Assert.Equal(damaged ? stored + 3 : stored, StoredIndex(Builder));
    }

    private static UserSpecialOfferParameters Offer(string id) =>
        Assert.IsType<UserSpecialOfferParameters>(Offers.OfferForId(id));

    private static void Activate(string id) =>
        Receive($"'special_offers': {{'current': {{'upset': [{{'id': '{id}', 'ended_at': {Now + 1000}}}]}}}}");

    private static int? StoredIndex(string id) =>
        JsonOf(Utils.DecryptStringFromBytes(DataFolder.Read(ScheduleFile))).Optional<int>($"special_offer_last_show_{id}");

    /// <summary>Runs the window queue dry, as the base would.</summary>
    private int CountShowings()
    {
        var count = 0;
        // The cap of five ends the loop if windows keep coming. The step after each removal lets
        // the queue go on.
        for (Game.Step(); count < 5 && WindowsService.Instance.ShowNextWindow(WindowQueueTaskTypes.ShowInMetaScene); count++)
        {
            WindowsService.Instance.DestroyAllWindow();
            Game.Step();
        }

        return count;
    }
}
