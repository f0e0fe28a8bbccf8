using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Events from the window or a test, dispatched to the nodes before they update.</summary>
public sealed class Input(App app)
{
    /// <summary>A press that moved farther is a drag.</summary>
    public const float DragDistance = 8;

    private readonly Queue<InputEvent> _events = new();
    private readonly List<Key> _released = [];
    private readonly HashSet<Key> _held = [];
    private UIButton? _hovered;
    private Vector2? _hoverPosition;

    /// <summary>What the system was composing last.</summary>
    private string _composed = "";

    public Touch Current { get; private set; } = new();

    /// <summary>Touches that are down, oldest first, and those that ended in this frame.</summary>
    public List<Touch> Touches { get; } = [];

    /// <summary>Off: only touch 0 counts.</summary>
    public bool MultiTouch { get; set; } = true;

    /// <summary>True in a frame with any touch, wheel or key.</summary>
    public bool AnyActivity { get; private set; }

    /// <summary>The back key: Escape, on release, when no text input took it.</summary>
    public bool BackReleased => IsReleased(Key.Escape);

    /// <summary>Notches of this frame, up is positive, wherever the pointer is.</summary>
    public float Wheel { get; private set; }

    /// <summary>
    /// The player still sees an earlier frame than the last one, so new presses are no clicks: what he presses may be gone, and what has
    /// taken its place he doesn't know yet. Only the button that he has just pressed he may press again.
    /// </summary>
    public bool IsBehind
    {
        get => Filter.IsBehind;
        set => Filter.IsBehind = value;
    }

    /// <summary>The player sees nothing of the game, so all new presses are dropped.</summary>
    public bool IsCovered { get; set; }

    public PressFilter Filter { get; } = new();

    /// <summary>The text input that takes all keys.</summary>
    public UIInput? Focus
    {
        get;
        internal set => (field, IsCompositionLeft) = (value, true);
    }

    /// <summary>The player has turned elsewhere since the system composed something: it stays as it was.</summary>
    internal bool IsCompositionLeft { get; set; }

    /// <summary>Ctrl turns the letters into commands. With Alt it types, as AltGr does on Windows.</summary>
    internal bool IsCommandHeld => IsHeld(Key.Control) && !IsHeld(Key.Alt);

    internal List<Collider> Colliders { get; } = [];

    /// <summary>True while the key is down, when no text input takes it.</summary>
    public bool IsHeld(Key key) => _held.Contains(key);

    /// <summary>True in the frame in which the key came up, when no text input took it.</summary>
    public bool IsReleased(Key key) => _released.Contains(key);

    public void Push(InputEvent input)
    {
        if (input.Kind != InputKind.Down || !IsCovered)
        {
            _events.Enqueue(input);
        }
    }

    internal void Dispatch()
    {
        AnyActivity = Touches.Count > 0;
        Wheel = 0;
        _released.Clear();
        for (var i = Touches.Count - 1; i >= 0; i--)
        {
            if (Touches[i].Phase == TouchPhase.Ended)
            {
                Touches.RemoveAt(i);
            }
            else
            {
                Touches[i].Phase = TouchPhase.Moved;
                Touches[i].Delta = default;
            }
        }

        // A tap within one frame ends in the next one, so that everybody sees its beginning.
        while (_events.TryPeek(out var input) && !IsForNextFrame(input))
        {
            _events.Dequeue();
            Handle(input);
        }

        for (var i = 0; i < Touches.Count; i++)
        {
            Drag(Touches[i]);
        }

        // A mouse reports many moves in a frame; only the last one counts.
        if (_hoverPosition is { } position)
        {
            _hoverPosition = null;
            Hover(position);
        }
    }

    private bool IsForNextFrame(InputEvent input)
    {
        if (input.Kind is not (InputKind.Up or InputKind.Down or InputKind.Cancel) || Find(input.Touch) is not { } touch)
        {
            return false;
        }

        if (input.Kind == InputKind.Down && touch.Phase != TouchPhase.Ended)
        {
            // Its release was lost.
            End(touch);
        }

        return input.Kind == InputKind.Down || touch.Phase == TouchPhase.Began;
    }

    private Touch? Find(int id)
    {
        foreach (var touch in Touches)
        {
            if (touch.Id == id)
            {
                return touch;
            }
        }

        return null;
    }

    private void Handle(InputEvent input)
    {
        // Moving the mouse alone is no activity.
        AnyActivity |= input.Kind != InputKind.Move;
        IsCompositionLeft |= input.Kind == InputKind.Cancel;
        switch (input.Kind)
        {
            case InputKind.Down when input.Touch == 0 || MultiTouch:
                Begin(input);
                break;
            case InputKind.Move:
                Move(input);
                break;
            case InputKind.Up when Find(input.Touch) is { } touch:
                Move(input);
                Drag(touch);
                End(touch);
                break;
            case InputKind.Cancel when Find(input.Touch) is { Phase: not TouchPhase.Ended } touch:
                touch.IsClickDropped = true;
                End(touch);
                break;
            case InputKind.Wheel:
                Wheel += input.Amount;
                DispatchWheel(input);
                break;
            case InputKind.KeyDown when input.Key is Key.Control or Key.Alt:
                _held.Add(input.Key);
                break;
            case InputKind.Text or InputKind.Composition:
                TakeText(input);
                break;
            case InputKind.KeyDown when Focus.Alive():
                app.Guard(Focus, c => ((UIInput)c).Take(input));
                break;
            case InputKind.KeyDown:
                _held.Add(input.Key);
                break;
            case InputKind.KeyUp:
                Release(input.Key);
                break;
        }
    }

    private void TakeText(InputEvent input)
    {
        if (IsCompositionLeft && input.Kind == InputKind.Text && input.Text == _composed)
        {
            // Some systems still hand over what was being composed. The text that the player has left has it already.
            _composed = "";
            return;
        }

        if (IsCommandHeld && _composed.Length == 0)
        {
            // Letters that aren't Latin are typed by a command as well.
            return;
        }

        if (Focus.Alive())
        {
            app.Guard(Focus, c => ((UIInput)c).Take(input));
        }

        if (input.Text.Length > 0)
        {
            (_composed, IsCompositionLeft) = (input.Kind == InputKind.Composition ? input.Text : "", false);
        }
    }

    private void Release(Key key)
    {
        _held.Remove(key);
        if (!Focus.Alive())
        {
            _released.Add(key);
        }
        else if (key == Key.Escape)
        {
            // Escape leaves the text and goes no further.
            Focus.SetFocus(false);
        }
    }

    // ---- Presses

    private void Begin(InputEvent input)
    {
        var touch = new Touch { Id = input.Touch, Phase = TouchPhase.Began, Position = input.Position, Start = input.Position };
        Touches.Add(touch);
        Current = touch;
        touch.Pressed = touch.Hovered = NodeAt(input.Position);
        if (Focus.Alive() && Focus.Node != touch.Pressed)
        {
            Focus.SetFocus(false);
        }

        var isLate = IsBehind && !Filter.IsPressedAgain(touch.Pressed, input.Position);
        touch.IsClickDropped = !isLate && !Filter.Take(touch.Pressed, input.Position);
        touch.OnlyScrolls = isLate || touch.IsClickDropped || touch.Pressed?.Get<UIButton>() is { IsEnabled: false };
        UpdatePressedLook(touch);
        Press(touch, isDown: true);
    }

    private void Move(InputEvent input)
    {
        if (Find(input.Touch) is not { } touch)
        {
            if (input.Touch == 0)
            {
                _hoverPosition = input.Position;
            }

            return;
        }

        var delta = input.Position - touch.Position;
        touch.Position = input.Position;
        touch.Delta += delta;
        touch.Undelivered += delta;
    }

    /// <summary>One call a frame with all of its movement.</summary>
    private void Drag(Touch touch)
    {
        if (touch.Undelivered == default || touch.Phase == TouchPhase.Ended)
        {
            return;
        }

        Current = touch;
        touch.Hovered = NodeAt(touch.Position);
        UpdatePressedLook(touch);
        touch.IsDragging |= Vector2.Distance(touch.Position, touch.Start) > DragDistance;
        if (!touch.IsDragging)
        {
            return;
        }

        var delta = new Vector2(touch.Undelivered.X, -touch.Undelivered.Y);
        touch.Undelivered = default;
        ForEach(touch.Pressed, c =>
        {
            if (c.IsRunning && c.Class.Drags && (!touch.OnlyScrolls || c is UIDragScrollView))
            {
                // A list that has nothing to scroll leaves the click alone.
                touch.IsClickDropped |= c is not UIDragScrollView { CanScroll: false };
                c.OnDrag(delta);
            }
        });
    }

    private void End(Touch touch)
    {
        Current = touch;
        touch.Phase = TouchPhase.Ended;
        touch.Hovered = NodeAt(touch.Position);
        var button = touch.Pressed.Alive() ? touch.Pressed.Get<UIButton>() : null;
        UpdatePressedLook(touch);
        Press(touch, isDown: false);

        // The release may have disabled the button, hidden it or dropped the click.
        var isClick = touch.Pressed.Alive() && touch.Pressed.ActiveInHierarchy && touch.Pressed == touch.Hovered
            && !touch.IsClickDropped && !touch.OnlyScrolls
            && button is not ({ IsEnabled: false } or { IsDestroyed: true });
        touch.IsTaken = isClick && button is not null;
        touch.IsMissed = !touch.IsTaken && !touch.IsClickDropped && !touch.IsDragging;
        if (isClick)
        {
            ForEach(touch.Pressed, static c =>
            {
                if (c.IsRunning)
                {
                    c.OnClick();
                }
            });
        }

        if (touch.Id == 0)
        {
            Hover(touch.Position);
        }
    }

    private void Press(Touch touch, bool isDown)
    {
        ForEach(touch.Pressed, c =>
        {
            // Whoever was hidden or switched off meanwhile still learns of the release.
            if ((c.IsRunning || !isDown) && (!touch.OnlyScrolls || c is UIDragScrollView))
            {
                c.OnPress(isDown);
            }
        });
    }

    /// <summary>The button under the pointer looks pressed; leaving it ends that.</summary>
    private static void UpdatePressedLook(Touch touch)
    {
        if (touch.Pressed.Alive() && touch.Pressed.Get<UIButton>() is { } button)
        {
            button.IsPressed = button.IsEnabled && !touch.OnlyScrolls && touch.Phase != TouchPhase.Ended && touch.Pressed == touch.Hovered;
        }
    }

    private void Hover(Vector2 position)
    {
        var button = NodeAt(position)?.Get<UIButton>();
        if (button != _hovered)
        {
            if (_hovered.Alive())
            {
                _hovered.IsHovered = false;
            }

            _hovered = button;
            button?.IsHovered = true;
        }
    }

    private void DispatchWheel(InputEvent input)
    {
        for (var node = NodeAt(input.Position); node is not null; node = node.Parent)
        {
            for (var i = 0; i < node.Components.Count; i++)
            {
                var used = false;
                if (node.Components[i] is { IsRunning: true } component)
                {
                    app.Guard(component, c => used = c.OnWheel(input.Amount));
                }

                if (used)
                {
                    return;
                }
            }
        }
    }

    private void ForEach(Node? node, Action<Component> call)
    {
        if (!node.Alive())
        {
            return;
        }

        // Handlers may add and remove components.
        foreach (var component in node.Components.ToArray())
        {
            if (component.Alive())
            {
                app.Guard(component, call);
            }
        }
    }

    // ---- What lies under a point

    /// <summary>The node that a press at this place of the frame gets; null for none.</summary>
    public Node? NodeAt(Vector2 position)
    {
        Collider? top = null;
        foreach (var collider in Colliders)
        {
            if (collider.IsRunning && collider.IsAt(position, app.Cameras) && (top is null || IsAbove(collider, top)))
            {
                top = collider;
            }
        }

        return top?.Node;
    }

    private static bool IsAbove(Collider one, Collider other)
    {
        var order = (one.Node.Layer != Layers.World).CompareTo(other.Node.Layer != Layers.World);
        var (panel, otherPanel) = (one.Node.GetAbove<UIPanel>(), other.Node.GetAbove<UIPanel>());
        order = order != 0 ? order : (panel?.Depth ?? 0).CompareTo(otherPanel?.Depth ?? 0);
        if (order == 0 && panel != otherPanel)
        {
            // Drawn one after the other, whatever the depths inside.
            return otherPanel is null || (panel is not null && IsLater(panel.Node, otherPanel.Node));
        }

        order = order != 0 ? order : one.Depth.CompareTo(other.Depth);
        return order != 0 ? order > 0 : IsLater(one.Node, other.Node);
    }

    /// <summary>Later in the tree: drawn above, when all else is equal.</summary>
    private static bool IsLater(Node one, Node other)
    {
        // Climb to the same depth, then to the children of the common ancestor.
        var (a, b) = (one, other);
        var deeperBy = Depth(one) - Depth(other);
        for (var step = 0; step < Math.Abs(deeperBy); step++)
        {
            (a, b) = deeperBy > 0 ? (a.Parent!, b) : (a, b.Parent!);
        }

        if (a == b)
        {
            return deeperBy > 0;
        }

        while (a.Parent != b.Parent)
        {
            (a, b) = (a.Parent!, b.Parent!);
        }

        return a.SiblingIndex > b.SiblingIndex;

        static int Depth(Node node)
        {
            var depth = 0;
            for (var above = node.Parent; above is not null; above = above.Parent)
            {
                depth++;
            }

            return depth;
        }
    }
}
