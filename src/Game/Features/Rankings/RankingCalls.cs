using RankingRule = Brimoth.WorldRules.RankingRule;

namespace Brimoth;

/// <summary>Each kind of world has a call of its own for its ranking.</summary>
public static class RankingCalls
{
    /// <returns>Whether the call was sent.</returns>
    public static bool Send(int worldId, WWWData.AckCallBack answered) => TableManager.Require<DesignWorld>().Require(worldId).Rules.Ranking switch
    {
        RankingRule.Boss => Send(WebConnector.Add<WWWGetBossRanking>(), req => req.worldId = worldId, answered),
        RankingRule.WorldBoss => Send(WebConnector.Add<WWWGetWorldBossRank>(), req => req._worldId = worldId, answered),
        _ => Send(WebConnector.Add<WWWGetWorldRanking>(), req => req.worldId = worldId, answered),
    };

    /// <summary>The world that was asked for, and what the answer holds.</summary>
    public static (int WorldId, Ranking? Ranking) Read(WWWData call) => call switch
    {
        WWWGetBossRanking boss => (boss.GetReq().worldId, boss.GetAck()._ranking),
        WWWGetWorldBossRank worldBoss => (worldBoss.GetReq()._worldId, worldBoss.GetAck()._ranking),
        WWWGetWorldRanking world => (world.GetReq().worldId, world.GetAck()._ranking),
        _ => throw new ArgumentException($"{call.GetType().Name} brings no ranking.", nameof(call)),
    };

    private static bool Send<TReq, TAck>(WWWData<TReq, TAck> call, Action<TReq> fill, WWWData.AckCallBack answered)
        where TReq : ReqParam, new()
        where TAck : AckParam, new()
    {
        call._callBack = answered;
        return call.Send(fill);
    }
}
