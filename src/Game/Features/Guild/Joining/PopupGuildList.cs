/*
 * Shows the joinable guilds beside the details of the selected one, and leads to joining,
 * searching and founding. InitGuildList stores a list and selects its first guild; Select then
 * redraws the rows and the details. Button presses arrive in Message by node name, while presses
 * on rows come back through the actions given to GuildListItem. Both a founded and a joined guild
 * end in Enter, which opens the guild's own popup and closes this one.
 */
namespace Brimoth;

/// <summary>For a player without a guild: lists joinable guilds, searches by name, and founds a new one.</summary>
public sealed class PopupGuildList : PopupBase
{
    private const int AppliedText = 46029;
    private const int SearchHint = 51211;
    private const int NoIntroductionText = 826008;

    private static readonly TimeSpan RefreshInterval = TimeSpan.FromSeconds(5);

    private List<JoinableGuildInfo> _joinableGuildInfos = [];
    /// <summary>
    /// Set when a request is sent, not when its answer comes. At its default value the first
    /// Refresh passes the interval check.
    /// </summary>
    private DateTime _lastRefreshTime;

    private RowList Guilds => Node.Require<RowList>("RightInfo/Guilds");

    private UIInput Search => Node.Require<UIInput>("RightInfo/GuildSearchInput");

    /// <param name="ack">Without one, the screen fetches its list.</param>
    public void InitPopup(GetJoinableGuildInfosAck? ack)
    {
        (Search.CharacterLimit, Search.Hint) = (GuildRules.MaxNameLength, Texts.Get(SearchHint));
        Search.DefaultButton = Node.Require<UIButton>("RightInfo/SearchBtn");
        if (ack is null)
        {
            Select(null);
            Refresh();
        }
        else
        {
            InitGuildList(ack.JoinableGuildInfos);
        }
    }

    public void Refresh()
    {
        // Asked at 12:00:00, a press at 12:00:04 does nothing and one at 12:00:05 asks again.
        // RequestList itself skips this wait.
        if (Util.GetCurrentTime() - _lastRefreshTime >= RefreshInterval)
        {
            RequestList();
        }
    }

    /// <summary>The list stays as it is until the answer comes, and when that is a refusal.</summary>
    public void RequestList()
    {
        // While such a call is pending, a second one is not added and the refresh time stays.
        if (!WebConnector.IsReq<WWWGetJoinableGuildInfos>())
        {
            _lastRefreshTime = Util.GetCurrentTime();
            var www = WebConnector.Add<WWWGetJoinableGuildInfos>();
            www._isRefresh = true;
            www.Req();
        }
    }

    public void InitGuildList(List<JoinableGuildInfo> guilds)
    {
        // Stored before Select, which draws the rows from this field. An empty list selects null,
        // so the invitation replaces the details.
        _joinableGuildInfos = guilds;
        Node.SetActive("RightInfo/NoGuild", guilds.Count == 0);
        Select(guilds.FirstOrDefault());
        Guilds.ScrollToTop();
    }

    public override bool Message(UIButton btn)
    {
        switch (btn.Node.Name)
        {
            case "Close":
                Close();
                return true;
            case "SearchBtn":
                SearchGuildName(Search.Value.Trim(), btn);
                return true;
            case "RefreshBtn":
                Refresh();
                return true;
            case "MakeGuildBtn":
                Node.Require<CompGuildMake>("MakeGuildRoot").Init();
                return true;
            default:
                return false;
        }
    }

    public void CallbackGuildMake(CreateGuildReq req, CreateGuildAck ack) => Enter(CompGuildMake.GetGuildData(req, ack));

    /// <summary>The answer tells whether the player is in: the guild may have changed its join way since the list came.</summary>
    public void CallbackJoinRequest(JoinableGuildInfo listed, JoinGuildAck ack)
    {
        // The player has only applied: the notice is shown and this popup stays open.
        if (!ack.IsMember)
        {
            MsgBox.Notice(AppliedText);
            return;
        }

        var guild = new GuildData { _notice = ack.Notice, _attendedDate = ack.AttendedDate };
        guild.Init(listed);
        guild.SetMembers(ack.GuildMemberInfos, ack.MyMemberID);
        guild.SetBattlePoint(ack.TotalMemberBattlePoint_DECIMAL);
        Enter(guild);
    }

    private static void SearchGuildName(string name, UIButton button)
    {
        if (GuildRules.IsProhibited(name))
        {
            MsgBox.Notice(Texts.ProhibitedWords);
        }
        else if (name.Length == 0)
        {
            MsgBox.Notice(GuildTexts.EnterName);
        }
        else
        {
            WebConnector.Add<WWWSearchGuild>().Send(req => req.GuildName = name, button);
        }
    }

    private static void OnJoin(JoinableGuildInfo guild, UIButton button)
    {
        var www = WebConnector.Add<WWWJoinGuild>();
        // Kept with the call because CallbackJoinRequest needs the listed guild as well as the
        // answer to build the GuildData.
        www._listed = guild;
        www.Send(req => req.GuildName = guild.Name, button);
    }

    private void Enter(GuildData guild)
    {
        PopupManager.Open<PopupGuild>().InitPopup(guild, isReturnGuildBattle: false);
        Close();
    }

    private void Select(JoinableGuildInfo? selected)
    {
        // The selection is held in no field: a click on a row calls Select again with that row's
        // guild, and the list is redrawn to move the highlight.
        Guilds.Recycle(_joinableGuildInfos, (row, guild) =>
            row.Require<GuildListItem>().Init(guild, guild == selected, () => Select(guild), button => OnJoin(guild, button)));
        UpdateGuildInfo(selected);
    }

    private void UpdateGuildInfo(JoinableGuildInfo? selected)
    {
        Node.SetActive("Invitation", selected is null);
        var info = Node.Require("LeftInfo");
        info.SetActive(selected is not null);
        if (selected is null)
        {
            return;
        }

        info.SetIcon("Banner/GuildMark", selected.MarkSpriteName);
        info.SetText("GuildNameLabel", selected.Name);
        info.SetText("MasterNameLabel", selected.MasterUserName);
        // A ranking below 1 counts as unranked: 0 shows "-", 1 shows 1.
        info.SetText("RankPill/RankingLabel", GuildTexts.LeagueRank, selected.GuildLeagueRanking < 1 ? "-" : selected.GuildLeagueRanking);
        GuildTexts.ShowOnPaper(info, "IntroduceLabel", selected.Introduction.Length > 0 ? selected.Introduction : Texts.Get(NoIntroductionText));
    }
}
