/*
 * Turns each hit into a new total score, which the subclass works out, and shows it beside the
 * best one in the MaxDeal panel. Init prepares the panel and the graph and must come before
 * AddDamage. The label shows the score, while the graph counts the plain damage.
 */
namespace Brimoth;

/// <summary>A fight for the most damage, shown beside the player's best.</summary>
public abstract class BossDealMode : Component, IBattleMode
{
    private const double FirstBar = 10000;

    protected DesignWorld.Data _designWorld = null!;

    private BattleBossScarecrowGraph _battleBossScarecrowGraph = null!;
    private UILabel _pointLabel = null!;
    private double _score;

    public void Init(BattleData battleData, Node uiForm)
    {
        _designWorld = battleData._designWorld;
        uiForm.SetActive("BossHP", false);
        uiForm.SetActive("Point", false);
        var panel = uiForm.Require("MaxDeal");
        panel.SetActive(true);
        // The subclasses look up the best score by _designWorld, so that must be set by now.
        panel.SetText("BestDealLabel", Texts.BestScore, UnitNumberLabel.ConvertUnitText(GetBestScore()));
        _pointLabel = panel.SetText("DealLabel", UnitNumberLabel.ConvertUnitText(_score));
        _battleBossScarecrowGraph = panel.Add<BattleBossScarecrowGraph>();
        _battleBossScarecrowGraph.Init(FirstBar);
    }

    public double GetScore() => _score;

    public void AddDamage(double damage)
    {
        // The result replaces the score, so a subclass must return the whole total and not only
        // this hit's share.
        _score = ScoreAfter(damage);
        _pointLabel.Text = UnitNumberLabel.ConvertUnitText(_score);
        _battleBossScarecrowGraph.AddDamage(damage);
    }

    /// <summary>0 for a first try.</summary>
    protected abstract double GetBestScore();

    protected abstract double ScoreAfter(double damage);
}
