namespace Brimoth;

/// <summary>
/// Turns holding a button into repeats, one a frame, and one finish that closes them. A short tap gives neither; it is
/// the button's ordinary click.
/// </summary>
public sealed class AutoButtonPush : Component, IPopupContent
{
    public const float DELAY = 0.5f;
    public const float REPEAT = 0.005f;

    private Action<UIButton, DelegateState>? _delegate;
    private UIButton? _btn;
    private float _repeatTime = REPEAT;

    [NotCopied]
    private float _delayTime = DELAY;

    [NotCopied]
    private float _time;

    [NotCopied]
    private bool _isPressed;

    /// <summary>A repeat went out that no finish has closed yet.</summary>
    [NotCopied]
    private bool _owesFinish;

    public enum DelegateState
    {
        Repeat,
        Finish,
        Max,
    }

    /// <summary>The node's own, or a new one; it need not be the button's node.</summary>
    public static AutoButtonPush? Add(Node? target) => target?.GetOrAdd<AutoButtonPush>();

    /// <summary>Takes the button's presses; its clicks stay as they are.</summary>
    public void Init(UIButton button, Action<UIButton, DelegateState>? callback)
    {
        _btn = button;
        _delegate = callback;
        button.Press = ButtonPress;
        Enabled = false;
    }

    public void ButtonPress(UIButton button, bool pressed)
    {
        if (!pressed)
        {
            Cancel();
            return;
        }

        _isPressed = true;
        _time = 0;
        _delayTime = DELAY;
        Enabled = true;
    }

    public void ChangeRepeatTime(float seconds) => _repeatTime = seconds;

    /// <summary>Drops the hold without a finish.</summary>
    public void Release()
    {
        _owesFinish = false;
        End();
    }

    /// <summary>Ends the hold now, as the release of the button does.</summary>
    public void Cancel()
    {
        var isAuto = IsAuto();
        End();
        if (isAuto)
        {
            SendCallBack(DelegateState.Finish);
        }
    }

    /// <summary>Repeating is under way.</summary>
    public bool IsAuto() => _isPressed && _delayTime <= 0;

    /// <summary>
    /// A disabled button gives no repeats. The finish of repeats that were given always comes: what they changed is
    /// still to be sent.
    /// </summary>
    public void SendCallBack(DelegateState state)
    {
        if (!_btn.Alive() || (!_btn.IsEnabled && !(state == DelegateState.Finish && _owesFinish)))
        {
            return;
        }

        _owesFinish = state == DelegateState.Repeat;
        _delegate?.Invoke(_btn, state);
    }

    public void Repeat() => SendCallBack(DelegateState.Repeat);

    protected override void OnUpdate()
    {
        if (!_isPressed || !_btn.Alive())
        {
            return;
        }

        if (_delayTime > 0)
        {
            _delayTime -= Time.Delta;
            if (_delayTime > 0)
            {
                return;
            }

            // A slow drag of a list that began on the button must not buy anything.
            if (_btn.Node.GetAbove<UIScrollView>() is { IsDragging: true })
            {
                End();
                return;
            }

            _delayTime = 0;
            LongPress.DropClick(_btn);
        }

        if (!_btn.Node.ActiveInHierarchy)
        {
            Cancel();
            return;
        }

        _time += Time.Delta;
        if (_time >= _repeatTime)
        {
            _time = 0;
            Repeat();
        }
    }

    // Levels that were given must be sent before the screen that holds them is gone.
    protected override void OnDisable() => Cancel();

    void IPopupContent.PopupClosing(bool isAnimated) => Cancel();

    private void End()
    {
        _isPressed = false;
        _delayTime = DELAY;
        Enabled = false;
    }
}
