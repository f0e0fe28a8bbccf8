namespace Brimoth;

public sealed class WWWGetJoinableGuildInfos : GuildCall<GetJoinableGuildInfosReq, GetJoinableGuildInfosAck>
{
    /// <summary>Asked by the open list: if the player closes that meanwhile, the answer does not open it again.</summary>
    public bool _isRefresh;

    protected override bool GetAckState(AckParam ack) =>
        ack._result == STATE.STATE_GUILD_ALREADY_JOINED ? AlreadyJoined(ack) : base.GetAckState(ack);

    protected override void Ack(GetJoinableGuildInfosReq req, GetJoinableGuildInfosAck ack)
    {
        if (GuildList is { } list)
        {
            list.InitGuildList(ack.JoinableGuildInfos);
        }
        else if (!_isRefresh)
        {
            PopupManager.Open<PopupGuildList>().InitPopup(ack);
        }
    }
}

public sealed class GetJoinableGuildInfosReq : ReqParam;

public sealed class GetJoinableGuildInfosAck : AckParam
{
    public List<JoinableGuildInfo> JoinableGuildInfos = [];
}
