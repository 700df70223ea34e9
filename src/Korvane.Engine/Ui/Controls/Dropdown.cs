/*
 * Keeps a list of options and a chosen index, and shows the choice in the caption. A click runs
 * Operate, which builds a popup under the canvas: a button over the whole canvas that closes it,
 * and a scrolling list with one button per option. A click on a row closes the popup and sets
 * Value, which raises ValueChanged if the index changes. _popup and Rows belong together, and
 * Close empties both.
 */
namespace Korvane.Engine.Ui;

/// <summary>Shows one option, and on a click a list of all of them in front of the rest of the canvas.</summary>
public class Dropdown : Control
{
    private const float ListPadding = 8;
    private const float TextMargin = 16;
    private const float RowHeight = 56;
    private const int VisibleRows = 8;

    private static readonly Color HighlightColor = Color.Hex(0x2E9BE6);

    private int _value;
    private UiObject? _popup;

    /// <summary>Raised with the new index by the player's changes and by those of code.</summary>
    public event Action<int>? ValueChanged;

    /// <summary>Shows the chosen option; the list's rows take their type from it.</summary>
    public required Label Caption { get; init; }

    public Sprite? ListSprite { get; init; }

    public Color ListColor { get; init; } = Color.Hex(0x223246);

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            // Copies the options, so later changes to the caller's list do not show. An open list
            // is closed because its rows hold the old options. The index is limited again without
            // raising ValueChanged: index 4 reads as 2 once three options are left.
            field = [.. value];
            Close();
            SetWithoutNotify(_value);
        }
    } = [];

    /// <summary>The index of the chosen option; 0 when there are none.</summary>
    public int Value
    {
        get => Limit(_value);
        set
        {
            // Compares limited indexes: with three options and 2 chosen, setting 9 raises nothing.
            var before = Value;
            SetWithoutNotify(value);
            if (Value != before)
                ValueChanged?.Invoke(Value);
        }
    }

    /// <summary>Null when there are no options.</summary>
    public string? SelectedOption => Options.Count > 0 ? Options[Value] : null;

    /// <summary>The rows of the open list; none while it is closed.</summary>
    public IReadOnlyList<Button> Rows { get; private set; } = [];

    public void SetWithoutNotify(int value)
    {
        // An object initializer may give the value before the options and the caption.
        _value = IsAttached ? Limit(value) : value;
        if (IsAttached)
            Caption.Text = SelectedOption;
    }

    public void Close()
    {
        _popup?.Destroy();
        _popup = null;
        Rows = [];
    }

    protected override void OnCreated() => SetWithoutNotify(_value);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The popup hangs under the canvas, not under this object, so it has to be removed here.
        Close();
    }

    protected override void Operate(PointerEvent pointer)
    {
        if (Options.Count == 0 || Owner.FindInParents<Canvas>() is not { } canvas)
            return;

        Rows = [.. Options.Select(MakeRow)];
        var content = new UiObject("Rows")
            .Spanning(Vector2.UnitY, Vector2.One)
            .With(new ColumnLayout { Stretch = true })
            .With(new ContentFitter { Vertical = true })
            .Holding(Rows.Select(row => row.Owner));
        // Anchored to the top edge with its pivot there too, the content grows downwards as rows
        // are added.
        content.Pivot = Align.Top.Point;
        var list = PlaceList(canvas)
            .With(new Image { Sprite = ListSprite, Color = ListColor })
            .Holding(new UiObject("Viewport").Stretched(ListPadding).Holding(content))
            .With(new ScrollView { Content = content, Vertical = true }, out var scroll);
        var outside = new UiObject("Outside").Stretched().With(new Button(), out var dismiss);
        dismiss.Clicked += Close;

        _popup = new UiObject("DropdownList").Stretched().Holding(outside, list);
        _popup.SetParent(canvas.Owner);
        scroll.Reveal(Rows[Value].Element);
    }

    /// <summary>
    /// The inner Max keeps the upper bound at 0 when there are no options, as Math.Clamp throws if
    /// it lies below the lower one.
    /// </summary>
    private int Limit(int index) => Math.Clamp(index, 0, Math.Max(Options.Count - 1, 0));

    private UiObject PlaceList(Canvas canvas)
    {
        var box = Element.ScreenRect;
        var (min, max) = (box.Min / canvas.ScaleFactor, box.Max / canvas.ScaleFactor);
        var (roomBelow, roomAbove) = (min.Y, canvas.Element.Size.Y - max.Y);
        var wanted = Math.Min(Options.Count, VisibleRows) * RowHeight + 2 * ListPadding;
        // Opens below if the list fits there or has at least as much room as above. Wanting 464
        // with 300 below and 500 above, it opens above in full; with only 200 above, it opens
        // below, is cut to 300 and scrolls.
        var below = roomBelow >= MathF.Min(wanted, roomAbove);
        var height = MathF.Min(wanted, below ? roomBelow : roomAbove);
        return new UiObject("List").Pinned(Align.BottomLeft, min.X, below ? min.Y - height : max.Y).Sized(max.X - min.X, height);
    }

    private Button MakeRow(string option, int index)
    {
        var text = new Label
        {
            Text = option,
            RichText = false,
            Alignment = Align.Left,
            Color = Caption.Color,
            FontSize = Caption.FontSize,
            MinFontSize = Caption.FontSize / 2,
            FontWeight = Caption.FontWeight,
        };
        var row = new Button();
        var highlight = new Image();
        // Subscribed before the row joins an object, because switching a control on raises
        // StateChanged, and that sets the first colour.
        row.StateChanged += state => highlight.Color = HighlightColor.WithAlpha(
            state is ControlState.Hovered or ControlState.Pressed ? 0.8f : index == Value ? 0.35f : 0);
        row.Clicked += () =>
        {
            // Closes first, so that listeners of ValueChanged find the list gone.
            Close();
            Value = index;
        };
        new UiObject(option).Sized(0, RowHeight).With(highlight).With(row)
            .Holding(new UiObject("Text").Stretched(new(TextMargin, 0)).With(text));
        return row;
    }
}
