/*
 * Walks through the life of a guild in a headless game: joining, founding, managing, handing over,
 * expulsion and disbanding, together with the check-in, the zodiac, the ranking and the ways out
 * of the hall. The tests set up membership in prepare, press their way through the popups and
 * compare the screen with the purse, the requests and the server. Where a second person is needed,
 * another client on the same server sends its requests directly. The game learns of such changes
 * only through a refresh, a new login or its periodic check, so the tests bring one of these about
 * before they look.
 */
using static Brimoth.GuildMemberRole;
using STATE = Brimoth.WWWData.STATE;

namespace Brimoth.Game.Tests;

public sealed class GuildHallTests
{
    private const int NoMemberText = 51584;
    private const int NameTakenText = 46035;
    /// <summary>
    /// Both message boxes call this button Close, so the name of the box in the path is what tells
    /// an OK from a Cancel.
    /// </summary>
    private const string Ok = "Msg_MsgBox_One/Close";
    private const string Cancel = "Msg_MsgBox_Two/Close";
    /// <summary>
    /// The mark on the main menu, which can be seen without opening the hall.
    /// </summary>
    private const string MenuDot = "TopMenu/Menu/New";

    [Fact]
    public void A_player_joins_checks_in_and_lights_two_signs()
    {
        using var game = new HeadlessGame();
        var (gems, dust) = (game.Count(Gems), game.Count(RelicDust));
        GuildSamples.Open(game);
        game.Press(RowOf<GuildListItem>("Harbourwatch").Require("JoinBtn"));
        Assert.False(game.IsOpen<PopupGuildList>());
        Assert.Equal(("Harbourwatch", "25 / 30"), (game.Text("Guild/LeftInfo/GuildNameLabel"), MemberCount(game)));
        // The chat channel may follow a little after the press, so it is awaited rather than
        // asserted.
        game.Until(() => ChatManager.Instance._chatGuildChannel == "Harbourwatch");

        // The server gets the check-in twice; the 30 gems counted after the new login must have
        // been paid once.
        game.Network.Repeat<WWWAttendGuild>();
        game.Press("CheckInBtnOn");
        game.Popup<PopupMailGet>().Close();
        Assert.True(game.Shows("CheckInBtnOff"));

        game.Press("ZodiacBtn", "12/Root");
        // 293 is the price of signs 11 and 12 together: choosing 12 also buys the sign before it,
        // and 13 stays dark.
        Assert.Equal("293", game.Text("GetBtn/Price"));
        game.Press("GetBtn");
        Assert.True(game.Shows("11/Root/On") && game.Shows("12/Root/On") && game.Shows("13/Root/Off"));
        Assert.False(game.Shows("GetBtn") || game.Shows("Ready"));

        // A new login makes the purse, the membership, the check-in and the signs come from the
        // stored account.
        game.LogInAgain();
        Assert.Equal((gems + 30, dust - 293), (game.Count(Gems), game.Count(RelicDust)));
        GuildSamples.Open(game);
        Assert.Equal("25 / 30", MemberCount(game));
        Assert.True(game.Shows("CheckInBtnOff"));
        game.Press("ZodiacBtn");
        Assert.True(game.Shows("12/Root/On") && game.Shows("12/Root/Select"));
    }

    /// <summary>The game asks every minute whether he is still in that guild.</summary>
    [Fact]
    public void After_a_change_of_language_the_player_is_still_a_member_and_reads_the_guilds_new_name()
    {
        using var game = new HeadlessGame(new HarnessOptions { MachineFonts = true, Prepare = static call => call.JoinGuild() });
        Assert.Equal("Harbourwatch", Global.Instance.GetMyGuildName());
        game.Open<PopupOptionLanguageSelect>(static popup => popup.InitPopup());
        game.Press("Korean/Off", "Ok");
        game.WaitForMain();
        Assert.Equal("항구 파수대", Global.Instance.GetMyGuildName());

        // Two of the checks made once a minute fit into 130 seconds. If they took the new name for
        // another guild, the player would be told that he is no member, which the empty list of
        // toasts rules out.
        game.Wait(130);
        Assert.Equal("항구 파수대", Global.Instance.GetMyGuildName());
        Assert.Empty(game.Toasts);
    }

    [Fact]
    public void A_long_notice_scrolls_to_its_end()
    {
        // Six times 50 characters give 300, more than the paper can show at once.
        var notice = string.Concat(Enumerable.Repeat("Soup is at six, and the boss comes soon after it. ", 6));
        using var game = new HeadlessGame(prepare: call =>
        {
            // The guild has to exist before its notice can be changed.
            call.FoundGuild();
            call.ChangeGuild(SampleGuilds.OwnName, guild => guild with { _notice = notice });
        });
        GuildSamples.Open(game);
        var (paper, label) = (game.Find("LeftInfo/Paper"), game.Find("NoticeLabel"));
        Assert.True(HangsOut());

        game.Drag(paper, new(0, 300));

        Assert.False(HangsOut());

        // Heights are measured from the middle of the paper, so its lower edge lies at minus half
        // its height. On a paper 200 high that is -100, and a label reaching down to -140 hangs
        // out.
        bool HangsOut() => label.Bounds(relativeTo: paper).Y < -paper.Require<UIWidget>().Height / 2;
    }

    [Fact]
    public void The_hall_knows_the_power_that_the_player_has_just_gained()
    {
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild());
        // The strength is gained after the login, so the hall must not show the power that the
        // server knew at that time.
        SampleBattle.Strengthen(123_456_789);
        GuildSamples.Open(game);
        // Written by the game's own formatter, so the test doesn't depend on how large numbers are
        // shortened.
        var power = PlayerTexts.GetBattleStatString(PartyManager.Instance.GetCurrentPartyBattleStat());
        Assert.Contains(RowOf<GuildMemberItem>(Global.Instance._User._name).AllBelow<UILabel>(), label => label.Text == power);
    }

    [Fact]
    public void A_founder_runs_his_guild_until_he_disbands_it()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.SetLevel(5);
            // Exactly the price of a guild, so the purse is empty after founding.
            call.Purse.Set(Gold, 10_000);
        });
        GuildSamples.Open(game, "MakeGuildBtn");
        game.Type("GuildNameInput", "Soup Club");
        game.Press("MakeBtn", "BuyConfirm/OK");
        Assert.Equal((0, "1 / 30"), (game.Count(Gold), MemberCount(game)));

        // The new guild already has an applicant. Accepting him gives the second member, whom the
        // steps below promote and later expel.
        game.Press("ApplyListBtn", "YesBtn", Ok);
        game.Back();
        Assert.Equal("2 / 30", MemberCount(game));
        Assert.False(game.Shows("ApplyListRoot") || game.Shows("ApplyListBtn/New"));

        game.Press("MemberGradeSelectBtn", "Grid/Elite", "SettingBtn", "GuildMarkSettingBtn", "007/BG", "GuildMarkSelect/OK");
        // The tag in square brackets must come back as plain text after the new login, neither
        // removed nor used as a format.
        game.Type("NoticeSetting", "Soup at [b]six");
        game.Press("Free/Button", "OKBtn");

        // Notice, mark, way of joining and the member's grade are read again from the server, not
        // from the popup that set them.
        game.LogInAgain();
        GuildSamples.Open(game);
        Assert.Equal(("Soup at [b]six", "Free to join", "Elite"),
            (game.Text("NoticeLabel"), game.Text("JoinWayLabel"), game.Text("MemberGradeSelectBtn")));
        Assert.Equal("007", game.Find("GuildMark").Require<UISprite>().Image);

        // A guild with another member can't be disbanded. The same button works once that member
        // has been expelled.
        game.Press("DeleteBtn");
        Assert.Equal(Texts.Get(GuildTexts.MembersRemain), game.Box);
        game.Press(Ok, "KickBtn", "Yes");
        Assert.Equal("1 / 30", MemberCount(game));
        game.Press("DeleteBtn", "Yes");
        Assert.Equal("Harbourwatch", game.Text("GuildList/LeftInfo/GuildNameLabel"));

        // The guild must be gone on the server too, so the hall button leads to the list once
        // more.
        game.LogInAgain();
        GuildSamples.Open(game);
        Assert.True(game.IsOpen<PopupGuildList>());
    }

    [Fact]
    public void Two_real_players_meet_and_the_master_hands_over_and_leaves()
    {
        using var game = new HeadlessGame(prepare: static call => call.FoundGuild());
        // A second player on the same server, just at the level from which guilds are open to him.
        var friend = game.Server.AddClient("friend", static call => (call.User._name, call.User._level) = ("Friend", GuildRules.OpenLevel));
        friend.Send<JoinGuildAck>(new JoinGuildReq { GuildName = SampleGuilds.OwnName });
        GuildSamples.Open(game, "ApplyListBtn");
        game.Press(RowOf<GuildApplyMemberItem>("Friend").Require("YesBtn"));
        game.Press(Ok, "CloseBtn");

        game.Press("MemberGradeSelectBtn", "Grid/Master");
        Assert.Equal("Hand the guild over to Friend?", game.Box);
        // A cancelled question must send nothing; the count below would show a transfer that went
        // out too early.
        game.Press(Cancel);
        Assert.Equal(0, game.Network.Count<WWWTransferGuildMaster>());
        game.Press("Grid/Master", "Yes");
        Assert.Equal("Friend", game.Text("MasterNameLabel"));
        Assert.False(game.Shows("SettingBtn") || game.Shows("KickBtn"));

        // The roles are asked for after a restart and by the other player, so they must have been
        // stored and not merely shown in this game.
        game.Server.Restart();
        Assert.Equal([(Global.Instance._User._name, Deputy), ("Friend", Master)],
            friend.Send<GetMyGuildInfoAck>(new GetMyGuildInfoReq()).GuildMemberInfos.Select(static member => (member.Name, member.Role)));

        game.Press("ExitBtn", "Yes");
        Assert.Equal((SampleGuilds.OwnName, "Friend"), (game.Text("GuildList/LeftInfo/GuildNameLabel"), game.Text("MasterNameLabel")));
        // Having just left, the player must wait before he can join another guild, even one that
        // takes him without an application.
        game.Press(RowOf<GuildListItem>("Harbourwatch").Require("JoinBtn"));
        Assert.Equal("You can join a guild again in 23 h.", game.Box);
    }

    [Fact]
    public void An_applicant_is_told_of_his_acceptance_wherever_he_is()
    {
        using var game = new HeadlessGame();
        var master = game.Server.AddClient("master", static call => call.FoundGuild());
        // Applies under the player's own login but past the running game, which knows nothing of
        // it until the new login below.
        game.Server.AddClient(Global.LoginID).Send<AckParam>(new JoinGuildReq { GuildName = SampleGuilds.OwnName });
        game.LogInAgain();
        master.Send<AckParam>(new AcceptOrRefuseGuildMemberApplicantReq { ApplicantID = Global.Instance._User._id, IsAccepted = true });
        // The limit of 70 seconds leaves room for one check made once a minute. No guild popup is
        // open, so the toast can't depend on one.
        game.Until(() => game.Toasts.Contains($"You are now a member of {SampleGuilds.OwnName}."), "the periodic check", seconds: 70);
        Assert.Equal(SampleGuilds.OwnName, Global.Instance.GetMyGuildName());
    }

    [Fact]
    public void An_applicant_finds_himself_accepted_and_later_expelled()
    {
        using var game = new HeadlessGame();
        var master = game.Server.AddClient("master", static call => call.FoundGuild());
        GuildSamples.Open(game);
        // Typed in lower case; the search has to find the guild all the same.
        game.Type("GuildSearchInput", "second soup", submit: true);
        game.Press("JoinBtn");
        Assert.StartsWith("Your application has been sent.", game.Box);
        game.Press(Ok);

        var me = Global.Instance._User._id;
        master.Send<AckParam>(new AcceptOrRefuseGuildMemberApplicantReq { ApplicantID = me, IsAccepted = true });
        // The acceptance was sent by the other client, and the refresh of the list is where this
        // game finds out. It must then show the hall, without the buttons of a master.
        game.Press("RefreshBtn");
        Assert.Equal("2 / 30", MemberCount(game));
        Assert.False(game.IsOpen<PopupGuildList>() || game.Shows("ApplyListBtn") || game.Shows("SettingBtn"));

        master.Send<AckParam>(new FireGuildMemberReq { MemberID = me });
        // Nothing is pressed after the expulsion: the periodic check alone has to close the hall,
        // with a single toast.
        game.Until(() => !game.IsOpen<PopupGuild>(), "the periodic check", seconds: 70);
        Assert.Equal([Texts.Get(NoMemberText)], game.Toasts);
        // Without a guild there is nothing to notify about, so a mark left on the menu would point
        // nowhere.
        Assert.Null(Global.Instance._guildNotification);
    }

    [Fact]
    public void The_check_in_has_a_red_dot_each_day_and_comes_back_after_a_refusal()
    {
        using var game = new HeadlessGame(SampleAccount.New, static call =>
        {
            call.SetLevel(5);
            call.JoinGuild();
            // Takes away the passes of the guild battle, which could light the menu's dot as well.
            // The dot then depends on the check-in alone.
            TableManager.Require<DesignGuildBattleArea>()._apItemTypeList.ToList().ForEach(pass => call.Purse.Set(pass, 0));
        });
        game.Until(() => game.Shows(MenuDot));
        Assert.False(game.IsOpen<PopupGuild>());

        game.Network.Refuse<WWWAttendGuild>();
        // The first press is refused and its box closed. The second press proves that the button
        // has come back.
        GuildSamples.Open(game, "CheckInBtnOn", Ok, "CheckInBtnOn");
        game.CloseAll();
        game.Until(() => !game.Shows(MenuDot));

        // The check-in counts for one day, so the mark is due again on the next.
        game.LogInAgain(away: TimeSpan.FromDays(1));
        Assert.True(Global.Instance._guildNotification!.IsNewMark());
    }

    [Fact]
    public void A_deputy_manages_only_those_below_him_and_expels_three_a_day()
    {
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild(role: Deputy));
        GuildSamples.Open(game, "MemberGradeSelectBtn");
        // A deputy may give only the three grades below his own; Deputy and Master must not be
        // offered.
        Assert.Equal(["Normal", "Superior", "Elite"], game.Find("MemberGradeSelectList/Grid").Children.Select(static item => item.Name));
        game.Press("MemberGradeSelectList/BG");
        // Hazel and Maribel are not below the deputy, so their rows carry no buttons for managing
        // them.
        Assert.False(RowOf<GuildMemberItem>("Hazel").Require("MasterRoot").ActiveSelf);
        Assert.False(RowOf<GuildMemberItem>("Maribel").Require("MasterRoot").ActiveSelf);

        // Three members go, from 25 to 22. The fourth press gets no question, hence no Yes after
        // it, only the toast.
        game.Press("KickBtn", "Yes", "KickBtn", "Yes", "KickBtn", "Yes", "KickBtn");
        Assert.Equal(("22 / 30", "You can't remove any more members today."), (MemberCount(game), game.Toasts[^1]));

        // Only the clock moves, without a new login, so the count of expulsions has to start again
        // by itself: 22 falls to 21 and today's count is 1.
        game.Now += TimeSpan.FromDays(1);
        game.Press("KickBtn", "Yes");
        Assert.Equal(("21 / 30", 1), (MemberCount(game), GuildFireCount.Today));
    }

    [Fact]
    public void Refusals_leave_the_hall_true_and_usable()
    {
        // The master and two plain members, three in all; the count of 2 further down rests on
        // this.
        using var game = new HeadlessGame(prepare: static call => call.FoundGuild(Normal, Normal));
        game.Network.Refuse<WWWChangeGuildMemberRole>();
        GuildSamples.Open(game, "MemberGradeSelectBtn", "Grid/Deputy", Ok);
        Assert.Equal("Member", game.Text("MemberGradeSelectBtn"));

        game.Network.Refuse<WWWUpdateGuildSetting>();
        game.Press("SettingBtn", "GuildMarkSettingBtn", "002/BG", "GuildMarkSelect/OK");
        game.Type("NoticeSetting", "Long thought over");
        game.Press("OKBtn", Ok);
        // The player's text survives the refusal in the input. After closing, the hall still shows
        // the old mark 009 and not the chosen 002.
        Assert.Equal("Long thought over", game.Find("NoticeSetting").Require<UIInput>().Value);
        game.Press("CloseBtn");
        Assert.Equal("009", game.Find("GuildMark").Require<UISprite>().Image);

        // The two refusals are used up in this order. A full guild gives a toast and keeps the
        // applicant, so YesBtn can be pressed again; an applicant who has joined elsewhere is
        // struck off, which leaves 0.
        game.Network.Refuse<WWWAcceptOrRefuseGuildMemberApplicant>(STATE.STATE_GUILD_EXCEEDING_CAPACITY);
        game.Network.Refuse<WWWAcceptOrRefuseGuildMemberApplicant>(STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED);
        game.Press("ApplyListBtn", "YesBtn");
        Assert.Equal([Texts.Get(GuildTexts.Full)], game.Toasts);
        game.Press("YesBtn", Ok);
        Assert.Equal("0 / 30", game.Text("ApplyListRoot/Picture/Pill/CountLabel"));

        // The last member of the client's list is removed on the server only, so his row is still
        // there to be pressed. The answer then brings the count from 3 to 2.
        var gone = PopupManager.Find<PopupGuild>()!._guildData._guildMemberInfos[^1];
        game.Change(call => call.ChangeGuild(SampleGuilds.OwnName, guild => guild.WithoutMember(gone.MemberID)));
        game.Press("CloseBtn");
        game.Press(RowOf<GuildMemberItem>(gone.Name).Require("MasterRoot/KickBtn"));
        game.Press("Yes");
        Assert.Equal(("This player has already left the guild.", "2 / 30"), (game.Box, MemberCount(game)));

        // A wrong role means that the hall shows rights the player no longer has. It is closed,
        // but he remains a member.
        game.Network.Refuse<WWWFireGuildMember>(STATE.STATE_GUILD_WRONG_ROLE);
        game.Press(Ok, "KickBtn", "Yes");
        Assert.False(game.IsOpen<PopupGuild>());
        Assert.True(Global.Instance._isJoinedGuild);
    }

    /// <summary>
    /// Each row fails for one reason: a name too short, a forbidden word, one gold less than the
    /// price of 10,000, and a name that is taken but written in lower case.
    /// </summary>
    [Theory]
    [InlineData("S", 10_000, GuildTexts.NameLength)]
    [InlineData("Admin", 10_000, Texts.ProhibitedWords)]
    [InlineData("Soup Club", 9_999, Texts.NotEnough)]
    [InlineData("lantern row", 10_000, NameTakenText)]
    public void A_guild_that_cannot_be_founded_costs_nothing(string name, long gold, int text)
    {
        using var game = new HeadlessGame(prepare: call => call.Purse.Set(Gold, gold));
        GuildSamples.Open(game, "MakeGuildBtn");
        game.Type("GuildNameInput", name, submit: true);
        // Some names are turned down before the price is asked, so the confirmation is pressed
        // only if it has come up.
        if (game.IsOpen<PopupBuyConfirm>())
        {
            game.Press("BuyConfirm/OK");
        }

        Assert.Equal((Texts.Get(text), gold), (game.Box, game.Count(Gold)));
        // The form stays open, so that the player can try another name.
        Assert.True(game.Shows("MakeGuildRoot"));
    }

    [Fact]
    public void The_list_is_fetched_once_in_five_seconds_and_survives_a_refusal()
    {
        using var game = new HeadlessGame();
        GuildSamples.Open(game);
        game.Network.Refuse<WWWGetJoinableGuildInfos>();
        game.Press("RefreshBtn", Ok, "RefreshBtn");
        // Opening the list is the first request and the refused refresh the second. The next press
        // falls within the five seconds and sends nothing, yet the old list is still shown.
        Assert.Equal(2, game.Network.Count<WWWGetJoinableGuildInfos>());
        Assert.True(game.Shows("JoinBtn"));

        game.Type("GuildSearchInput", "Nowhere", submit: true);
        Assert.True(game.Shows("NoGuild") && !game.Shows("LeftInfo"));
        // Lets the five seconds pass, so that this refresh is really sent and replaces the empty
        // result of the search.
        game.Wait(5);
        game.Press("RefreshBtn");
        Assert.True(game.Shows("JoinBtn") && !game.Shows("NoGuild"));
    }

    [Theory]
    [InlineData(STATE.STATE_GUILD_EXCEEDING_CAPACITY, "This guild has just filled up.", true)]
    [InlineData(STATE.STATE_GUILD_NOT_EXIST, "This guild has been disbanded.", true)]
    [InlineData(STATE.STATE_GUILD_ALREADY_APPLIED, "You have already applied to this guild.", false)]
    [InlineData(STATE.STATE_GUILD_EXCEEDING_APPLICANT_CAPACITY, "This guild can't take any more applications.", false)]
    public void A_refused_join_is_explained_and_an_outdated_list_is_fetched_again(STATE code, string message, bool isOutdated)
    {
        using var game = new HeadlessGame();
        // The refresh uses up the allowance of one fetch in five seconds. The fetch after an
        // outdated join has to go out in spite of it: opening, refresh and that one make 3.
        GuildSamples.Open(game, "RefreshBtn");
        game.Network.Refuse<WWWJoinGuild>(code);

        game.Press("JoinBtn");

        // Some refusals come as a box and others as a toast. Without a box there must be exactly
        // one toast.
        Assert.Equal(message, game.Box ?? Assert.Single(game.Toasts));
        Assert.Equal(isOutdated ? 3 : 2, game.Network.Count<WWWGetJoinableGuildInfos>());
        Assert.False(Global.Instance._isJoinedGuild);
    }

    /// <summary>
    /// The rows sit at the edges: 60 minutes still count as within the hour, 61 are cut down to 1
    /// whole hour, and 45 days are capped at 30.
    /// </summary>
    [Theory]
    [InlineData(10, "Just now")]
    [InlineData(60, "Within the hour")]
    [InlineData(61, "1 h ago")]
    [InlineData(45 * 24 * 60, "30 d ago")]
    public void The_last_login_reads_in_whole_units(int minutesAgo, string expected)
    {
        using var game = new HeadlessGame();
        Assert.Equal(expected, PlayerTexts.GetRecentlyLoggedInAtToString(Util.GetCurrentTime().AddMinutes(-minutesAgo)));
    }

    [Fact]
    public void The_hall_leads_to_the_ranking_and_the_shop_and_names_the_leagues_pause()
    {
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild());
        GuildSamples.Open(game, "RankingBtn");
        Assert.Equal("Harbourwatch", game.Text("MyRanking/NameLabel"));
        var rank = game.Text("MyRanking/RankingLabel");
        game.Back();
        // The rank is taken from the ranking screen and not written here, so the test only demands
        // that both screens agree.
        Assert.Equal($"Overall rank {rank}", game.Text("RankPill/RankingLabel"));

        // Keeps the day and moves the clock to shortly before midnight, when the league is paused.
        game.Now = game.Now.Date + new TimeSpan(23, 54, 30);
        game.Press("GuildBattleBtn");
        Assert.Equal("The league results are being counted. Please wait 15 min.", game.Toasts[^1]);

        game.Press("ShopBtn");
        Assert.Equal((true, false), (game.IsOpen<PopupShop>(), game.IsOpen<PopupGuild>()));
    }

    [Theory]
    [InlineData("DungeonBtn")]
    [InlineData("RankingBtn")]
    [InlineData("GuildBattleBtn", "BossPosition/1")]
    public void An_expelled_member_is_told_once_and_keeps_no_screen_of_the_guild(params string[] presses)
    {
        // The rows differ in how deep the player stands in the guild's screens; the last one needs
        // two presses to get there.
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild());
        GuildSamples.Open(game, presses);
        game.Change(static call => call.ChangeGuild("Harbourwatch", guild => guild.WithoutMember(call.User._id)));

        // Sends the periodic question at once instead of waiting a minute for it. The removal
        // above was made on the server only, so this answer is the first that the game hears of
        // it.
        game.Send(WebConnector.Add<WWWGetMyGuildName>());
        game.Settle();

        Assert.Equal([Texts.Get(NoMemberText)], game.Toasts);
        Assert.False(game.IsOpen<PopupGuild>() || game.IsOpen<PopupGuildBoss>() || game.IsOpen<PopupGuildRanking>());
        Assert.False(game.IsOpen<PopupGuildBattleField>() || game.IsOpen<PopupGuildBattleStart>());
    }

    [Fact]
    public void Giving_up_a_fight_with_the_guild_boss_leads_back_to_him()
    {
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild());
        // The stage is entered directly, without the hall having been opened. Both popups must
        // therefore be opened by the way back, the boss's on top of the hall.
        game.EnterStage(GuildBossStage);
        game.Until(() => game.Battle!.IsPlaying, "the fight begins");
        game.Wait(1);

        game.Back();
        game.Press("Yes");

        game.Popup<PopupGuildBoss>(seconds: 20);
        game.Settle();
        Assert.True(game.IsOpen<PopupGuild>());
        Assert.False(game.IsOpen<PopupGuildBattleField>());
    }

    [Fact]
    public void The_zodiac_opens_on_an_incomplete_sky_and_sells_nothing_to_the_poor()
    {
        using var game = new HeadlessGame(prepare: static call =>
        {
            call.JoinGuild();
            call.Purse.Set(RelicDust, 199);
            call.Account.Get<GetZodiacSignAck>()._zodiacSigns =
                [.. Enumerable.Range(11, 8).Select(static id => new ZodiacSign { _designId = id })];
        });
        GuildSamples.Open(game, "ZodiacBtn");
        Assert.True(game.Shows("21/Root/Select"));
        // 199 dust is too little for sign 21. The client itself must name what is missing, as no
        // request may go out.
        game.Press("GetBtn");
        Assert.Contains(Texts.ItemName(RelicDust), game.Box);
        Assert.Equal(0, game.Network.Count<WWWBuyZodiacSign>());
    }

    private static string MemberCount(HeadlessGame game) => game.Text("Guild/RightInfo/CountLabel");

    /// <summary>
    /// Searches the top popup only and compares the whole text of a label. Single throws if no row
    /// or more than one fits. The row is found before the press that uses it begins, so a press
    /// that changes the popup needs a call of its own beforehand.
    /// </summary>
    private static Node RowOf<T>(string name) where T : Component => PopupManager.Instance.GetTopPopup()!
        .AllBelow<T>(activeOnly: true).Single(row => row.Node.AllBelow<UILabel>().Exists(label => label.Text == name)).Node;
}
