namespace Brimoth;

/// <summary>A fight against a boss under its bar, in which every hit scores its damage and the boss's defence.</summary>
public abstract class BossPointMode : Component, IBattleMode
{
    protected BattleObjectBase? _boss;
    protected BattleBossHPGraph? _battleBossHPGraph;

    private BossScore _rule;
    private UILabel _pointLabel = null!;
    private double _score;

    public double GetScore() => _score;

    public virtual void AddDamage(double damage)
    {
        _score += _rule.Points((_boss?.GetDefence(null) ?? 0) + damage);
        UpdateScore();
        _battleBossHPGraph?.AddDamage(damage);
    }

    /// <summary>A stage without bars shows no graph.</summary>
    protected void InitPanels(BattleData battleData, Node uiForm, bool showsPoints)
    {
        _rule = BossScore.Of(battleData._designStage);
        _pointLabel = uiForm.Require<UILabel>("Point/PointLabel");
        uiForm.SetActive("MaxDeal", false);
        uiForm.SetActive("Point", showsPoints);
        if (uiForm.SetActive("BossHP", _boss is not null && battleData._designStage._damageProgressbar > 0))
        {
            _battleBossHPGraph = uiForm.Require("BossHP").Add<BattleBossHPGraph>();
        }

        UpdateScore();
    }

    private void UpdateScore()
    {
        if (_pointLabel.Node.ActiveInHierarchy)
        {
            _pointLabel.Text = UnitNumberLabel.ConvertUnitText(_score);
        }
    }
}
