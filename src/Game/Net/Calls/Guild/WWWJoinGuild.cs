/*
 * Asks to join a guild picked from the guild list. Success means either membership at once or a
 * pending application, told apart by whether the answer lists members. Refusals lead to a box, or
 * to a toast and a new request for the list.
 */
namespace Brimoth;

public sealed class WWWJoinGuild : GuildCall<JoinGuildReq, JoinGuildAck>
{
    private const int NoMoreApplicantsText = 46040;
    private const int WaitHoursText = 46042;
    private const int AlreadyAppliedText = 46046;
    private const int FilledText = 826012;
    private const int DisbandedText = 826013;

    /// <summary>The guild as the list showed it.</summary>
    public JoinableGuildInfo _listed = new();

    /// <summary>
    /// The parameter is typed as a plain AckParam, so the remaining time is read through GetAck.
    /// </summary>
    protected override bool GetAckState(AckParam ack) => ack._result switch
    {
        STATE.STATE_GUILD_ALREADY_JOINED => AlreadyJoined(ack),
        STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED => MustWait(ack, GetAck().RemainedJoiningTimeLimit),
        STATE.STATE_GUILD_ALREADY_APPLIED => HandledWithBox(ack, AlreadyAppliedText),
        STATE.STATE_GUILD_EXCEEDING_APPLICANT_CAPACITY => HandledWithBox(ack, NoMoreApplicantsText),
        STATE.STATE_GUILD_NOT_EXIST => ListOutOfDate(ack, DisbandedText),
        STATE.STATE_GUILD_EXCEEDING_CAPACITY => ListOutOfDate(ack, FilledText),
        _ => base.GetAckState(ack),
    };

    protected override void Ack(JoinGuildReq req, JoinGuildAck ack)
    {
        // A mere application must not begin a membership.
        if (ack.IsMember)
        {
            GuildMembership.Begin(req.GuildName);
        }

        // Runs for both outcomes; the list gets the entry as it was shown, along with the answer.
        GuildList?.CallbackJoinRequest(_listed, ack);
        GuildFireCount.Reset();
    }

    private static bool MustWait(AckParam ack, TimeSpan time)
    {
        GuideContentsManager.Instance.WaitForGuild(time);
        // Whole hours, cut down but at least 1: 5 h 50 min shows 5, while 20 min gives 0 and shows
        // 1.
        return HandledWithBox(ack, Texts.Format(WaitHoursText, Math.Max(1, (int)time.TotalHours)));
    }

    /// <summary>
    /// The list no longer matches the server here, so an open one is requested again before the
    /// toast appears.
    /// </summary>
    private static bool ListOutOfDate(AckParam ack, int textId)
    {
        GuildList?.RequestList();
        return HandledWithToast(ack, textId);
    }
}

public sealed class JoinGuildReq : ReqParam
{
    public string GuildName = "";
}

public sealed class JoinGuildAck : AckParam
{
    public TimeSpan RemainedJoiningTimeLimit;
    public double TotalMemberBattlePoint_DECIMAL;
    public string Notice = "";
    public List<GuildMemberInfo> GuildMemberInfos = [];
    public int MyMemberID;

    /// <summary>The last check-in, in whichever guild.</summary>
    public DateTime AttendedDate;

    /// <summary>False after an application.</summary>
    public bool IsMember => GuildMemberInfos.Count > 0;
}
