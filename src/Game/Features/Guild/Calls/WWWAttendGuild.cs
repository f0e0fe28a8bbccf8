/*
 * Checks the player in at his guild and brings back the reward and remaining items.
 */
namespace Brimoth;

public sealed class WWWAttendGuild : GuildCall<AttendGuildReq, AttendGuildAck>
{
    /// <summary>
    /// A "not master" result ends the membership here, just as GuildCall does for "not member".
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_NOT_MASTER => Left(ack),
        STATE.STATE_GUILD_ALREADY_ATTENDED => Handled(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class AttendGuildReq : ReqParam;

public sealed class AttendGuildAck : AckParam
{
    public ItemReward AttendanceRewardItem = new();
    public List<Item> RemainItems = [];
    public List<ItemMoney> RemainItemMonies = [];
}
