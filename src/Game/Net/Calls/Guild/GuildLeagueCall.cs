namespace Brimoth;

/// <summary>A call of the guild league, which closes for a while each night.</summary>
public abstract class GuildLeagueCall<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    protected static GuildBattleManager League => GuildBattleManager.Instance;

    /// <summary>The player may have left the guild while the call was on its way.</summary>
    protected static bool IsMember => Global.Instance._isJoinedGuild;

    protected override bool GetAckState(AckParam ack) =>
        GuildBattleManager.ProcessAckState(ack._result) ? base.GetAckState(ack) : Handled(ack);
}
