namespace Brimoth.Engine;

/// <summary>What a window reports until the game's next frame, in the order in which the player did it.</summary>
/// <param name="isTextLate">
/// The system reports the text of an input method after all keys, even after the Space or Enter that ended it. What a key types follows
/// that key at once.
/// </param>
public sealed class InputBuffer(bool isTextLate)
{
    private readonly List<InputEvent> _events = [];

    /// <summary>What the input method was composing last.</summary>
    private string _composed = "";

    public void Add(InputEvent input)
    {
        if (input.Kind == InputKind.Composition && input.Text.Length > 0)
        {
            _composed = input.Text;
        }

        var isTyped = input.Text != _composed && _events is [.., { Kind: InputKind.KeyDown, Key: Key.None or (>= Key.A and <= Key.X) }];
        var isLate = isTextLate && input.Kind == InputKind.Text && !isTyped;
        var key = isLate ? _events.FindIndex(static e => e.Kind == InputKind.KeyDown) : -1;
        _events.Insert(key < 0 ? _events.Count : key, input);
    }

    public void SendTo(Input input)
    {
        _events.ForEach(input.Push);
        _events.Clear();
    }
}
