namespace Korvane.Content.Interface;

public static partial class Kit
{
    /// <summary>A button with a price that turns red when the player cannot pay it, and is left out when there is none.</summary>
    public static UiObject BuyButton(string? key, Tone tone, out ButtonBuyLayout layout)
    {
        var button = new Button();
        var block = PriceWell(56, Amount(Icons.Coin, out var icon, out var price));
        return PricedKey(button, tone, Caption(key, TextStyle.Button, out _), block).Sized(400, ButtonHeight)
            .With(Buying(button, block, icon, price), out layout);
    }

    /// <summary>A bare price, for a card that is its own button.</summary>
    public static UiObject PriceTag(Button button, out ButtonBuyLayout layout, float size = 40) =>
        Row(Amount(Icons.Coin, out var icon, out var price, size).As(out var block))
            .With(Buying(button, block, icon, price), out layout);

    /// <summary>The large attack button with the price of the flight, in fuel unless another icon is given.</summary>
    public static UiObject GoToBattleButton(string key, out GoToBattleButtonLayout layout, Sprite? costIcon = null)
    {
        var button = new HierarchyButton();
        var price = PriceWell(68, Amount(costIcon ?? Icons.Fuel, out _, out var cost, 52));
        return PricedKey(button, Tone.Attack, Caption(key, TextStyle.Title.Outlined).Flexible(), price)
            .Sized(440, 112)
            .With(new GoToBattleButtonLayout { Button = button, Costs = [cost] }, out layout);
    }

    /// <summary>A level of the player's own. Those of towers and helicopters are bare numbers.</summary>
    public static UiObject PlayerLevel(float size, out Label level) => Icon(Icons.Level, size)
        .Holding(Text(TextStyle.Button.At(size * 13 / 30), out level).Stretched(new(size / 15, 0, size / 15, size / 30)));

    /// <summary>An avatar in its frame.</summary>
    public static UiObject Portrait(Sprite? avatar, float size, out Image image) =>
        Portrait(image = new() { Sprite = avatar, KeepAspect = true, DrawsWithoutSprite = false, TakesPointer = false }, size);

    /// <summary>The frame of an avatar round an image of any kind.</summary>
    public static UiObject Portrait(Image image, float size) => Shape(Skins.Rounded(size * 0.2f), Palette.Ink)
        .Sized(size, size)
        .Holding(
            new UiObject("Face").Stretched(4).With(image),
            Shape(Skins.Frame(size * 0.2f - 2, 3), Palette.Text).Stretched(2));

    /// <summary>A small dark tag with a clock and the time left.</summary>
    public static UiObject TimeTag(out Label time) => Shape(Skins.Pill, Palette.Ink.WithAlpha(0.88f))
        .AsRow(4, padding: new(4, 0, 12, 0))
        .Holding(Icon(Icons.Clock, 24), Text(TextStyle.Strong.At(22), out time))
        .Sized(0, 30).Fitted();

    private static ButtonBuyLayout Buying(Button button, UiObject block, Image icon, Label price) => new()
    {
        Button = button,
        Costs = [block.Add(new CostLayout { Icon = icon, Text = price })],
        BaseColor = Palette.Text,
        UnavailableColor = Palette.Lacking,
    };
}
