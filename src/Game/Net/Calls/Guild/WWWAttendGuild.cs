/*
 * Marks the player's daily guild attendance and takes in its goods. IsAttended starts false and
 * turns true on success or when the day was already counted, so the sender can read it after the
 * answer.
 */
namespace Brimoth;

public sealed class WWWAttendGuild : GuildCall<AttendGuildReq, AttendGuildAck>
{
    /// <summary>By this call or an earlier one of the day.</summary>
    public bool IsAttended { get; private set; }

    protected override bool GetAckState(AckParam ack)
    {
        switch (ack._result)
        {
            case STATE.STATE_GUILD_NOT_MASTER:
                // Handled like "not a member": the membership ends on the client.
                return NotMember(ack);
            case STATE.STATE_GUILD_ALREADY_ATTENDED:
                // An earlier attendance sets the same marks, but brings no goods.
                MarkAttended();
                return Handled(ack);
            default:
                return base.GetAckState(ack);
        }
    }

    protected override void Ack(AttendGuildReq req, AttendGuildAck ack)
    {
        MarkAttended();
        Gain(ack.RemainItems, ack.RemainItemMonies);
    }

    private void MarkAttended()
    {
        IsAttended = true;
        // Uses the client's current time, since the answer has no date; skipped while there is no
        // notification data.
        Global.Instance._guildNotification?.UpdateAttendedDate(Util.GetCurrentTime());
    }
}

public sealed class AttendGuildReq : ReqParam;

public sealed class AttendGuildAck : AckParam
{
    public ItemReward AttendanceRewardItem = new();
    public List<Item> RemainItems = [];
    public List<ItemMoney> RemainItemMonies = [];
}
