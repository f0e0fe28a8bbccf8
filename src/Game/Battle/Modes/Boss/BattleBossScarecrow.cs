namespace Brimoth;

/// <summary>Scores the sum of the damage; the custom scarecrow turns that sum into points.</summary>
public sealed class BattleBossScarecrow : BossDealMode
{
    private double _scoreCostum;

    protected override double GetBestScore() => Global.Instance._dealRankingData.Get(_designWorld._id)?._maxDamage ?? 0;

    protected override double ScoreAfter(double damage)
    {
        _scoreCostum += damage;
        return _designWorld._worldMapType == DesignWorld.Data.WorldMapType.Scarecrow_Custom
            ? BossScore.Of(_designWorld).Points(_scoreCostum)
            : _scoreCostum;
    }
}
