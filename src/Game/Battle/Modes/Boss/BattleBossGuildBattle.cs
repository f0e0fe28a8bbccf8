namespace Brimoth;

/// <summary>An area of the guild league: each hit is turned into points by itself.</summary>
public sealed class BattleBossGuildBattle : BossDealMode
{
    protected override double GetBestScore() =>
        GuildBattleManager.Instance.FindAreaOfWorld(_designWorld._id) is { } area ? GuildBattleManager.Instance.GetMyAreaHighScore(area.id) : 0;

    protected override double ScoreAfter(double damage) => GetScore() + BossScore.Of(_designWorld).Points(damage);
}
