namespace Brimoth;

/// <summary>
/// A value that two fingers, the wheel and the keys W and E change between two bounds. A list around stands still
/// meanwhile. Nothing happens below an open popup or box.
/// </summary>
public abstract class PinchZoomBase : Component
{
    private UIScrollView? _scrollView;
    private bool _isScaling;

    /// <summary>Two fingers hold the list still.</summary>
    private bool _isHolding;

    protected float Value { get; set; }

    protected float Min { get; set; }

    protected float Max { get; set; }

    /// <summary>Change of the value for a unit that the fingers spread, and for a notch of the wheel.</summary>
    protected float TouchFactor { get; set; }

    protected float MouseFactor { get; set; }

    /// <summary>Whether the value rises or falls when the fingers spread.</summary>
    protected virtual int SpreadSign => 1;

    private static bool IsCovered => PopupManager.Instance.CheckOpenPopup() || MsgBox.Instance.CheckOpenPopup();

    public bool IsScaling() => _isScaling;

    public void Changefactor(float factor) => TouchFactor = factor;

    protected void SetScrollView(UIScrollView? scrollView)
    {
        _scrollView = scrollView;
        scrollView?.ScrollsByWheel = false;
    }

    /// <summary>Bounds hold from the next change on.</summary>
    protected void SetBounds(float min, float max) => (Min, Max) = (min, max);

    protected void Add(float delta)
    {
        Value = Math.Clamp(Value + delta, Min, Max);
        Apply();
    }

    protected virtual void Apply() { }

    /// <summary>W enlarges the picture, E shrinks it.</summary>
    protected abstract float ValueAfterKey(bool isLarger);

    protected override void OnUpdate()
    {
        if (PinchGesture.IsHeld(App.Input))
        {
            Pinch();
            return;
        }

        if (_isHolding)
        {
            EndPinch();
        }

        ZoomByWheelOrKey();
    }

    private void Pinch()
    {
        if (IsCovered)
        {
            return;
        }

        _isHolding = true;
        _scrollView?.Enabled = false;
        var change = PinchGesture.Change(App.Input) * TouchFactor * SpreadSign;
        if (change != 0)
        {
            _isScaling = true;
            Add(change);
        }
    }

    /// <summary>Also when the gesture was cut short: the list must move again.</summary>
    private void EndPinch()
    {
        _isHolding = _isScaling = false;
        if (_scrollView.Alive())
        {
            _scrollView.Enabled = true;
            _scrollView.ReleasePress();
            _scrollView.Momentum = default;
        }
    }

    private void ZoomByWheelOrKey()
    {
        var input = App.Input;
        var isLarger = input.IsReleased(Key.W);
        if ((input.Wheel != 0 || isLarger || input.IsReleased(Key.E)) && !IsCovered)
        {
            Add(input.Wheel != 0 ? -input.Wheel * MouseFactor : ValueAfterKey(isLarger) - Value);
        }
    }
}
