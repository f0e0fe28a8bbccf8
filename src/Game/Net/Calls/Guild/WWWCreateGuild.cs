/*
 * Founds a guild. Refusals over level or name show a box and leave the client without a guild,
 * while success takes in the goods, begins the membership and informs the guild list.
 */
namespace Brimoth;

public sealed class WWWCreateGuild : GuildCall<CreateGuildReq, CreateGuildAck>
{
    private const int NameTakenText = 46035;

    /// <summary>
    /// "Already joined" is no plain refusal: it sets the membership, fetches the guild and closes
    /// the list. Results not named here go to GuildCall.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL => HandledWithBox(ack, Texts.Format(GuildTexts.OpensAtLevel, GuildRules.OpenLevel)),
        STATE.STATE_GUILD_WRONG_NAME_LENGTH => HandledWithBox(ack, GuildTexts.NameLength),
        STATE.STATE_WARNING_QUERY_INJECTION or STATE.STATE_GUILD_UNAVAILABLE_NAME => HandledWithBox(ack, Texts.ProhibitedWords),
        STATE.STATE_GUILD_DUPLICATED_NAME => HandledWithBox(ack, NameTakenText),
        STATE.STATE_GUILD_ALREADY_JOINED => AlreadyJoined(ack),
        _ => base.GetAckState(ack),
    };

    protected override void Ack(CreateGuildReq req, CreateGuildAck ack)
    {
        Gain(ack.RemainItems, ack.RemainItemMonies);
        // Takes the name from the request, as the answer does not repeat it. It comes before the
        // guild list's callback, so that the membership has begun by then.
        GuildMembership.Begin(req.Name);
        GuildList?.CallbackGuildMake(req, ack);
        GuildFireCount.Reset();
    }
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
