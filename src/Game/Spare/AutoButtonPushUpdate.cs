/*
 * Counts down while the button is held and calls back at zero; before Init there is no button, so
 * the countdown is only reset.
 */
namespace Brimoth;

/// <summary>Repeats a held button at a steady pace. Unlike <see cref="AutoButtonPush"/> it doesn't report the release.</summary>
public sealed class AutoButtonPushUpdate : Component
{
    public const float DELAY = 0.5f;
    public const float REPEAT = 0.2f;

    private UIButton? _btn;
    private Action<UIButton>? _delegate;
    private float _repeatTime = REPEAT;
    private float _untilRepeat = DELAY + REPEAT;

    public void Init(UIButton button, Action<UIButton> callback) => (_btn, _delegate) = (button, callback);

    public void ChangeRepeatTime(float seconds) => _repeatTime = seconds;

    protected override void OnUpdate()
    {
        if (_btn is not { IsPressed: true })
        {
            // Rearmed in each frame without a press, so by default a hold first fires after 0.5 +
            // 0.2 = 0.7 seconds, then every 0.2.
            _untilRepeat = DELAY + _repeatTime;
        }
        else if (_btn.IsEnabled && (_untilRepeat -= Time.Delta) <= 0)
        {
            _untilRepeat = _repeatTime;
            _delegate?.Invoke(_btn);
        }
    }
}
