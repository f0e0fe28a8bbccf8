namespace Brimoth;

/// <summary>A boss's hit points, cut into bars that empty one after another; without a total there is always another.</summary>
public sealed class BattleBossHPGraph : BossGraph
{
    /// <summary>An endless graph draws at most so many bars of one hit.</summary>
    private const int MaxBarsPerHit = 3;

    private BattleData _battleData = null!;
    private bool _isInfinity = true;
    private double _barHP;

    /// <summary>What all bars together still hold.</summary>
    private double _hpMax;

    private int _hpColorIndex;

    /// <param name="maxHP">0 for an endless graph.</param>
    public void Init(BattleData battleData, double barHP, double maxHP)
    {
        _battleData = battleData;
        _isInfinity = maxHP <= 0;

        // Rounded bars would not add up to the total, and the rest would show as one more bar.
        _hp = _barHP = Math.Max(_isInfinity ? Math.Truncate(barHP) : barHP, 1);
        _hpMax = maxHP;
        _hpColorIndex = 0;
        ShowBar();
    }

    public void AddDamage(double damage) => _damage += _isInfinity ? Math.Min(damage, MaxBarsPerHit * _barHP) : damage;

    /// <summary>A heal fills the shown bar, then those before it.</summary>
    public void AddHP(double hp)
    {
        if (_isInfinity)
        {
            return;
        }

        if (hp < 0)
        {
            AddDamage(-hp);
            return;
        }

        _hpMax += hp;
        _hp += hp;
        var refilledBars = Math.Max(Num.ToInt(Math.Ceiling(_hp / _barHP)) - 1, 0);
        _hp -= refilledBars * _barHP;
        _hpColorIndex -= refilledBars;
        ShowBar();
    }

    protected override void OnUpdate()
    {
        var isEmpty = _hpSlider.Value <= 0;
        if (_damage <= 0 || (isEmpty && IsSliding))
        {
            return;
        }

        if (_isInfinity && _battleData._battlePlay == BattleData.BattlePlay.End)
        {
            _isInfinity = false;
            _hpMax = _damage = _hp + _barHP;
        }

        if (isEmpty && (_isInfinity || _hpMax >= 1))
        {
            _hp = _barHP;
            _hpColorIndex++;
            ShowBar();
        }

        Drain();
    }

    private void Drain()
    {
        var drawn = Math.Min(_hp, _damage);
        _hp -= drawn;
        _damage -= drawn;
        if (!_isInfinity)
        {
            _hpMax -= drawn;
            if (_hpMax < 1)
            {
                _hp = _damage = 0;
            }
        }

        StartSlider(leading: _hpSlider, trailing: _effectSlider, ShareOf(_barHP));
    }

    private void ShowBar()
    {
        var isLast = !_isInfinity && _hpMax <= _barHP + 1;
        SetupHPColor(_hpColorIndex, behind: isLast ? null : _hpColorIndex + 1);
        SetBars(ShareOf(_barHP));
    }
}
