using System.Globalization;

namespace Brimoth;

/// <summary>A progress counter that says when it has advanced enough to be shown again.</summary>
public sealed class ProgressData
{
    private int _progTotal;
    private int _progCur;
    private int _progOld;
    private float _percentCur;
    private float _percentOld;

    public ProgressData(int current, int total) => InitValue(current, total);

    public bool IsProgressDone => _progCur >= _progTotal;

    public bool IsProgressZero => _progCur == 0;

    public void InitValue(int current, int total)
    {
        _progTotal = total;
        _progCur = _progOld = current;
        _percentCur = _percentOld = Percent;
    }

    public void Advance(int step)
    {
        _progCur += step;
        _percentCur = Percent;
    }

    /// <summary>True once the percentage has grown by the step since the last true.</summary>
    public bool IsPercentAdvanced(float step)
    {
        if (_percentCur - _percentOld < step)
        {
            return false;
        }

        _percentOld = _percentCur;
        return true;
    }

    /// <summary>The same for the current value.</summary>
    public bool IsProgressAdvanced(int step)
    {
        if (_progCur - _progOld < step)
        {
            return false;
        }

        _progOld = _progCur;
        return true;
    }

    public string GetPercentString() => Format("{2,0:F2} %");

    public string GetProgressString() => Format("{0,5} / {1,5}");

    public string GetProgressString2() => Format("{0,5} / {1,5} ( {2,0:F2} % )");

    private float Percent => _progTotal == 0 ? 0 : (float)_progCur / _progTotal * 100;

    private string Format(string format) =>
        string.Format(CultureInfo.InvariantCulture, format, _progCur, _progTotal, _percentCur);
}
