/*
 * Settles a battle that was played or swept, as a guild league call. Ack first returns from a
 * played battle, then notes the player's world boss rank and last lets EndSeries deal with the
 * stage.
 */
namespace Brimoth;

public sealed class WWWFinishBattle : GuildLeagueCall<FinishBattleReq, FinishBattleAck>
{
    public override bool IsGuarded => false;

    protected override void Ack(FinishBattleReq req, FinishBattleAck ack)
    {
        var stage = FindStage(req._worldId, req._stageNum);
        if (!req._isSweep)
        {
            ReturnTo(stage);
        }

        // A missing ranking or a rank of 0 leaves the stored rank alone, and so does a battle in
        // any world but the one that MyWorldBossRank names.
        if (ack._ranking?._myRanking is { _rank: > 0 and var rank } && req._worldId == MyWorldBossRank.GetWorldId())
        {
            MyWorldBossRank.Instance.SetBossRank(rank);
        }

        EndSeries(req._worldId, req._isWin, stage, ack._stage, req._sweepCount, contentsFunctionDataUpdate: true);
    }
}

public sealed class FinishBattleReq : ReqParam
{
    public int _worldId;
    public int _stageNum;
    public bool _isWin = true;
    public bool _isLeft;
    /// <summary>
    /// Starts at 1, so a played battle counts as one; _isSweep, not this count, tells a sweep
    /// apart.
    /// </summary>
    public int _sweepCount = 1;
    public bool _isSweep;
    public double _score;

    /// <summary>The player as others will meet him, after a fight with the world boss.</summary>
    public ShadowUser? _shadowUser;
}

public sealed class FinishBattleAck : GoodsAck
{
    public Stage? _stage;
    public string _exp = "0";
    public List<ItemReward> FirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedItemReward = [];
    public List<ItemReward> ItemRewardsWithoutFirstClearedRandomItemReward = [];
    public PatternInfo? _patternInfo;
    public List<Pattern> _patterns = [];
    public List<InstantShop> _instantShop = [];
    public int _prevRank;
    public int _curRank;
    public Ranking? _ranking = new();
}
