/*
 * Shows the player's own guild from one GuildData and turns the hall's buttons into requests or
 * further screens. InitPopup takes the data over, draws everything and reports the visit to the
 * missions, the notification and the league. Later answers change the same data and call
 * InitGuildInfo, InitGuildMemberList or UpdateCheckIn to redraw the part concerned. Message
 * receives the clicks by button name. Callbacks may come after the hall has closed, so they check
 * that it is still there before they touch it or open a screen above it.
 */
namespace Brimoth;

/// <summary>The hall of the player's guild: its banner and notice, the check-in, and the buttons to league, boss, zodiac and shop.</summary>
public sealed partial class PopupGuild : PopupBase
{
    private const int DeleteQuestion = 46032;
    private const int LeaveQuestion = 46037;
    private const int TotalPowerText = 51361;
    private const int CalculatingText = 51560;
    private const int NoNoticeText = 826001;

    /// <summary>
    /// CompGuildApply and the applicant rows keep a reference to this object. Refresh therefore
    /// fills it in place, so that they see the new values.
    /// </summary>
    public GuildData _guildData { get; private set; } = new();

    private GuildMemberRole MyRole => _guildData.GetMyRole();

    private Node Info => Node.Require("LeftInfo");

    private Node Settings => Node.Require("GuildSettingRoot");

    /// <summary>Fetches the league, or tells how long it is still being counted.</summary>
    /// <param name="enterGuildBattle">The answer opens the league's field.</param>
    public static void ReqGuildBattle(bool enterGuildBattle)
    {
        if (CheckLeagueOpen())
        {
            GuildBattleManager.Instance.RequestGuildLeague(enterGuildBattle);
        }
    }

    public static void ReqGuildRaking()
    {
        if (CheckLeagueOpen())
        {
            GuildBattleManager.Instance.RequestGuildLeagueRanking();
        }
    }

    public void InitPopup(GuildData guildData, bool isReturnGuildBattle)
    {
        _guildData = guildData;
        InitGuildInfo();
        InitGuildMemberList();
        UpdateCheckIn();
        MissionProgressManager.Instance.AddFixMissionProgress(DesignCriteria.Data.TYPE.Guild_Join, 1);
        // While the league is being counted this sends nothing and shows the waiting time instead.
        ReqGuildBattle(isReturnGuildBattle);
        Global.Instance.SetMyGuildName(guildData._name);
        Global.Instance.EnableGuildNotification(true, isUpdateServer: false);
        // Also sets isInitAttendDate, without which the notification's IsAttendReward stays false.
        Global.Instance._guildNotification?.UpdateAttendedDate(guildData._attendedDate);
        PopupManager.Find<PopupChatting>()?.Close();
    }

    /// <summary>An answer has shown that somebody else changed the guild since it was read.</summary>
    public static void Reload()
    {
        if (PopupManager.IsOpen<PopupGuild>())
        {
            var call = WebConnector.Add<WWWGetMyGuildInfo>();
            // Marked as in GuildNotification.RequestServer, where the answer opens no screen.
            call._isNotification = true;
            call.Req();
        }
    }

    public void Refresh(GetMyGuildInfoAck ack)
    {
        _guildData.Init(ack);
        InitGuildInfo();
        InitGuildMemberList();
        UpdateCheckIn();
    }

    public void InitGuildInfo()
    {
        var guild = _guildData;
        Info.SetIcon("Banner/GuildMark", guild._markSpriteName);
        Info.SetText("GuildNameLabel", guild._name);
        Info.SetText("MasterNameLabel", guild._masterName);
        // The stock text is only displayed. _notice stays empty, so the settings sheet opens with
        // an empty field and its hint.
        GuildTexts.ShowOnPaper(Info, "NoticeLabel", guild._notice.Length > 0 ? guild._notice : Texts.Get(NoNoticeText));
        // Ranks count from 1: a ranking of 0 shows the text for unranked guilds, 1 and above the
        // rank.
        Info.SetText("RankPill/RankingLabel", guild._guildLeagueRanking < 1 ? Texts.NotRanked : GuildTexts.LeagueRank, guild._guildLeagueRanking);
        Info.SetText("BattleStatLabel", TotalPowerText, UnitNumberLabel.ConvertUnitText(guild._battlePoint));
        Info.SetText("JoinPill/JoinWayLabel", GuildTexts.GetJoinWay(guild._joinWay));
        Info.SetActive("SettingBtn", MyRole == GuildMemberRole.Master);
        UpdateNotification();
    }

    public void UpdateNotification()
    {
        Info.SetActive("Doors/RankingBtn/New", GuildBattleManager.Instance.IsRankingNew);
        Info.SetActive("Doors/GuildBattleBtn/New", GuildBattleManager.Instance.IsLeagueNew);
    }

    public override void UpdateNew()
    {
        UpdateNotification();
        // Compares with the current day again, so the check-in button comes back when the day has
        // changed while the hall was open.
        UpdateCheckIn();
    }

    /// <summary>A return to a league area that the nightly pause prevented must not happen at the next visit.</summary>
    public override void PopupCloseCall()
    {
        GuildBattleManager.Instance._returnStageId = 0;
        MainScene.InvokeUpdateNew();
    }

    public override bool Message(UIButton btn)
    {
        // A known name returns true even if its action only shows a message or is held back; other
        // names return false.
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "RankingBtn":
                ReqGuildRaking();
                return true;
            case "GuildBattleBtn":
                ReqGuildBattle(enterGuildBattle: true);
                return true;
            case "DungeonBtn":
                RequestGuildBoss(btn);
                return true;
            case "ZodiacBtn":
                PopupManager.Open<PopupGuildZodiac>().InitPopup();
                return true;
            case "ShopBtn":
                OpenShop();
                return true;
            case "SettingBtn":
                Settings.Require<CompGuildSetting>().Init(this);
                return true;
            case "ApplyListBtn":
                WebConnector.Add<WWWGetMyGuildMemberApplicants>().Req(btn);
                return true;
            case "ExitBtn":
                MsgBox.Confirm(LeaveQuestion, LeaveGuild<WWWLeaveGuild>);
                return true;
            // With two members the guard holds and the notice appears; with the master alone the
            // next case asks for confirmation.
            case "DeleteBtn" when _guildData._guildMemberInfos.Count > 1:
                MsgBox.Notice(GuildTexts.MembersRemain);
                return true;
            case "DeleteBtn":
                MsgBox.Confirm(DeleteQuestion, LeaveGuild<WWWDeleteGuild>);
                return true;
            case "CheckInBtnOn":
                CheckIn();
                return true;
            default:
                return false;
        }
    }

    public void UpdateGuildSetting(UpdateGuildSettingReq saved)
    {
        (_guildData._joinWay, _guildData._markSpriteName) = (saved.JoinWay, saved.MarkSpriteName);
        (_guildData._introduce, _guildData._notice) = (saved.Introduction, saved.Notice);
        // Hidden directly and not through Dismiss. The new values are already stored, so the
        // redraw below shows the saved mark.
        Settings.SetActive(false);
        InitGuildInfo();
    }

    private static bool CheckLeagueOpen()
    {
        if (GuildBattleManager.CheckRequestGuildLeague())
        {
            return true;
        }

        var wait = GuildBattleManager.GetEndGuildLeagueCalcTime() - Util.GetCurrentTime();
        // Whole minutes, rounded down but at least 1: 12 minutes 40 seconds shows 12, and 30
        // seconds shows 1 instead of 0.
        InstanceMsg.AddMsg(Texts.Format(CalculatingText, Math.Max(1, (int)wait.TotalMinutes)));
        return false;
    }

    /// <summary>The answer opens the boss's screen above the hall.</summary>
    public static void RequestGuildBoss(UIButton? button = null)
    {
        var call = WebConnector.Add<WWWGetMyGuildBossRanking>();
        call._callBack = ShowGuildBoss;
        call.BtnLock(button);
        call.Req();
    }

    private static void ShowGuildBoss(WWWData data)
    {
        // A refused request opens nothing, nor does an answer that arrives after the player has
        // closed the hall.
        if (data is WWWGetMyGuildBossRanking { IsApplied: true } call && PopupManager.IsOpen<PopupGuild>())
        {
            PopupManager.Open<PopupGuildBoss>().InitPopup(call.GetAck());
        }
    }

    /// <summary>The shop leaves the menu bar in reach, so the hall must not lie behind it with buttons of its own.</summary>
    private static void OpenShop()
    {
        // If the configured id has no category in the table, the button does nothing.
        if (TableManager.Require<DesignShopCategory>().GetData(TableManager.GameConfig("guildShopCategory", 0)) is { } category)
        {
            GlobalMenu.ChangeScreen(() => PopupManager.Open<PopupShop>().InitPopup(category));
        }
    }

    // ---- Checking in

    private void UpdateCheckIn() => EnableCheckIn(_guildData._attendedDate.Date < Util.GetCurrentDay());

    /// <summary>
    /// One of the two buttons is visible at a time. UpdateCheckIn compares days and not hours: a
    /// check-in yesterday at 23:50 enables the button at 00:10 today.
    /// </summary>
    private void EnableCheckIn(bool enabled)
    {
        Node.SetActive("RightInfo/CheckInBtnOn", enabled);
        Node.SetActive("RightInfo/CheckInBtnOff", !enabled);
    }

    /// <summary>The button goes off before the answer, and on again if the check-in fails.</summary>
    private void CheckIn()
    {
        // Read before the date is overwritten below, since the callback needs it to undo the early
        // change.
        var previousDate = _guildData._attendedDate;
        var www = WebConnector.Add<WWWAttendGuild>();
        www._callBack = _ => CallbackCheckIn(www, previousDate);
        // If the request does not go out, the date and the button stay as they were.
        if (www.Req())
        {
            _guildData._attendedDate = Util.GetCurrentTime();
            UpdateCheckIn();
        }
    }

    private void CallbackCheckIn(WWWAttendGuild www, DateTime previousDate)
    {
        // The reward is shown even if the hall has closed meanwhile; only the undoing below needs
        // the hall. An answer without an item, or with a count of 0, opens no window.
        if (www.IsApplied && www.GetAck().AttendanceRewardItem is { _count: > 0 } reward)
        {
            PopupManager.Open<PopupMailGet>().InitPopup(reward);
        }

        // The undoing depends on IsAttended and not on IsApplied, so the button stays off whenever
        // the call reports the day as attended.
        if (!www.IsAttended && this.Alive())
        {
            _guildData._attendedDate = previousDate;
            UpdateCheckIn();
        }
    }

    // ---- Leaving

    /// <summary>Leaves or disbands the guild, then shows the others.</summary>
    private static void LeaveGuild<TCall>() where TCall : WWWData, new()
    {
        var www = WebConnector.Add<TCall>();
        www._callBack = static call =>
        {
            // The hall is looked up when the answer comes. If it has closed by then, the guild
            // list is not opened either.
            if (call.IsApplied && PopupManager.Find<PopupGuild>() is { } hall)
            {
                hall.Close();
                PopupManager.Open<PopupGuildList>().InitPopup(ack: null);
            }
        };
        www.Req();
    }
}
