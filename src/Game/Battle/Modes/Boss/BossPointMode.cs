/*
 * Adds up points hit by hit and passes the plain damage on to the bars, if there are any. A
 * subclass sets _boss first, as InitPanels makes the graph only with a boss, and then sets up that
 * graph. The score counts from the first hit, but the point panel stays hidden until the battle
 * has begun, or altogether when showsPoints is false.
 */
namespace Brimoth;

/// <summary>A fight against a boss under its bar, in which every hit scores its damage and the boss's defence.</summary>
public abstract class BossPointMode : Component, IBattleMode
{
    protected BattleObjectBase? _boss;
    protected BattleBossHPGraph? _battleBossHPGraph;

    private BattleData _battleData = null!;
    private BossScore _rule;
    private Node _pointPanel = null!;
    private UILabel _pointLabel = null!;

    /// <summary>The start banner lies over the score.</summary>
    private bool _waitsForStart;

    private double _score;

    public double GetScore() => _score;

    public virtual void AddDamage(double damage)
    {
        // Each hit goes through the power by itself, so the split matters: with power 0.5,
        // multiplier 1 and no defence, two hits of 100 score 20, one of 200 about 14.
        _score += _rule.Points((_boss?.GetDefence(null) ?? 0) + damage);
        UpdateScore();
        _battleBossHPGraph?.AddDamage(damage);
    }

    /// <summary>A stage without bars shows no graph.</summary>
    protected void InitPanels(BattleData battleData, Node uiForm, bool showsPoints)
    {
        _battleData = battleData;
        _rule = BossScore.Of(battleData._designStage);
        _pointPanel = uiForm.Require("Point");
        _pointLabel = _pointPanel.Require<UILabel>("PointLabel");
        uiForm.SetActive("MaxDeal", false);
        _pointPanel.SetActive(false);
        _waitsForStart = showsPoints;
        if (uiForm.SetActive("BossHP", _boss is not null && battleData._designStage._damageProgressbar > 0))
        {
            _battleBossHPGraph = uiForm.Require("BossHP").Add<BattleBossHPGraph>();
        }

        UpdateScore();
    }

    protected override void OnUpdate()
    {
        if (_waitsForStart && _battleData.HasBegun)
        {
            _waitsForStart = false;
            _pointPanel.SetActive(true);
            // UpdateScore skips a hidden label, so points scored earlier are written only now that
            // the panel is shown.
            UpdateScore();
        }
    }

    private void UpdateScore()
    {
        if (_pointLabel.Node.ActiveInHierarchy)
        {
            _pointLabel.Text = UnitNumberLabel.ConvertUnitText(_score);
        }
    }
}
