namespace Brimoth;

/// <summary>An area of the guild league: each hit is turned into points by itself.</summary>
public sealed class BattleBossGuildBattle : BossDealMode
{
    // TODO(GuildBattleManager): GetMyAreaHighScore(area.id); area = IsPreSeason ? DesignGuildBattleAreaPreSeason.GetDataFromWorldId(world id) : DesignGuildBattleArea.GetDataFromWorldId(world id, areaType of the guild's rating row); 0 without one
    protected override double GetBestScore() => 0;

    protected override double ScoreAfter(double damage) => GetScore() + BossScore.Of(_designWorld).Points(damage);
}
