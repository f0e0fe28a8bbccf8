using System.Globalization;
using System.Numerics;
using EnemyBarRule = Brimoth.WorldRules.EnemyBarRule;
using HPState = Brimoth.BattleObjectBase.HPState;

namespace Brimoth;

/// <summary>Shows a unit's vitals: in the bar over its head or, for the player's hero, in the gauges of the top bar.</summary>
public sealed class UnitBars(BattleObjectBase unit)
{
    // The bar of an unhurt unit is small and faint, so that in a crowd one sees who has been hit.
    private const float UnhurtAlpha = 0.45f;
    private const float UnhurtScale = 0.55f;

    /// <summary>A field boss has no other bar than this one.</summary>
    private const float BossScale = 2.4f;

    private UISlider? _hpSlider;
    private UILabel? _barrierCount;

    /// <summary>The foreground sprites of the bar, by <see cref="HPState"/>.</summary>
    private UISprite[] _hpSprite = [];

    private Gauge? _panelHP;
    private Gauge? _panelMP;

    public HPState _hpState { get; private set; } = HPState.Max;

    public void InitHP(UISlider slider, UILabel barrierCount)
    {
        (_hpSlider, _barrierCount) = (slider, barrierCount);
        (_panelHP, _panelMP) = (null, null);
        if (_hpSprite.Length == 0)
        {
            _hpSprite = [Fill(HPState.Normal), Fill(HPState.BarrierHP), Fill(HPState.BarrierCount)];
        }

        ChangeHPState();
        unit.UpdateHP();

        UISprite Fill(HPState state) => slider.Node.Require<UISprite>(state.ToString());
    }

    /// <summary>The gauges "HP" and "MP" below that node take the place of the bar over the unit.</summary>
    public void InitBattleUI(Node battleInfo)
    {
        _panelHP = Gauge.Find(battleInfo.Child("HP"));
        _panelMP = Gauge.Find(battleInfo.Child("MP"));
        unit.UpdateHP();
    }

    /// <summary>The bar shows what the next hit will wear down: a count shield, else a hit-point shield, else the hit points.</summary>
    public void ChangeHPState()
    {
        if (_hpSlider is null)
        {
            return;
        }

        _hpState = unit._shieldCount > 0 ? HPState.BarrierCount : unit._shieldHP > 0 ? HPState.BarrierHP : HPState.Normal;
        for (var i = 0; i < _hpSprite.Length; i++)
        {
            _hpSprite[i].Node.SetActive(i == (int)_hpState);
        }

        if (_hpSlider.Foreground != _hpSprite[(int)_hpState])
        {
            // The slider takes a new foreground's width as the full width, so the old one is restored to its full width first.
            _hpSlider.Value = 1;
            _hpSlider.Foreground = _hpSprite[(int)_hpState];
        }

        _barrierCount?.Node.SetActive(unit._shieldCount > 0);
    }

    public void Update()
    {
        if (_hpSlider is not null)
        {
            UpdateBar(_hpSlider);
        }

        var isEnded = unit._battleData._battlePlay == BattleData.BattlePlay.End;
        _panelHP?.Show(unit._hp, unit._hpMax, isEnded);
        _panelMP?.Show(unit._mp, unit._mpMax, isEnded);
    }

    private void UpdateBar(UISlider bar)
    {
        var isUnhurt = _hpState == HPState.Normal && unit._hp >= unit._hpMax;
        bar.Node.SetActive(IsBarShown());
        var normalScale = isUnhurt ? UnhurtScale : 1;
        bar.Node.Scale = new Vector3(unit._isBoss ? BossScale : normalScale);
        bar.Node.Require<UISprite>().Alpha = isUnhurt ? UnhurtAlpha : 1;
        bar.Value = _hpState switch
        {
            HPState.BarrierHP => Share(unit._shieldHP, unit._shieldHPMax),
            HPState.BarrierCount => Share(unit._shieldCount, unit._shieldCountMax),
            _ => unit.HPRatio,
        };
        if (_hpState == HPState.BarrierCount)
        {
            _barrierCount?.Text = unit._shieldCount.ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>An enemy whose health the mode shows in a gauge of its own has a bar only for its shields.</summary>
    private bool IsBarShown()
    {
        if (unit._isUser)
        {
            return _panelHP is null && !unit._isShadowUser;
        }

        return _hpState is HPState.BarrierHP or HPState.BarrierCount || unit._battleData.Rules.EnemyBar switch
        {
            EnemyBarRule.Hidden => false,
            EnemyBarRule.HiddenForBoss => !unit._isBoss,
            EnemyBarRule.HiddenForBossWithGauge => !unit._isBoss || unit._battleData._designStage._damageProgressbar <= 0,
            _ => true,
        };
    }

    private static float Share(double value, double max) => value <= 0 ? 0 : (float)(value / max);

    /// <summary>A bar of the top bar, with its number.</summary>
    private sealed class Gauge(UISlider slider, UILabel? label)
    {
        private double _shown = -1;

        public static Gauge? Find(Node? root) =>
            root?.GetBelow<UISlider>() is { } slider ? new Gauge(slider, slider.Node.Child("Label")?.Get<UILabel>()) : null;

        public void Show(double value, double max, bool keepsBar)
        {
            if (!keepsBar)
            {
                slider.Value = Share(value, max);
            }

            if (_shown != value)
            {
                _shown = value;
                label?.Text = UnitNumberLabel.ConvertUnitText(value);
            }
        }
    }
}
