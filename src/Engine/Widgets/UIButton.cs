namespace Brimoth.Engine;

/// <summary>An area that takes presses: centre and size in the node's own space. Without size it follows the widget.</summary>
public sealed class Collider : Component
{
    public System.Numerics.Vector3 Center { get; set; }

    public System.Numerics.Vector3 Size { get; set; }
}

/// <summary>Looks and click of a node with a collider. A disabled button blocks what lies behind it and gets nothing.</summary>
public class UIButton : Component
{
    /// <summary>All handlers of a click, in order. Methods of components in a copied tree point at the copy.</summary>
    public Action<UIButton>? Click { get; set; }

    /// <summary>Unlike <see cref="Component.Enabled"/> this keeps the button in the way of the press.</summary>
    public bool IsEnabled { get; set; } = true;

    /// <summary>The sprite whose image and colour change; the node's own unless set.</summary>
    public UIPicture? Face { get; set; }

    /// <summary>Empty keeps the sprite's image.</summary>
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
    public bool IsPressed { get; internal set; }

    /// <summary>Runs the first handler only, as the back key and the guide pointer do.</summary>
    public void ClickFirst()
    {
        if (Click?.GetInvocationList() is [Action<UIButton> first, ..])
        {
            first(this);
        }
    }
}
