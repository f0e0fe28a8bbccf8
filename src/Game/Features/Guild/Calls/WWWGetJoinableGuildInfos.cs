/*
 * Fetches the guilds that can be joined. If the player turns out to have one already,
 * AlreadyJoined requests that guild's data and closes the list.
 */
namespace Brimoth;

public sealed class WWWGetJoinableGuildInfos : GuildCall<GetJoinableGuildInfosReq, GetJoinableGuildInfosAck>
{
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_ALREADY_JOINED => AlreadyJoined(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class GetJoinableGuildInfosReq : ReqParam;

public sealed class GetJoinableGuildInfosAck : AckParam
{
    public List<JoinableGuildInfo> JoinableGuildInfos = [];
}
