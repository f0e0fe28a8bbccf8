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

    public bool IsScaling() => _isScaling;

    public void Changefactor(float factor) => TouchFactor = factor;

    protected void SetScrollView(UIScrollView? scrollView) => _scrollView = scrollView;

    /// <summary>Bounds hold from the next change on.</summary>
    protected void SetBounds(float min, float max) => (Min, Max) = (min, max);

    protected void Add(float delta)
    {
        Value = Math.Clamp(Value + delta, Min, Max);
        Apply();
    }

    protected virtual void Apply() { }

    /// <summary>The value after a key: larger pictures for W, smaller ones for E.</summary>
    protected abstract float Keyed(bool isLarger);

    protected override void OnUpdate()
    {
        if (PinchGesture.IsHeld(App.Input))
        {
            if (PopupManager.Instance.CheckOpenPopup() || MsgBox.Instance.CheckOpenPopup())
            {
                return;
            }

            _isHolding = true;
            _scrollView?.Enabled = false;
            if (PinchGesture.Change(App.Input) * TouchFactor * SpreadSign is not 0 and var change)
            {
                _isScaling = true;
                Add(change);
            }

            return;
        }

        if (_isHolding)
        {
            // Also when the gesture was cut short: the list must move again.
            _isHolding = _isScaling = false;
            if (_scrollView.Alive())
            {
                _scrollView.Enabled = true;
                _scrollView.ReleasePress();
                _scrollView.Momentum = default;
            }
        }

        var isLarger = App.Input.IsReleased(Key.W);
        if (App.Input.Wheel == 0 && !isLarger && !App.Input.IsReleased(Key.E))
        {
            return;
        }

        if (!PopupManager.Instance.CheckOpenPopup() && !MsgBox.Instance.CheckOpenPopup())
        {
            Add(App.Input.Wheel != 0 ? -App.Input.Wheel * MouseFactor : Keyed(isLarger) - Value);
        }
    }
}
