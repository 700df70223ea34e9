/*
 * Builds rows of pills that show what the player holds, one row each for currencies, league items
 * and blueprints. Every pill is a Balance, which starts as an icon button with a number; a plate
 * method then adds a gauge, a timer or a shop button as needed and copies the resulting controls
 * into a layout. Plate finally sets the pills' roots in a row, and the layout is attached to that
 * row.
 */
namespace Korvane.Content.Interface;

// What the player holds, as rows of pills for a window's header.
public static partial class Kit
{
    private const float PlateGap = 32;

    /// <summary>Fuel, coins and gems.</summary>
    public static UiObject CurrencyPlate(out ItemsPlateLayout layout, bool withFuel = true)
    {
        // Without fuel the pill is null, all fuel members of the layout become null too, and Plate
        // leaves the pill out.
        var fuel = withFuel ? new Balance(Icons.Fuel, 208) : null;
        var coins = new Balance(Icons.Coin, 240);
        var gems = new Balance(Icons.Gem, 216);
        // Filling the layout also changes the pills, since the Add methods build their parts as
        // they are called. Each should be called once per pill, or the part appears twice.
        layout = new()
        {
            FuelIconButton = fuel?.IconButton,
            FuelLayout = fuel is null ? null : FuelGauge(fuel),
            FuelButton = fuel?.AddShopButton(),
            CoinsIconButton = coins.IconButton,
            CoinsSlider = coins.AddGauge(Palette.Coins),
            CoinsButton = coins.AddShopButton(),
            CoinsValueText = coins.Value,
            GoldIconButton = gems.IconButton,
            GoldButton = gems.AddShopButton(),
            GoldValueText = gems.Value,
        };
        return Plate(fuel, coins, gems).Named("CurrencyPlate").With(layout);
    }

    /// <summary>The currency plate for the root of a dialog, on the very spot where the HUD has it.</summary>
    public static UiObject CornerCurrencyPlate(out ItemsPlateLayout layout, bool withFuel = true) =>
        CurrencyPlate(out layout, withFuel).Pinned(Align.TopRight, -132, -28).Fitted();

    /// <summary>League tickets and reputation.</summary>
    public static UiObject LeaguePlate(out LeagueItemsPlateLayout layout)
    {
        var tickets = new Balance(Icons.Ticket, 192);
        var reputation = new Balance(Icons.Reputation, 192);
        // Initializers run from top to bottom, so the timer has to stay above the line that reads
        // time.
        layout = new()
        {
            LeagueTicketsValueText = tickets.Value,
            LeagueTicketsTimer = tickets.AddTimer(out var time),
            LeagueTicketsTimeText = time,
            LeagueTicketsSlider = tickets.AddGauge(Palette.Tickets),
            LeagueTicketsButton = tickets.IconButton,
            ReputationValueText = reputation.Value,
            ReputationButton = reputation.IconButton,
        };
        return Plate(tickets, reputation).Named("LeaguePlate").With(layout);
    }

    /// <summary>The three blueprints that perks are researched with.</summary>
    public static UiObject BlueprintPanel(out SchemesResourcePanelLayout layout)
    {
        Balance[] blueprints = [new(Icons.Blueprint, 144), new(Icons.Blueprint, 144), new(Icons.Blueprint, 144)];
        // The three arrays run in the same order: entries with the same index belong to the same
        // pill.
        layout = new()
        {
            ItemsValue = [.. blueprints.Select(blueprint => blueprint.Value)],
            ItemsIcons = [.. blueprints.Select(blueprint => blueprint.Image)],
            ItemsButtons = [.. blueprints.Select(blueprint => blueprint.IconButton)],
        };
        return Plate(blueprints).Named("BlueprintPanel").With(layout);
    }

    /// <summary>
    /// OfType drops null entries, so Plate(null, coins, gems) gives a row of two pills with no gap
    /// left for the first.
    /// </summary>
    private static UiObject Plate(params Balance?[] balances) =>
        Row(PlateGap, Align.Right, balances.OfType<Balance>().Select(balance => balance.Root));

    /// <summary>
    /// The layout is attached to the pill's own root and returned, so that the currency plate's
    /// layout can refer to it.
    /// </summary>
    private static FuelLayout FuelGauge(Balance fuel) => fuel.Root.Add(new FuelLayout
    {
        Fuel = fuel.AddGauge(Palette.Fuel),
        FuelValue = fuel.Value,
        Timer = fuel.AddTimer(out var time),
        TimerText = time,
    });

    /// <summary>One pill of a plate, whose icon is a button of its own.</summary>
    private sealed class Balance
    {
        private const float IconRoom = 56;
        private const float PlusRoom = 56;

        /// <summary>
        /// Holds the number and the gauge between the icon and the right edge. AddShopButton
        /// narrows it, and both contents follow because they are anchored to it.
        /// </summary>
        private readonly UiObject _room;

        public Balance(Sprite icon, float width)
        {
            // The right margin of 16 is the one without a plus; ShowPlus goes back to the same
            // number, so keep the two equal.
            Root = Surface(Skins.Plate,
                Group(Text(TextStyle.Number, out var value).Stretched()).Stretched(new(IconRoom, 0, 16, 0)).As(out _room),
                Group(Icon(icon, 68, out var image).Pressable(out var button)).Pinned(Align.Left, 18))
                .Sized(width, 56);
            Value = value;
            Image = image;
            IconButton = button;
        }

        public UiObject Root { get; }

        public Label Value { get; }

        public Image Image { get; }

        public Button IconButton { get; }

        /// <summary>A thin bar under the number.</summary>
        public Slider AddGauge(Color color)
        {
            // Lifts the number's lower edge by 11 to make way for the gauge, which lies between 5
            // and 15 above the bottom, matching its height of 10.
            Value.Element.Stretched(new(0, 0, 0, 11));
            _room.Holding(Gauge(color, out var slider, 10).Spanning(Vector2.Zero, Vector2.UnitX, new(2, -15, 2, 5)));
            return slider;
        }

        /// <summary>Makes the pill a button, marked by a plus for as long as it can be used.</summary>
        public Button AddShopButton()
        {
            var plus = Shape(Skins.Button(Palette.Go, pressed: true), Color.White).Sized(46, 50).Pinned(Align.Right, -5, 2)
                .Holding(Icon(Icons.Plus, 26).Pinned(Align.Center, 0, -1));
            // The whole pill becomes a button here, separate from the icon's own button inside it.
            Root.Holding(plus).Pressable(out var button);
            button.StateChanged += state => ShowPlus(state != ControlState.Disabled);
            // Sets the starting look directly, as the handler above runs only when the state
            // changes.
            ShowPlus(true);
            return button;

            void ShowPlus(bool shown)
            {
                plus.Active = shown;
                // Gives the number the room the plus does not need: in a pill 240 wide, 128 with
                // the plus and 168 without.
                _room.Stretched(new(IconRoom, 0, shown ? PlusRoom : 16, 0));
            }
        }

        /// <summary>A tag that hangs from the pill.</summary>
        public UiObject AddTimer(out Label time)
        {
            // Starts hidden; the tag is returned so that the caller's layout can show it.
            var tag = TimeTag(out time).Pinned(Align.Bottom, 0, -27).Inactive();
            Root.Holding(tag);
            return tag;
        }
    }
}
