/*
 * Edits one line of text at a caret. The static _focused lets one input at a time have the focus,
 * and Focus and Blur switch Input.WantsText along with it. On each update the focused input first
 * checks whether it must give up the focus, then applies the keystrokes, then places the caret.
 * Typing, deleting, caret moves and the Text setter all end in Edit, which stores text and caret
 * together.
 */
using System.Globalization;

namespace Korvane.Engine.Ui;

/// <summary>Returns the character to put into the text at the index, or '\0' to refuse the one that was typed.</summary>
public delegate char CharacterValidator(string text, int index, char typed);

/// <summary>One line of editable text. A click gives it the focus; Escape or a press elsewhere takes it away.</summary>
public class TextInput : Control
{
    private const float CaretWidth = 3;
    private const float BlinkPeriod = 1;

    private static TextInput? _focused;

    private string _text = "";
    /// <summary>
    /// Counts UTF-16 units, from 0 to the length of _text. Edit does not check it, so its callers
    /// must keep to that range.
    /// </summary>
    private int _caretIndex;
    private float _blinkTime;
    private Image? _caret;

    /// <summary>Raised by the player's changes and by those of code.</summary>
    public event Action<string>? TextChanged;

    public required Label Label { get; init; }

    /// <summary>Active while the text is empty.</summary>
    public SceneObject? Placeholder { get; init; }

    /// <summary>0 for no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Judges what is typed or pasted, not what code sets.</summary>
    public CharacterValidator? Validator { get; set; }

    public string Text
    {
        get => _text;
        set
        {
            var text = MaxLength > 0 && value.Length > MaxLength ? value[..MaxLength] : value;
            Edit(text, text.Length);
        }
    }

    public bool IsFocused => _focused == this;

    /// <summary>
    /// The start of the text element before the caret, so that a letter and its combining accent go
    /// as one: with "a", "e" and an accent before the caret at 3, the starts are 0 and 1, and the
    /// result is 1. At 0 there is no element to index.
    /// </summary>
    private int PreviousBoundary => _caretIndex > 0 ? StringInfo.ParseCombiningCharacters(_text[.._caretIndex])[^1] : 0;

    /// <summary>
    /// At the end of the text the next element has length 0, so Delete and Right change nothing
    /// there.
    /// </summary>
    private int NextBoundary => _caretIndex + StringInfo.GetNextTextElementLength(_text, _caretIndex);

    public void Focus()
    {
        if (IsFocused || !IsUsable)
            return;

        // Must come before the lines below, since Blur clears both _focused and Input.WantsText.
        _focused?.Blur();
        _focused = this;
        _blinkTime = 0;
        Input.WantsText = true;
    }

    public void Blur()
    {
        // Without this check, disabling some other input would stop the typing into the focused
        // one.
        if (!IsFocused)
            return;

        _focused = null;
        Input.WantsText = false;
        _caret?.Enabled = false;
    }

    protected override void OnCreated()
    {
        Label.RichText = false;
        Label.Wrap = false;
        // Takes no pointer, so that a click on the caret still reaches the input.
        _caret = new Image { TakesPointer = false, Enabled = false };
        new UiObject("Caret").With(_caret).SetParent(Label.Owner);
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Blur();
    }

    protected override void Operate(PointerEvent pointer)
    {
        Focus();
        // Passing the same text moves only the caret and raises no TextChanged.
        Edit(_text, Math.Min(Label.IndexAt(Label.Element.ScreenToLocal(pointer.Position).X), _text.Length));
    }

    protected override void OnUpdate(float dt)
    {
        if (IsFocused && (!IsUsable || IsPressedElsewhere()))
            Blur();
        foreach (var stroke in Input.Keystrokes)
        {
            // Asked again for each stroke, as Escape or a listener may take the focus away midway;
            // the strokes after that are dropped.
            if (IsFocused)
                Apply(stroke);
        }

        if (IsFocused && _caret is not null)
            ShowCaret(_caret, dt);
    }

    private bool IsPressedElsewhere()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && !WheelPinch.Owns(touch.Id) && !Element.ContainsScreenPoint(touch.Position))
                return true;
        }

        return false;
    }

    private void Apply(Keystroke stroke)
    {
        switch (stroke.Key)
        {
            case Key.None:
                Insert(stroke.Text);
                break;
            case Key.Backspace:
                // Both arguments are worked out from the old text and caret before Edit replaces
                // them.
                Edit(_text.Remove(PreviousBoundary, _caretIndex - PreviousBoundary), PreviousBoundary);
                break;
            case Key.Delete:
                Edit(_text.Remove(_caretIndex, NextBoundary - _caretIndex), _caretIndex);
                break;
            case Key.Left or Key.Right:
                Edit(_text, stroke.Key == Key.Left ? PreviousBoundary : NextBoundary);
                break;
            case Key.Home or Key.End:
                Edit(_text, stroke.Key == Key.Home ? 0 : _text.Length);
                break;
            case Key.Escape:
                Blur();
                break;
        }
    }

    private void Insert(string typed)
    {
        // Works on copies and calls Edit once, so a paste of many characters raises TextChanged at
        // most once.
        var (text, index) = (_text, _caretIndex);

        // What the font lacks would be drawn as a box. That covers the halves of a surrogate pair too.
        foreach (var character in typed.Where(Typeface.Of(Label.FontWeight).Has))
        {
            var accepted = Validator?.Invoke(text, index, character) ?? character;
            // A refusal, '\0', is a control character and is dropped here, as is a typed tab or
            // line break that the validator lets through. Once the text is full, the remaining
            // characters are skipped.
            if (!char.IsControl(accepted) && (MaxLength == 0 || text.Length < MaxLength))
                text = text.Insert(index++, accepted.ToString());
        }

        Edit(text, index);
    }

    private void Edit(string text, int caretIndex)
    {
        var changed = text != _text;
        _text = text;
        _caretIndex = caretIndex;
        // Restarts the blinking, so the caret is visible right after an edit or a move.
        _blinkTime = 0;
        if (IsAttached)
            Show();
        // Comes last, so that a listener already reads the new Text.
        if (changed)
            TextChanged?.Invoke(text);
    }

    private void Show()
    {
        Label.Text = _text;
        Placeholder?.Active = _text.Length == 0;
    }

    private void ShowCaret(Image caret, float dt)
    {
        // Visible for the first half of each period: 0.9 plus a step of 0.2 wraps to 0.1 and shows
        // the caret, while 0.5 hides it.
        _blinkTime = (_blinkTime + dt) % BlinkPeriod;
        var place = Label.CaretAt(_caretIndex);
        caret.Enabled = _blinkTime < BlinkPeriod / 2;
        caret.Color = Label.Color;
        caret.Element.Size = new(CaretWidth, place.Height);
        caret.Element.LocalPosition = place.Center.WithZ();
    }
}
