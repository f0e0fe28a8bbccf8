namespace Brimoth;

/// <summary>A call of the guild league, which closes for a while each night.</summary>
public abstract class GuildLeagueCall<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    protected override bool GetAckState(AckParam ack)
    {
        switch (ack._result)
        {
            case STATE.STATE_GUILD_NOT_MEMBER:
                Global.Instance.DisconnectGuild();
                return HandledWithToast(ack, 51584);
            case STATE.STATE_GUILD_LEAGUE_CALC:
                return HandledWithToast(ack, 51583);
            default:
                return base.GetAckState(ack);
        }
    }
}
