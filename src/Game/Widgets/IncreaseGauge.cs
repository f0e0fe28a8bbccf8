/*
 * Plays a queue of stretches on a slider, one after the other. Callers add data and callbacks,
 * then call StartIncrease; OnUpdate moves the slider along the stretch at _index and lets ShowFull
 * celebrate one that ends full. The gauge callback follows in the update after the last stretch.
 */
namespace Brimoth;

/// <summary>One stretch of a gauge: from an amount to another, out of a maximum.</summary>
public sealed class IncreaseGaugeData
{
    public long _start;
    public long _end;
    /// <summary>
    /// Divides the amount, so it must be above 0.
    /// </summary>
    public long _max;

    /// <summary>Passed to the callback when the stretch ends full.</summary>
    public long _value;
}

/// <summary>Fills the slider of its node stretch by stretch, with an effect each time it is full.</summary>
public sealed class IncreaseGauge : Component
{
    private readonly List<IncreaseGaugeData> _increaseList = [];
    private Action? _gaugeCallback;
    private Action<long>? _gaugeMaxCallback;
    private UISlider? _slider;
    private UILabel? _label;
    private Node? _effectRoot;
    private Node? _effectPrefab;
    private float _duration = 0.5f;
    /// <summary>
    /// The share of the current stretch that is done, from 0 to 1, not seconds.
    /// </summary>
    private float _lerpTime;
    /// <summary>
    /// -1 while no run is on.
    /// </summary>
    private int _index = -1;
    private bool _isPlay;

    public static IncreaseGauge Add(Node target) => target.GetOrAdd<IncreaseGauge>();

    /// <summary>
    /// During a run this leaves _index past the end, so the next playing update reports the run as
    /// finished.
    /// </summary>
    public void Clear() => _increaseList.Clear();

    /// <summary>Seconds of one stretch.</summary>
    public void SetDuration(float duration) => _duration = duration;

    public void SetLabel(UILabel? label) => _label = label;

    public void SetPrefab(Node? root, Node? prefab) => (_effectRoot, _effectPrefab) = (root, prefab);

    public void SetCallback(Action? callback) => _gaugeCallback = callback;

    public void SetMaxCallback(Action<long>? callback) => _gaugeMaxCallback = callback;

    public void AddData(IncreaseGaugeData data) => _increaseList.Add(data);

    public void AddData(IEnumerable<IncreaseGaugeData> data) => _increaseList.AddRange(data);

    /// <summary>
    /// Pauses and resumes a run; only StartIncrease begins one.
    /// </summary>
    public void SetPlay(bool isPlay) => _isPlay = isPlay;

    public void StartIncrease()
    {
        // An empty queue reports its end at once, so a caller that waits for it still goes on.
        if (_increaseList.Count == 0)
        {
            _gaugeCallback?.Invoke();
            return;
        }

        _index = 0;
        _lerpTime = 0;
        _isPlay = true;
    }

    protected override void OnCreate() => _slider = Node.Get<UISlider>();

    protected override void OnUpdate()
    {
        if (!_isPlay || _slider is null)
        {
            return;
        }

        if (_index >= _increaseList.Count)
        {
            // Reset before the callback, so that the end is reported once and the callback may
            // itself call StartIncrease; the check below then lets the new run through.
            _index = -1;
            _gaugeCallback?.Invoke();
        }

        if (_index < 0 || _index >= _increaseList.Count)
        {
            return;
        }

        var stretch = _increaseList[_index];
        _lerpTime += Time.Delta / _duration;
        // From 20 to 80 out of 100, half way gives 20 + 60 * 0.5 = 50: the slider stands at 0.5.
        // The clamp keeps a long frame from overshooting the end.
        var value = stretch._start + ((stretch._end - stretch._start) * (double)Math.Clamp(_lerpTime, 0, 1));
        _slider.Value = (float)(value / stretch._max);
        _label?.Text = $"{Num.ToLong(value):N0} / {stretch._max:N0}";
        if (_lerpTime < 1)
        {
            return;
        }

        _lerpTime = 0;
        _index++;
        if (value >= stretch._max)
        {
            ShowFull(stretch._value);
        }
    }

    private void ShowFull(long value)
    {
        if (_effectRoot.Alive() && _effectPrefab is not null)
        {
            var effect = _effectRoot.AddChild(_effectPrefab);
            var clips = effect.GetOrAdd<ClipPlayer>();
            if (!clips.Has("FxDestroy") && ResManager.GetAnimationClip("Common/Animation/", "FxDestroy") is { } clip)
            {
                clips.Add("FxDestroy", clip);
            }

            AnimationSequence.Add(effect).PlaySequence("FxDestroy");
        }

        // The effect plays for each full stretch, but the callback hears only of values above 0.
        if (value > 0)
        {
            _gaugeMaxCallback?.Invoke(value);
        }
    }
}
