/*
 * Asks the server to found a guild with a name, a mark and a way of joining, and explains a
 * refusal in a box.
 */
namespace Brimoth;

public sealed class WWWCreateGuild : GuildCall<CreateGuildReq, CreateGuildAck>
{
    /// <summary>
    /// The level box fills its text with the configured "openMenu_Guild" value. Being in a guild
    /// already is no plain refusal: AlreadyJoined sets the flag, requests the guild's data and
    /// closes the list.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL =>
            HandledWithBox(ack, string.Format(TableManager.String(46028), TableManager.GameConfig("openMenu_Guild", 0))),
        STATE.STATE_GUILD_WRONG_NAME_LENGTH => HandledWithBox(ack, 46033),
        STATE.STATE_WARNING_QUERY_INJECTION or STATE.STATE_GUILD_UNAVAILABLE_NAME => HandledWithBox(ack, 46034),
        STATE.STATE_GUILD_DUPLICATED_NAME => HandledWithBox(ack, 46035),
        STATE.STATE_GUILD_ALREADY_JOINED => AlreadyJoined(ack),
        _ => base.GetAckState(ack),
    };
}

public sealed class CreateGuildReq : ReqParam
{
    public string Name = "";
    public string MarkSpriteName = "";
    public GuildJoinWay JoinWay;
}

public sealed class CreateGuildAck : AckParam
{
    public int MemberID;
    public DateTime AttendedDate;
    public List<Item> RemainItems = [];
    public List<ItemMoney> RemainItemMonies = [];
}
