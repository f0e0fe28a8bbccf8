using System.Numerics;

namespace Brimoth;

/// <summary>Passes presses on its node to the draggable picture around.</summary>
public sealed class DragScrollItem : Component
{
    /// <summary>The nearest one above unless set.</summary>
    public ScrollItem? scrollItem;

    private ScrollItem? Item => scrollItem ?? Node.Parent?.GetAbove<ScrollItem>();

    protected override void OnPress(bool pressed) => Item?.Press(pressed);

    protected override void OnDrag(Vector2 delta) => Item?.Drag(delta);

    protected override bool OnWheel(float notches)
    {
        Item?.Scroll(notches);
        return Item is not null;
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            Item?.Press(false);
        }
    }
}
