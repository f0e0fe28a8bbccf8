/*
 * Fetches the player's guild data and serves two uses. With _isNotification set, an open hall is
 * refreshed and no popup opens; otherwise a GuildData is built from the answer and PopupGuild
 * opens with it. Both ways end by updating the attendance date and the guild's name and by calling
 * InvokeUpdateNew.
 */
namespace Brimoth;

public sealed class WWWGetMyGuildInfo : GuildCall<GetMyGuildInfoReq, GetMyGuildInfoAck>
{
    /// <summary>For the red dot, the guild's name and the hall, if it is open: no screen opens.</summary>
    public bool _isNotification;

    /// <summary>After a fight: the hall goes on to the league.</summary>
    public bool _isReturnGuildBattle;

    protected override void Ack(GetMyGuildInfoReq req, GetMyGuildInfoAck ack)
    {
        var global = Global.Instance;
        // An answer that arrives after the player has lost the guild must not set its name again.
        if (!global._isJoinedGuild)
        {
            return;
        }

        if (_isNotification)
        {
            Hall?.Refresh(ack);
        }
        else
        {
            var guild = new GuildData();
            guild.Init(ack);
            PopupManager.Open<PopupGuild>().InitPopup(guild, _isReturnGuildBattle);
        }

        global._guildNotification?.UpdateAttendedDate(ack.AttendedDate);
        global.SetMyGuildName(ack.Name);
        MainScene.InvokeUpdateNew();
    }
}

public sealed class GetMyGuildInfoReq : ReqParam;

public sealed class GetMyGuildInfoAck : AckParam
{
    public string Name = "";
    public double TotalMemberBattlePoint_DECIMAL;
    public GuildJoinWay JoinWay;
    public string Introduction = "";
    public string Notice = "";
    public string MarkSpriteName = "";
    public int BossRank;
    public int _guildId;
    public int GuildLeagueRanking;
    public List<GuildMemberInfo> GuildMemberInfos = [];
    public int MyMemberID;
    public DateTime AttendedDate;
    public bool HasApplicant;
}
