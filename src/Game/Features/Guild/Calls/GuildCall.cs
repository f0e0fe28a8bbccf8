namespace Brimoth;

/// <summary>A call of guild members. The answer to somebody who no longer is one ends his membership here too.</summary>
public abstract class GuildCall<TReq, TAck> : WWWData<TReq, TAck>
    where TReq : ReqParam, new()
    where TAck : AckParam, new()
{
    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_GUILD_NOT_MEMBER ? Left(ack) : base.GetAckState(ack);

    protected static bool Left(AckParam ack)
    {
        Global.Instance.DisconnectGuild();
        return Handled(ack);
    }

    /// <summary>The player belongs to a guild without knowing: opens it.</summary>
    protected static bool AlreadyJoined(AckParam ack)
    {
        Global.Instance._isJoinedGuild = true;
        WebConnector.Add<WWWGetMyGuildInfo>().Req();
        return Handled(ack);
    }
}
