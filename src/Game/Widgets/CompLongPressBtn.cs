/*
 * Watches a button from press to release and calls back once it has been held for
 * LongPress.Seconds. Init must run first, as OnPress starts no watch without a button.
 */
namespace Brimoth;

/// <summary>Calls back once when its button is held.</summary>
public sealed class CompLongPressBtn : Component
{
    private UIButton? _btn;
    private Action<UIButton>? _longTouchCardCallback;

    [NotCopied]
    private Routine? _watch;

    public void Init(Action<UIButton>? callback)
    {
        _longTouchCardCallback = callback;
        _btn = Node.Get<UIButton>();
    }

    private void LongTouch()
    {
        if (_btn is not null)
        {
            _longTouchCardCallback?.Invoke(_btn);
        }
    }

    protected override void OnPress(bool pressed)
    {
        // Runs on release too, so letting go early ends the watch.
        _watch?.Stop();
        if (pressed && _btn.Alive())
        {
            _watch = StartRoutine(LongPress.Watch(_btn, null, LongPress.Seconds, () => Invoke(LongTouch, 0)));
        }
    }
}
