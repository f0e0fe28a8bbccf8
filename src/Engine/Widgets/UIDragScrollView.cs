using System.Numerics;

namespace Brimoth.Engine;

/// <summary>Hands presses, drags and the wheel of its node to a scroll view. Switched off, it hands on nothing.</summary>
public sealed class UIDragScrollView : Component
{
    /// <summary>The nearest one above unless set.</summary>
    public UIScrollView? ScrollView { get; set; }

    /// <summary>True when the view takes drags: its content does not fit.</summary>
    internal bool CanScroll => View is { Enabled: true, CanMove: true };

    private UIScrollView? View => ScrollView.Alive() ? ScrollView : Node.GetAbove<UIScrollView>();

    protected internal override void OnPress(bool pressed) => View?.Press(pressed);

    protected internal override void OnDrag(Vector2 delta) => View?.Drag(delta);

    protected internal override bool OnWheel(float notches) => View?.ScrollByWheel(notches) == true;
}
