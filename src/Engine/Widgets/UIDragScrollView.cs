namespace Brimoth.Engine;

/// <summary>Hands presses, drags and the wheel of its node to a scroll view. Switched off, it hands on nothing.</summary>
public sealed class UIDragScrollView : Component
{
    /// <summary>The nearest one above unless set.</summary>
    public UIScrollView? ScrollView { get; set; }
}
