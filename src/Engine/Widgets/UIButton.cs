using System.Numerics;

namespace Brimoth.Engine;

public enum ButtonState
{
    Normal, Hover, Pressed, Disabled,
}

/// <summary>Looks and click of a node with a collider. A disabled button blocks what lies behind it and gets nothing.</summary>
public sealed class UIButton : Component
{
    /// <summary>How the log line of a press that did nothing ends.</summary>
    public const string Unhandled = "nobody handles the press of this button.";

    private bool _isEnabled = true;

    [NotCopied]
    private bool _isPressed;

    [NotCopied]
    private bool _isHovered;

    [NotCopied]
    private bool _isSunk;

    /// <summary>All handlers of a click, in order. Methods of components in a copied tree point at the copy.</summary>
    public Action<UIButton>? Click { get; set; }

    /// <summary>
    /// The one method of a screen that knows its buttons by name: it answers the click of a button without <see cref="Click"/>, with
    /// false when it doesn't know that button.
    /// </summary>
    public Func<UIButton, bool>? Message { get; set; }

    /// <summary>Unlike <see cref="Component.Enabled"/> this keeps the button in the way of the press.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set => Change(ref _isEnabled, value);
    }

    /// <summary>The sprite whose image and colour change; the node's own unless set.</summary>
    public UIPicture? Face { get; set; }

    /// <summary>Set it together with the sprite's image: every other look ends with this one. Empty keeps the sprite's.</summary>
    public string NormalImage { get; set; } = "";

    public string HoverImage { get; set; } = "";

    public string PressedImage { get; set; } = "";

    public string DisabledImage { get; set; } = "";

    /// <summary>The children of a pressed button sink by so many units, as its face does.</summary>
    public float Sink { get; set; }

    public Sound? ClickSound { get; set; }

    public float ClickVolume { get; set; } = 1;

    /// <summary>The one handler of presses besides the node's components: true when it goes down, false when it comes up.</summary>
    public Action<UIButton, bool>? Press { get; set; }

    /// <summary>Held down with the pointer on it. A disabled button never is.</summary>
    public bool IsPressed
    {
        get => _isPressed;
        internal set => Change(ref _isPressed, value && IsRunning);
    }

    public bool IsHovered
    {
        get => _isHovered;
        internal set => Change(ref _isHovered, value && IsRunning);
    }

    public ButtonState State => !_isEnabled ? ButtonState.Disabled
        : _isPressed ? ButtonState.Pressed
        : _isHovered ? ButtonState.Hover
        : ButtonState.Normal;

    /// <summary>Nothing is spent or lost by it, as by those that close a screen or claim a reward: see <see cref="PressFilter"/>.</summary>
    public bool IsHarmless { get; set; }

    /// <summary>Runs the first handler only, as the back key and the guide pointer do.</summary>
    public void ClickFirst()
    {
        if (Click?.GetInvocationList() is [Action<UIButton> first, ..])
        {
            first(this);
        }
        else
        {
            SendMessage();
        }
    }

    protected internal override void OnPress(bool pressed) => Press?.Invoke(this, pressed);

    protected internal override void OnClick()
    {
        if (ClickSound is { } sound)
        {
            App.Audio.Output?.Play(sound, ClickVolume * App.Audio.Volume, loop: false);
        }

        if (Click is null)
        {
            App.Guard(this, static c => ((UIButton)c).SendMessage());
            return;
        }

        foreach (var handler in Click.GetInvocationList())
        {
            // A handler that throws must not stop the others.
            if (!IsDestroyed)
            {
                App.Guard(this, c => ((Action<UIButton>)handler)((UIButton)c));
            }
        }
    }

    protected internal override void OnDisable() => IsPressed = IsHovered = false;

    /// <summary>A button that does nothing is a mistake, unless another component of its node takes the click.</summary>
    private void SendMessage()
    {
        var node = Node;
        if (Message?.Invoke(this) != true && Press is null && !node.Components.Any(c => c != this && c.Class.TakesClicks))
        {
            App.Log.Error($"{node}: {Unhandled}");
        }
    }

    private void Change(ref bool flag, bool value)
    {
        if (flag == value)
        {
            return;
        }

        var before = ImageOf(State);
        flag = value;
        var image = ImageOf(State);
        if (image != before && (Face ?? Node?.Get<UISprite>()) is UISprite sprite)
        {
            if (NormalImage.Length == 0)
            {
                NormalImage = sprite.Image;
            }

            sprite.Image = image.Length > 0 ? image : NormalImage;
        }

        if (Sink != 0 && _isSunk != (State == ButtonState.Pressed))
        {
            _isSunk = !_isSunk;
            foreach (var child in Node!.Children)
            {
                child.Position += new Vector3(0, _isSunk ? -Sink : Sink, 0);
            }
        }
    }

    private string ImageOf(ButtonState state)
    {
        var image = state switch
        {
            ButtonState.Disabled => DisabledImage,
            ButtonState.Pressed => PressedImage,
            ButtonState.Hover => HoverImage,
            _ => "",
        };
        return image.Length > 0 ? image : NormalImage;
    }
}
