/*
 * Builds the item card, the confirm window and the warning banner, and registers their builders
 * under the shared resource keys. Each is put together from Kit parts, and its layout component
 * receives the buttons, labels and icons that other code fills in or listens to. Icons and texts
 * that depend on the occasion are left empty here.
 */
namespace Korvane.Content.Interface;

/// <summary>The item card and the two dialogs that the whole game shares.</summary>
public static class CommonTemplates
{
    /// <summary>
    /// The size of the card's root, which its face stretches to fill.
    /// </summary>
    public static readonly Vector2 ItemSize = new(152, 176);

    public static void Register(AssetLibrary library)
    {
        library.AddTemplate(ResourcesList.UiCommonItemReward, ItemCard);
        library.AddTemplate(ResourcesList.UiConfirmWindow, Confirm);
        library.AddTemplate(ResourcesList.UiWarningWindow, Warning);
    }

    private static UiObject ItemCard()
    {
        // The parts are listed from back to front: glow, icon, then the dark strip under the
        // number. The strip is 136 wide, which leaves 8 on each side of the card's 152.
        var face = Kit.Card(
                Kit.Shape(Skins.Glow, Palette.Select.WithAlpha(0.55f)).Pinned(Align.Top, 0, 6).Sized(148, 148),
                Kit.Icon(null, 104, out var icon).Pinned(Align.Top, 0, -14),
                Kit.Shape(Skins.Rounded(11), Palette.Ink.WithAlpha(0.6f)).Pinned(Align.Bottom, 0, 8).Sized(136, 42)
                    .Holding(Kit.Text(TextStyle.Number, out var value).Stretched(new(6, 0))))
            .Stretched().With(new UiGroup(), out var look).Pressable(out var button);
        // Dims the face through its own group. The layout gets a second group on the root, so
        // fading the whole card does not undo the dimming: at 0.5 a disabled card shows at 0.5 ×
        // 0.45.
        button.StateChanged += state => look.Alpha = state == ControlState.Disabled ? 0.45f : 1;

        return Kit.Group(face, Kit.Layer().Pressable(out var tooltip)).Sized(ItemSize.X, ItemSize.Y)
            .With(new UiGroup(), out var group)
            .With(new ItemLayout
            {
                Icons = [icon],
                Values = [value],
                Button = button,
                TooltipButton = tooltip,
                CanvasGroup = group,
            });
    }

    private static UiObject Confirm()
    {
        // The well is wrapped in a row below, and the layout gets that row as its item, so the
        // icon and the amount can be hidden together.
        var price = Kit.Well(Kit.Amount(Icons.Gem, out var icon, out var value, 72)).AsRow(padding: new(40, 0)).Sized(0, 104);
        value.UpperCase = true;
        // The width is fixed at 880 and the height is fitted, so a long title wraps and makes the
        // panel taller. The cancel button has a set text, while the confirm button has none and is
        // labelled through the layout.
        var panel = Kit.Panel(
                Kit.Text(TextStyle.Number.At(36).Wrapped, out var title),
                Kit.Row(price).As(out var priceRow),
                Kit.Row(24, Align.Center,
                    Kit.Button("ui_text_cancel", Tone.Quiet, out var cancel),
                    Kit.Button(null, Tone.Go, out var confirm, out var confirmText)))
            .AsColumn(40, padding: new(64, 64, 64, 48)).Sized(880, 0).Fitted()
            .Holding(Kit.Shape(Skins.Pill, Palette.Attack).Pinned(Align.Top, 0, 4).Sized(160, 8).Floating())
            .With(new PopIn());

        // The order matters: the dimming layer comes first, so the panel and the currency plate
        // are drawn over it and stay bright.
        var root = Kit.Layer(Kit.Dim(out var backdrop), Kit.Readable(panel), Kit.CornerCurrencyPlate(out var plate));
        return root.With(new ConfirmLayout
        {
            CloseBack = backdrop,
            CancelButton = cancel,
            ConfirmButton = confirm,
            ConfirmTittle = [confirmText],
            TitleText = title,
            Item = priceRow,
            ItemIcon = icon,
            ItemValue = value,
            ItemsPlateLayout = plate,
        });
    }

    // A tap on it dismisses it.
    private static UiObject Warning()
    {
        // The frame floats, so it covers the banner without taking a place in the row. The width
        // follows the text up to 1600. The button sits on the banner itself, which makes its whole
        // surface the close button.
        var banner = Kit.Glass(
                Kit.Shape(Skins.Frame(16, 3), Palette.Attack).Stretched().Floating(),
                Kit.Icon(Icons.Info, 64),
                Kit.Text(TextStyle.Number, out var text))
            .AsRow(20, padding: new(32, 0, 48, 0)).Sized(0, 104).Fitted().With(new LayoutItem { MaxWidth = 1600 })
            .With(new Button(), out var close);
        // The clips move, scale and fade this wrapper, so the banner inside keeps the size that
        // was fitted to its text.
        var slider = Kit.Group(banner).Pinned(Align.Center, 0, 240).With(new UiGroup(), out var group);
        // Show fades in while it overshoots to 1.05 and settles at 1 after 0.24 seconds. Hide
        // fades out in 0.25 while it rises by 40.
        var animator = new Animator(
            new Clip("Show").Alpha(group, (0, 0), (0.15f, 1)).Scale(slider, (0, 0.8f), (0.14f, 1.05f), (0.24f, 1)),
            new Clip("Hide").Alpha(group, (0, 1), (0.25f, 0)).MoveY(slider, (0, 0), (0.25f, 40)));

        // The same animator is attached to the root and given to the layout, so the code that
        // holds the layout can start either clip by name.
        return Kit.Layer(slider).With(animator)
            .With(new WarningLayout { CloseButton = close, WarningText = text, Animator = animator });
    }
}
