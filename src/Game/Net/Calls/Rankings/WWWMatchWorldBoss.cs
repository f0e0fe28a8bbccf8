namespace Brimoth;

public sealed class WWWMatchWorldBoss : WWWData<MatchWorldBossReq, MatchWorldBossAck>;

public sealed class MatchWorldBossReq : ReqParam;

public sealed class MatchWorldBossAck : AckParam
{
    /// <summary>The opponents of the coming fight.</summary>
    public List<ShadowUser> _users = [];
}
