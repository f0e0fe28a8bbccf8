/*
 * Queues damage and fills one bar with it, moving to the next bar when this one is full and its
 * slide has ended. Init sets the size of the first bar and must come before the first update. What
 * a bar can't hold stays in _damage for later updates.
 */
namespace Brimoth;

/// <summary>The damage dealt: a bar that fills, and then starts again four times as large.</summary>
public sealed class BattleBossScarecrowGraph : BossGraph
{
    private const int Growth = 4;

    private double _hpMax;
    private int _hpColorIndex;

    public void Init(double startBar)
    {
        _hpMax = Math.Truncate(startBar);
        _hpColorIndex = 0;
        StartBar();
    }

    public void AddDamage(double damage) => _damage += damage;

    protected override void OnUpdate()
    {
        var isFull = _hp >= _hpMax;
        if (_damage <= 0 || (isFull && IsSliding))
        {
            return;
        }

        if (isFull)
        {
            _hpMax *= Growth;
            _hpColorIndex++;
            StartBar();
        }

        var filled = Math.Min(_hp + _damage, _hpMax);
        // Reads _hp before it is replaced: 12000 on an empty bar of 10000 fills it and leaves 2000
        // for the bar of 40000.
        _damage = Math.Max(_hp + _damage - _hpMax, 0);
        _hp = filled;
        StartSlider(leading: _effectSlider, trailing: _hpSlider, ShareOf(_hpMax));
    }

    private void StartBar()
    {
        _hp = 0;
        SetupHPColor(_hpColorIndex, behind: _hpColorIndex > 0 ? _hpColorIndex - 1 : null);
        SetBars(0);
    }
}
