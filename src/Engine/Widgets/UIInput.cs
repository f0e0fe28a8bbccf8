/*
 * Keeps an editable string with a cursor and shows it through a label. Events come in through
 * Take: text and compositions go by Compose and Insert, deleting keys straight to Replace, and
 * both end in the Value setter, which cuts to the limit, redraws and raises Changed. Because a
 * Changed handler may set Value again in the middle of an edit, the methods on that path clamp the
 * cursor and the composed count afterwards. SetFocus keeps HasFocus, the app's Focus and the
 * device's text input in step.
 */
using System.Globalization;

namespace Brimoth.Engine;

/// <summary>A line that the player types. While it has the focus it takes all keys; Escape or a press elsewhere leaves it.</summary>
public sealed class UIInput : Component
{
    private static readonly Color SelectionColor = new(0.14f, 0.45f, 0.78f, 1);

    private string _value = "";
    private string _hint = "";
    private UILabel? _label;
    private Color? _color;

    /// <summary>
    /// An index in chars from 0 to the value's length, not a count of graphemes; Step moves it by
    /// whole graphemes.
    /// </summary>
    [NotCopied]
    private int _cursor;

    /// <summary>So many characters before the cursor are still being composed. They count, but what comes next replaces them.</summary>
    [NotCopied]
    private int _composed;

    [NotCopied]
    private bool _isAllSelected;

    public string Value
    {
        get => _value;
        set
        {
            // Null becomes empty, and the cut comes before the comparison: with a limit of 3,
            // setting "abcd" over "abc" raises no Changed.
            value = Truncate(value ?? "");
            if (_value != value)
            {
                _value = value;
                (_cursor, _composed) = (Math.Min(_cursor, value.Length), 0);
                if (!HasFocus)
                {
                    _cursor = value.Length;
                }

                Show();
                Changed?.Invoke(this);
            }
        }
    }

    public UILabel? Label
    {
        get => _label;
        set
        {
            _label = value;
            if (value is not null)
            {
                // What players type is never markup.
                value.Markup = false;
                // Read before Show, which overwrites the label's colour; later looks are worked
                // out from this one, so the paler hint doesn't fade further with each redraw.
                _color = value.Color;
                Show();
            }
        }
    }

    /// <summary>Shown, paler, while there is no value.</summary>
    public string Hint
    {
        get => _hint;
        set
        {
            _hint = value;
            Show();
        }
    }

    /// <summary>In graphemes; 0 for no limit.</summary>
    public int CharacterLimit { get; set; }

    public bool ReturnSubmits { get; set; } = true;

    public Action<UIInput>? Submit { get; set; }

    /// <summary>Enter presses it, after <see cref="Submit"/>.</summary>
    public UIButton? DefaultButton { get; set; }

    public Action<UIInput>? Changed { get; set; }

    [field: NotCopied]
    public bool HasFocus { get; private set; }

    public void SetFocus(bool focus)
    {
        if (HasFocus == focus || (focus && !IsRunning))
        {
            return;
        }

        var input = App.Input;
        // The old input lets go first, since its own SetFocus(false) clears the app's Focus and
        // turns text input off; done later, it would undo what is set below.
        if (focus && input.Focus.Alive())
        {
            input.Focus.SetFocus(false);
        }

        (HasFocus, _isAllSelected) = (focus, false);
        input.Focus = focus ? this : null;
        _cursor = _value.Length;
        App.Device.SetTextInput(focus);
        Show();
    }

    protected internal override void OnClick() => SetFocus(true);

    protected internal override void OnDisable()
    {
        if (HasFocus && !IsDestroyed)
        {
            SetFocus(false);
        }
    }

    protected internal override void OnDestroy()
    {
        // Reached with the focus still held when OnDisable skipped a destroyed component. It
        // resets the app and device directly, without drawing the label, and leaves the focus
        // alone if another input has it.
        if (HasFocus && App.Current.Input.Focus == this)
        {
            App.Current.Input.Focus = null;
            App.Current.Device.SetTextInput(false);
        }
    }

    internal void Take(InputEvent input)
    {
        if (input.Kind is InputKind.Text or InputKind.Composition)
        {
            Compose(input.Text, isDone: input.Kind == InputKind.Text);
            return;
        }

        switch (input.Key)
        {
            case Key.A when App.Input.IsCommandHeld:
                (_isAllSelected, App.Input.IsCompositionLeft) = (_value.Length > 0, true);
                Show();
                break;
            // Stands before the cases for a single grapheme, which would otherwise take the key
            // while everything is selected.
            case Key.Backspace or Key.Delete when _isAllSelected:
                Replace(0, _value.Length, "");
                break;
            case Key.Enter when ReturnSubmits:
                // The focus goes before Submit runs, so a handler that calls SetFocus(true) keeps
                // it. The button's IsEnabled is read after Submit, so the handler can also decide
                // whether it gets pressed.
                SetFocus(false);
                Submit?.Invoke(this);
                if (DefaultButton is { IsEnabled: true })
                {
                    DefaultButton.ClickFirst();
                }

                break;
            case Key.Enter:
                Insert("\n");
                break;
            case Key.Backspace when _cursor > 0:
                var before = Step(-1);
                Replace(before, _cursor - before, "");
                break;
            case Key.Delete when _cursor < _value.Length:
                Replace(_cursor, Step(1) - _cursor, "");
                break;
            case Key.V when App.Input.IsCommandHeld:
                Insert(App.Device.Clipboard);
                break;
            case Key.C or Key.X when App.Input.IsCommandHeld && _value.Length > 0:
                App.Device.Clipboard = _value;
                if (input.Key == Key.X)
                {
                    Replace(0, _value.Length, "");
                }

                break;
            case Key.Left or Key.Right:
                MoveCursor(Step(input.Key == Key.Left ? -1 : 1));
                break;
            case Key.Home or Key.Up or Key.End or Key.Down:
                MoveCursor(input.Key is Key.Home or Key.Up ? 0 : _value.Length);
                break;
        }
    }

    private void MoveCursor(int place)
    {
        (_cursor, _isAllSelected) = (place, false);
        App.Input.IsCompositionLeft = true;
        Show();
    }

    /// <param name="isDone">Else the next text takes its place.</param>
    private void Compose(string text, bool isDone)
    {
        // A composition "ni" sets the count to 2, and the next text replaces those two chars.
        // After a cursor move or select-all they stay as typed, so nothing is replaced. The count
        // is read here because the Value setter zeroes it.
        var replaced = App.Input.IsCompositionLeft ? 0 : _composed;
        if (text.Length + replaced > 0)
        {
            var typed = Insert(text, replaced);

            // A change handler may have set another value.
            _composed = isDone ? 0 : Math.Min(typed, _cursor);
        }
    }

    /// <summary>In place of what is selected, else of so many characters before the cursor. Returns how many there was room for.</summary>
    private int Insert(string text, int replaced = 0)
    {
        var (start, length) = _isAllSelected ? (0, _value.Length) : (_cursor - replaced, replaced);
        text = string.Concat(text.Where(c => !char.IsControl(c) || (c == '\n' && !ReturnSubmits)));
        // Room is what the limit leaves beside the text that stays, so the new text is cut and not
        // the value's tail: limit 5, "abcd", cursor 1, inserting "xyz" gives "axbcd". It can be
        // negative if the limit was lowered later; then nothing goes in.
        var room = CharacterLimit > 0 ? CharacterLimit - new StringInfo(_value.Remove(start, length)).LengthInTextElements : int.MaxValue;
        var typed = new StringInfo(text);
        text = typed.LengthInTextElements <= room ? text : room > 0 ? typed.SubstringByTextElements(0, room) : "";
        Replace(start, length, text);
        return text.Length;
    }

    private void Replace(int start, int length, string text)
    {
        // Set before Value, because the setter draws the cursor and calls Changed.
        var cursor = start + text.Length;
        (_cursor, _isAllSelected) = (cursor, false);
        Value = _value.Remove(start, length).Insert(start, text);

        // A change handler may have set another value.
        _cursor = Math.Min(cursor, _value.Length);
    }

    /// <summary>The cursor's place one grapheme to the left (-1) or to the right (1).</summary>
    private int Step(int direction)
    {
        // Holds the index at which each grapheme starts. For "e", a combining accent and "x" that
        // is 0 and 2, so left from 2 gives 0, and right from 2 finds no start and gives the
        // length, 3.
        var starts = StringInfo.ParseCombiningCharacters(_value);
        return direction < 0
            ? starts.LastOrDefault(s => s < _cursor)
            : starts.FirstOrDefault(s => s > _cursor, _value.Length);
    }

    private string Truncate(string text) =>
        CharacterLimit > 0 && new StringInfo(text) is var letters && letters.LengthInTextElements > CharacterLimit
            ? letters.SubstringByTextElements(0, CharacterLimit)
            : text;

    private void Show()
    {
        if (!_label.Alive())
        {
            return;
        }

        var isEmpty = _value.Length == 0 && !HasFocus;
        var color = _color ?? Color.White;
        _label.Color = isEmpty ? color.WithAlpha(color.A * 0.5f) : _isAllSelected ? SelectionColor : color;
        _label.Text = isEmpty ? _hint : HasFocus && !_isAllSelected ? _value.Insert(_cursor, "|") : _value;
    }
}
