namespace Brimoth;

/// <summary>An area of the guild league: each hit is turned into points by itself.</summary>
public sealed class BattleBossGuildBattle : BossDealMode
{
    // TODO(GuildBattleManager): GetMyAreaHighScore(area.id), 0 without an area. The area is GetDataFromWorldId(_designWorld._id)
    // of DesignGuildBattleAreaPreSeason while IsPreSeason, else of DesignGuildBattleArea with the areaType of the guild's rating row.
    protected override double GetBestScore() => 0;

    protected override double ScoreAfter(double damage) => GetScore() + BossScore.Of(_designWorld).Points(damage);
}
