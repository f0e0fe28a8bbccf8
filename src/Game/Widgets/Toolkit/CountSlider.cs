namespace Brimoth;

/// <summary>Chooses a count from 1 to a maximum, by a slider or a step at a time ("Common/CountSlider").</summary>
public sealed class CountSlider : Component
{
    /// <summary>The text that shows the count, its {0}.</summary>
    public int _countText;

    public MidpointRounding _rounding = MidpointRounding.ToEven;

    private long _maximum;
    private Action<long>? _changed;

    /// <summary>0 only when the maximum is.</summary>
    public long Count { get; private set; }

    /// <param name="changed">Gets every new count, and the first one at once.</param>
    /// <param name="first">The maximum unless given.</param>
    public void Init(long maximum, Action<long> changed, long? first = null)
    {
        (_maximum, _changed) = (Math.Max(0, maximum), changed);
        Node.OnClick("CountLeft", () => SetCount(Count - 1));
        Node.OnClick("CountRight", () => SetCount(Num.Add(Count, 1)));
        Node.OnClick("Slider/Thumb", () => SetCount(Count));
        SetCount(first ?? _maximum);
    }

    public void SetCount(long count)
    {
        Count = Math.Min(Math.Max(count, 1), _maximum);
        Node.SetText("CountLabel", _countText, Count);

        // A float can't hold every large count: read back from the slider, it would be another one.
        var slider = Node.Require<UISlider>("Slider");
        slider.Changed = null;
        slider.Value = Count > 0 ? (float)Count / _maximum : 0;
        slider.Changed = Slid;
        _changed?.Invoke(Count);
    }

    private void Slid(UISlider slider) => SetCount(slider.Value >= 1 ? _maximum : Num.ToLong(MathF.Round(slider.Value * _maximum, _rounding)));
}
