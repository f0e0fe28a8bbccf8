/*
 * Checks the guild league from the player's side: fights, sweeps, the nightly pause, daily
 * results, season rewards and what happens to members who leave. A test starts a headless game,
 * presses named buttons as a player would, moves the game clock and then compares screen texts,
 * mails, tickets and counts of network requests. Open, PassDays, MoveTo and MailedGems at the end
 * carry the shared steps, and League gives direct access to the client's league state. Order
 * matters within a test, because presses act on the screens that earlier steps left open, and days
 * pass only when the clock is moved. Expected amounts build on the three tickets that Open hands
 * out and on mails that stay in the account.
 */
using STATE = Brimoth.WWWData.STATE;

namespace Brimoth.Game.Tests;

/// <summary>Each game begins on a Wednesday.</summary>
public sealed class GuildLeagueTests
{
    /// <summary>
    /// Values of _mailBoxId by which MailedGems and LeagueMails tell the league's mails apart from
    /// others in an account.
    /// </summary>
    private const int GroupMail = 42, AreaMail = 43, GradeMail = 44;
    /// <summary>
    /// Ids for Texts.Get, so that the toast checks hold whatever wording the text table carries.
    /// </summary>
    private const int ClosedText = 51583, NoMemberText = 51584;
    private const int MarketId = 2;
    /// <summary>
    /// Path of the area's button on the field. Its last part must match MarketId, or tests would
    /// press one area and check the score of another.
    /// </summary>
    private const string Market = "BossPosition/2";
    /// <summary>
    /// A score high enough to win an area at once. The season test multiplies it by ten a day,
    /// since rivals there grow with earlier scores.
    /// </summary>
    private const double Unbeatable = 1e9;

    /// <summary>
    /// Looked up on each use, so a test reads the current instance even after a new login.
    /// </summary>
    private static GuildBattleManager League => GuildBattleManager.Instance;

    [Fact]
    public void A_fight_leads_back_to_its_area_where_the_best_score_can_be_swept_and_paid()
    {
        using var game = Open(static call => call.JoinGuild());
        game.Press(Market);
        // Without an earlier score there is nothing to sweep, so the button is disabled. After the
        // fight below it can be pressed.
        Assert.False(game.Find("SweepButton").Require<UIButton>().IsEnabled);
        var before = League.GetAreaScore(MarketId).Mine;

        GuildBossSamples.Fight(game);
        Assert.Equal(LeagueRules.GetArea(null, MarketId).characterId, game.Battle!._designStage._bossCharacterId);
        var score = game.Battle.GetBossScore();
        game.Press("BattleResultGuildBoss/AniRoot/Close");
        game.Popup<PopupGuildBattleStart>();
        game.Settle();
        var bestScore = $"Best score {UnitNumberLabel.ConvertUnitText(score)}";
        Assert.Equal(("Market", bestScore), (game.Text("GuildBattleStart/BGRoot/Title"), game.Text("Grade/RankStaticLabel")));
        // The area holds the sum of the guild's scores, so the check is for growth by at least the
        // whole part of this fight and not for an exact value.
        Assert.True(League.GetAreaScore(MarketId).Mine >= before + Math.Floor(score));
        // Open gave three tickets and the fight took one, which leaves two.
        Assert.Equal((2, MarketId), (game.Count(LeagueTicket), League.ToDayMyAttackArea()));

        game.Press("RewardButton/On");
        game.Back();
        Assert.Equal(20, MailedGems(game, GradeMail));
        // With the finishing request repeated, the sweep must still cost a single ticket: three,
        // less one for the fight and one for the sweep, leaves one.
        game.Network.Repeat<WWWFinishBattle>();
        game.Press("SweepButton", "SweepBtn");
        game.Back();
        Assert.Equal(1, game.Count(LeagueTicket));

        // After a new login the screens are filled afresh, so the checks below show that score and
        // reward were kept beyond the first session. The first reward was claimed before the
        // sweep, so the button that is on again stands for the sweep.
        game.LogInAgain();
        GuildSamples.Open(game, "GuildBattleBtn", Market, "DetailOpenBtn");
        Assert.Equal(bestScore, game.Text("Grade/RankStaticLabel"));
        Assert.True(game.Shows("RewardButton/On"));
        game.Wait(0.5f);
        Assert.Contains(Global.Instance._User._name, game.Find("MyGuildDetail").AllBelow<UILabel>().Select(static label => label.Text));
    }

    /// <summary>
    /// From 23:40, zero minutes later is before the pause, 15 minutes later (23:55) is inside it
    /// and 40 minutes later (00:20) is after it. Only the middle case may not return to the area,
    /// and it shows a toast instead.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(15, false)]
    [InlineData(40, true)]
    public void Giving_up_costs_no_ticket_and_leads_back_to_the_area_unless_the_league_pauses(int minutesLater, bool isBackInArea)
    {
        using var game = Open(static call => call.JoinGuild());
        MoveTo(game, new TimeSpan(23, 40, 0));
        game.Press(Market, "StartButton/On", "BattleStart");
        game.WaitForMain();
        game.Now += TimeSpan.FromMinutes(minutesLater);

        game.Back();
        game.Press("Yes");
        game.Popup<PopupGuild>(seconds: 20);
        game.Settle();

        // Three tickets are what Open gave, so giving up has cost nothing in any of the cases.
        Assert.Equal((isBackInArea, 3), (game.IsOpen<PopupGuildBattleStart>(), game.Count(LeagueTicket)));
        Assert.Equal(isBackInArea ? 0 : 1, game.Toasts.Count(static toast => toast.Contains("being counted")));
    }

    /// <summary>
    /// The fight starts at 23:49:30, just before the pause. Eight minutes later it is 23:57:30,
    /// still the same day, and the fight counts. Twelve minutes later it is 00:01:30, the day has
    /// changed and the fight is refused.
    /// </summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(12, false)]
    public void A_fight_that_a_question_holds_up_into_the_pause_counts_until_midnight(int minutesLater, bool counts)
    {
        using var game = Open(static call => call.JoinGuild());
        MoveTo(game, new TimeSpan(23, 49, 30));
        game.Press(Market, "StartButton/On", "BattleStart");
        game.WaitForMain();
        game.Back();
        // The clock moves while the question box is open and before Fights is set, so the delay
        // falls between the start of the fight and its end.
        game.Now += TimeSpan.FromMinutes(minutesLater);
        game.Press("Msg_MsgBox_Two/Close");
        game.Fights = true;
        game.Popup<PopupBattleResultGuildBoss>(seconds: 90);
        game.Fights = false;
        game.Wait(1);

        Assert.Equal(!counts, game.Shows("RefusedNote"));
        // A refused fight leaves neither a score nor a charge: the count stays at three, while a
        // counted one brings it to two.
        Assert.Equal((counts, counts ? 2 : 3), (League.GetMyAreaHighScore(MarketId) > 0, game.Count(LeagueTicket)));
        Assert.Equal(counts ? 0 : 1, game.Toasts.Count);
        game.Press("BattleResultGuildBoss/AniRoot/Close");
        game.WaitForMain();
        game.Settle();
        Assert.Equal(counts, game.IsOpen<PopupGuild>());

        game.CloseAll();
        // Eight hours lead out of the pause into the next morning in both cases, so the field can
        // be opened and shows whether a reward is waiting.
        game.Now += TimeSpan.FromHours(8);
        GuildSamples.Open(game, "GuildBattleBtn");
        Assert.Equal(counts, League._IsRewardBattleReward);
    }

    [Fact]
    public void A_field_that_stays_open_overnight_shows_the_new_opponent_at_the_next_press()
    {
        using var game = Open(static call => call.JoinGuild());
        // Read before the clock moves. The field is not reopened afterwards, so the new name can
        // only come from the press itself.
        var yesterdays = game.Text("EnemyGuild/Name");
        game.Now += TimeSpan.FromDays(1);

        game.Press(Market);

        Assert.NotEqual(yesterdays, game.Text("GuildScore/Enemy/Name"));
        Assert.True(League.GetAreaScore(MarketId).Theirs > 0);
    }

    [Fact]
    public void After_a_change_of_language_the_opponent_has_a_name_in_the_new_one()
    {
        using var game = new HeadlessGame(new HarnessOptions { MachineFonts = true, Prepare = static call => call.JoinGuild() });
        PassDays(game, 10);
        var english = game.Text("EnemyGuild/Name");
        game.CloseAll();

        game.Open<PopupOptionLanguageSelect>(static popup => popup.InitPopup());
        game.Press("Korean/Off", "Ok");
        game.WaitForMain();
        GuildSamples.Open(game, "GuildBattleBtn");

        // '가' is the first of the Hangul syllables in Unicode, so letters below it are not such
        // syllables. The English name is checked letter by letter, while the Korean one needs just
        // one match, as it may hold spaces or other signs.
        Assert.All(english, static letter => Assert.True(letter < '가'));
        Assert.Contains(game.Text("EnemyGuild/Name"), static letter => letter > '가');
    }

    [Fact]
    public void A_guild_keeps_the_rank_by_which_it_was_listed_and_its_members_hold_their_own()
    {
        // Starts without a guild, unlike Open, because the rank has to be read from the list
        // before joining.
        using var game = new HeadlessGame();
        GuildSamples.Open(game);
        Assert.Equal("Harbourwatch", game.Text("GuildNameLabel"));
        var listed = game.Text("RankPill/RankingLabel");
        game.Press("JoinBtn");
        game.CloseAll();
        GuildSamples.Open(game);
        Assert.Equal(listed, game.Text("RankPill/RankingLabel"));

        PassDays(game, 20);
        game.Back();
        game.Press("RankingBtn");
        Assert.Equal("Overall rank 23", listed);
        // The player's own rank may drift over the 20 days, but has to stay within five places of
        // the guild's 23.
        Assert.InRange(int.Parse(game.Text("MyRanking/RankingLabel"), System.Globalization.CultureInfo.InvariantCulture), 18, 28);
    }

    /// <summary>
    /// The game begins on a Wednesday, so five days lead to a Monday. The loop then plays seven
    /// days, and its last step lands on the Monday after, when the season's result is shown.
    /// </summary>
    [Fact]
    public void A_new_guild_plays_its_pre_season_then_wins_a_whole_season_rises_a_tier_and_is_paid_once()
    {
        using var game = WorldPlay.Start(static call => call.FoundGuild());
        GuildSamples.Open(game, "GuildBattleBtn");
        Assert.True(game.Shows("PreSeason"));
        Assert.False(game.Shows("Menu/Schedule"));
        game.Press(Market);
        GuildBossSamples.Fight(game);
        game.Press("BattleResultGuildBoss/AniRoot/Close");
        game.Popup<PopupGuildBattleStart>();
        PassDays(game, 5);
        Assert.Equal("Areas won: 1 of 4", game.Text("Summary"));
        // One area was won and pays 30, and the other three pay 10 each, 60 in all. These mails
        // stay in the account and are part of the sum at the end of the test.
        Assert.Equal(30 + (3 * 10), MailedGems(game, AreaMail));
        game.Back();
        Assert.Equal("Spark league", game.Text("TierLabel"));

        HashSet<string> opponents = [];
        for (var day = 0; day < 7; day++)
        {
            var opponent = game.Text("EnemyGuild/Name");
            game.Press("Menu/Schedule");
            // The schedule's first row must name the same opponent as the field. The arrow to the
            // left is missing on the first day and the one to the right on the last.
            Assert.Equal(opponent, game.Find("Matches").Require<RowList>().Rows[0].Require<UILabel>("Guild2/Name").Text);
            Assert.Equal((day > 0, day < 6), (game.Shows("DaySelect/Left"), game.Shows("DaySelect/Right")));
            opponents.Add(opponent);
            // The rivals expect what was scored before.
            League.Areas.ForEach(area => game.ScoreInLeague(area.id, Unbeatable * Math.Pow(10, day)));
            PassDays(game, 1);
            // The first six days end with the daily summary. The seventh ends the season, so the
            // popup shows the final rank instead.
            Assert.Equal(day < 6 ? "Areas won: 4 of 4" : "Rank 1", game.Text(day < 6 ? "Summary" : "AniRoot/Caption"));
            game.Back();
        }

        game.Press("GuildBattleBtn");
        game.Back();
        // The set drops duplicates, so a count of seven proves that no opponent came twice in the
        // season.
        Assert.Equal((7, "Matchstick league"), (opponents.Count, game.Text("TierLabel")));
        game.Back();
        // The server's answer to the claim is lost, which must not lead to a missing or a second
        // payment. The popup still opens, and the sums after the new login would differ if the
        // claim had been paid twice.
        game.Network.LoseAnswer<WWWRecvGuildLeagueRankingReward>();
        game.Press("RankingBtn", "RewardBtn");
        Assert.True(game.IsOpen<PopupMailGetAll>());

        game.LogInAgain();
        GuildSamples.Open(game, "GuildBattleBtn");
        Assert.Equal("Matchstick league", game.Text("TierLabel"));
        Assert.False(League._IsRewardAreaWinlose || League._IsRewardGroupRanking || League._IsRewardRanking);
        // The area mails hold the 60 from the pre-season plus seven days of four won areas at 40
        // each: 60 + 1120 = 1180.
        Assert.Equal((200 + 50, 60 + (7 * 4 * 40)), (MailedGems(game, GroupMail), MailedGems(game, AreaMail)));
    }

    /// <summary>
    /// The factor scales what the player scores against what his power suggests. Rivals have to
    /// adapt to it, as the share of wins must stay in the same range for a fifth of that score and
    /// for five times as much.
    /// </summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(1)]
    [InlineData(5)]
    public void A_strong_player_wins_about_half_of_the_areas_in_which_he_fights_whatever_his_fights_bring(double form)
    {
        const int days = 40, fights = 3;
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild());
        var won = 0;
        for (var day = 0; day < days; day++)
        {
            game.Change(call =>
            {
                // Power grows by five percent a day, from 1e9 to about 6.7e9 on the last day, so
                // rivals have to keep up with a moving target.
                var power = call.Account.Notes._power = 1e9 * Math.Pow(1.05, day);
                Enumerable.Range(1, fights).ToList().ForEach(area => call.ScoreInLeague(area, form * MadeUpScores.InLeague(power)));
            });
            game.Now += TimeSpan.FromDays(1);
            // The reward is taken after the day has changed, because it reports the areas of the
            // day before. Areas beyond the third are left out, since the player does not fight
            // there.
            won += game.OnServer(static call => new LeagueBook(call).TakeAreaReward()._areaWinloses!)
                .Count(static area => area is { _isWin: 1, _areaDesignId: <= fights });
        }

        // 40 days with three areas make 120 results, so between 48 and 84 wins are accepted.
        Assert.InRange(won, 0.4 * days * fights, 0.7 * days * fights);
    }

    [Fact]
    public void Members_see_each_other_and_only_who_fought_is_paid_however_late_he_returns()
    {
        using var game = Open(static call => call.JoinGuild());
        var mate = game.Server.AddClient("mate", static call => call.JoinGuild());
        game.Server.Change(mate.LoginId, static call => call.ScoreInLeague(MarketId, Unbeatable));
        // Leaves the field and opens it again, so that it takes in the score the mate has made
        // meanwhile.
        game.Back();
        game.Press("GuildBattleBtn");
        Assert.Contains(League.GetUserScores(League._guildId, MarketId), score => score._userId == mate.User._id);
        Assert.True(game.Shows($"{Market}/Prefab_Boss/MyGuild"));

        // The restart shows that the mate's claims outlive the running server, and the 40 days
        // that they do not lapse.
        game.Server.Restart();
        PassDays(game, 40);

        // The player joined but did not fight, so nothing is waiting for him, although his guild
        // scored.
        Assert.False(League._IsRewardAreaWinlose || League._IsRewardGroupRanking || League._IsRewardRanking);
        mate = game.Server.AddClient(mate.LoginId);
        ReqParam[] claims =
            [new RecvGuildLeagueAreaWinloseRewardReq(), new RecvGuildLeagueGroupRankingRewardReq(), new RecvGuildLeagueRankingRewardReq()];
        Assert.All(claims, claim => Assert.Equal(STATE.STATE_SUCCESS, mate.Send<AckParam>(claim)._result));
        // The same claims are sent a second time and get another answer, so each reward can be
        // taken just once.
        Assert.All(claims, claim => Assert.Equal(STATE.STATE_IGNORE_ACK_MSG_BOX_LANGID, mate.Send<AckParam>(claim)._result));
    }

    /// <summary>He has not looked at the league since Wednesday, and the season has ended.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_or_is_expelled_gets_by_mail_what_the_members_claim(bool isExpelled)
    {
        using var game = new HeadlessGame(prepare: static call => JoinAndFight(call, GuildMemberRole.Normal));
        // The mate fights with the same score, so his claims give the amounts to compare with. He
        // is a deputy because in one case he expels the player.
        var mate = game.Server.AddClient("mate", static call => JoinAndFight(call, GuildMemberRole.Deputy));
        game.Now += TimeSpan.FromDays(5);
        var mailbox = StorageManager.Instance.GetStorage(Storage.eType.NormalStorage);
        var last = mailbox.GetLastIndex();
        if (isExpelled)
        {
            mate.Send<AckParam>(new FireGuildMemberReq { MemberID = Global.Instance._User._id });
            // The player did nothing himself to leave, so his client sends a request of its own
            // before the mailbox is checked.
            WebConnector.Add<WWWGetMyGuildName>().Req();
        }
        else
        {
            WebConnector.Add<WWWLeaveGuild>().Req();
        }

        game.Settle();
        Assert.True(mailbox.GetLastIndex() > last);

        ReqParam[] claims =
        [
            new RecvGuildLeagueBattleRewardReq(), new RecvGuildLeagueAreaWinloseRewardReq(),
            new RecvGuildLeagueGroupRankingRewardReq(), new RecvGuildLeagueRankingRewardReq(),
        ];
        Assert.All(claims, claim => Assert.Equal(STATE.STATE_SUCCESS, mate.Send<AckParam>(claim)._result));
        game.Succeed(WebConnector.Add<WWWGetLastStorage>());
        game.Succeed(WebConnector.Add<WWWGetLastStorage>());
        Assert.Equal(LeagueMails(mate.LoginId), LeagueMails(Global.LoginID));

        static void JoinAndFight(Call call, GuildMemberRole role)
        {
            call.JoinGuild(role: role);
            call.ScoreInLeague(MarketId, Unbeatable);
        }

        // Reads the account on the server and returns item and count of the league mails only. The
        // list is sorted, so the order in which mails arrived does not matter to the comparison.
        List<(int, long)> LeagueMails(string loginId)
        {
            List<(int, long)> mails = [];
            game.Server.Change(loginId, call => mails.AddRange(call.Account.Mails.All
                .Where(static mail => mail._mailBoxId is GroupMail or AreaMail or GradeMail).Select(static mail => (mail._itemId, mail._count)).Order()));
            return mails;
        }
    }

    [Fact]
    public void Every_fight_is_paid_however_late_the_reward_is_claimed()
    {
        // Prepares four fights: two with scores and two sweeps. The second score is only 1, yet it
        // must be paid like the rest by the rank of the best score.
        using var game = Open(static call =>
        {
            call.JoinGuild();
            call.ScoreInLeague(MarketId, Unbeatable);
            call.ScoreInLeague(MarketId, 1);
            new LeagueBook(call).Record(LeagueRules.GetArea(tier: null, MarketId).worldId, 0, sweeps: 2);
        });
        game.Press(Market, "RewardButton/On");
        // Looks up the gems that one fight earns at the best score. Single fails if that rank
        // lists gems more than once or not at all, so a change in the table cannot pass unnoticed.
        var one = TableManager.Require<DesignGuildBossRank>().GetDataByPointBounded(Unbeatable)!._rewardItem.Single(static line => line._itemId == Gems);
        Assert.Equal(4 * one._count, MailedGems(game, GradeMail));
    }

    [Fact]
    public void A_developer_can_end_the_pre_season_at_once()
    {
        using var game = new HeadlessGame(new HarnessOptions { IsDev = true, Prepare = static call => call.FoundGuild() });
        GuildSamples.Open(game);
        game.ScoreInLeague(MarketId, Unbeatable);

        // Ends the pre-season without moving the clock. The texts below are the same as those the
        // season test sees after waiting five days.
        game.Succeed(WebConnector.Add<WWWTest>(), static req => req._type = 2);
        game.Press("GuildBattleBtn");

        Assert.Equal(("Areas won: 1 of 4", "Spark league"), (game.Text("Summary"), game.Text("TierLabel")));
    }

    /// <summary>
    /// Both limits belong to the pause: 23:50:00 and 00:10:00 are closed, 23:49:59 and 00:10:01 are
    /// open. The end is counted from the start of the current day, so "1.00:10" means ten past
    /// midnight tomorrow. At 00:10:00 exactly the league is still closed, but the end given is
    /// already that of the next night.
    /// </summary>
    [Theory]
    [InlineData("00:10:00", false, "1.00:10")]
    [InlineData("00:05:00", false, "00:10")]
    [InlineData("00:10:01", true, "1.00:10")]
    [InlineData("23:49:59", true, "1.00:10")]
    [InlineData("23:50:00", false, "1.00:10")]
    public void The_league_pauses_around_midnight(string time, bool isOpen, string pauseEnd)
    {
        using var game = new HeadlessGame();
        var culture = System.Globalization.CultureInfo.InvariantCulture;
        // The extra day makes sure that the clock moves forward, even for a time earlier than the
        // one at which the game starts.
        MoveTo(game, TimeSpan.Parse(time, culture) + TimeSpan.FromDays(1));

        Assert.Equal(isOpen, GuildBattleManager.CheckRequestGuildLeague());
        Assert.Equal(Util.GetCurrentDay() + TimeSpan.Parse(pauseEnd, culture), GuildBattleManager.GetEndGuildLeagueCalcTime());
    }

    [Fact]
    public void A_press_during_the_pause_closes_the_screens_and_sends_nothing()
    {
        using var game = Open(static call => call.JoinGuild());
        game.Press(Market);
        MoveTo(game, new TimeSpan(23, 55, 0));

        game.Press("StartButton/On");

        Assert.Equal([Texts.Get(ClosedText)], game.Toasts);
        Assert.False(game.IsOpen<PopupGuildBattleStart>() || game.IsOpen<PopupGuildBattleField>());
        // The one request comes from opening the area before the pause, so the press during the
        // pause has added none.
        Assert.Equal(1, game.Network.Count<WWWGetGuildLeagueUserScore>());
    }

    /// <summary>
    /// Both refusals close the field and leave tickets and mails alone. They differ in the hall: it
    /// stays open while results are being worked out, but closes for someone who is no longer a
    /// member.
    /// </summary>
    [Theory]
    [InlineData(STATE.STATE_GUILD_LEAGUE_CALC, ClosedText, true)]
    [InlineData(STATE.STATE_GUILD_NOT_MEMBER, NoMemberText, false)]
    public void A_refused_sweep_pays_nothing_and_ends_the_visit(STATE code, int text, bool staysInHall)
    {
        // A score is recorded beforehand because the sweep button is disabled without one.
        using var game = Open(static call =>
        {
            call.JoinGuild();
            call.ScoreInLeague(MarketId, 100);
        });
        game.Network.Refuse<WWWFinishBattle>(code);

        game.Press(Market, "SweepButton", "SweepBtn");

        Assert.Equal([Texts.Get(text)], game.Toasts);
        Assert.False(game.IsOpen<PopupMailGetAll>() || game.IsOpen<PopupGuildBattleField>() || game.IsOpen<PopupWait>());
        Assert.Equal((staysInHall, 3), (game.IsOpen<PopupGuild>(), game.Count(LeagueTicket)));
    }

    [Fact]
    public void The_league_is_fetched_once_a_day_and_its_scores_once_a_minute_whatever_is_refused()
    {
        using var game = Open(static call => call.JoinGuild());
        game.Press(Market, "GuildBattleStart/Close");
        Assert.Equal((1, 1), Counts());

        // One second more than the minute for which fetched scores are kept, so the next press has
        // to ask again.
        game.Now += TimeSpan.FromSeconds(61);
        game.Network.Refuse<WWWGetGuildLeagueUserScore>(STATE.STATE_IGNORE_ACK);
        game.Press(Market);
        game.Wait(1);
        game.Press("GuildBattleStart/Close");
        // The count rises from one to three: the refused request is followed by another one, so a
        // refusal is not taken for a fresh result. The league itself is not fetched again.
        Assert.Equal((1, 3), Counts());

        PassDays(game, 1);
        Assert.Equal(2, Counts().League);

        (int League, int Scores) Counts() => (game.Network.Count<WWWGetGuildLeague>(), game.Network.Count<WWWGetGuildLeagueUserScore>());
    }

    [Fact]
    public void A_press_on_the_league_while_the_hall_still_fetches_it_opens_the_field()
    {
        using var game = new HeadlessGame(prepare: static call => call.JoinGuild());
        game.Network.Delay<WWWGetGuildLeague>(seconds: 2);
        game.Press("TopMenu/Menu");
        game.Tap("Grid/Guild");
        game.Popup<PopupGuild>();
        game.Wait(0.5f);
        // Makes sure that the delayed request is still under way, half a second into its two
        // seconds. Otherwise the tap below would test nothing special.
        Assert.True(League._reqGetGuildLeague);

        game.Tap("GuildBattleBtn");

        game.Popup<PopupGuildBattleField>();
        // One league request in all means that the tap waited for the running one and did not send
        // its own.
        Assert.Equal((1, 0), (game.Network.Count<WWWGetGuildLeague>(), game.Network.Count<WWWGetGuildLeagueUserScore>()));
    }

    /// <summary>
    /// No scores on either side give None. A tie, 100 + 250 against 350, gives 0, the same as a
    /// higher score of the rival. A single score of zero still wins against nobody, and its share
    /// is 0 although both sums are zero.
    /// </summary>
    [Theory]
    [InlineData(new double[] { }, new double[] { }, GuildBattleManager.None, 0f)]
    [InlineData(new double[] { 100, 250 }, new double[] { 350 }, 0, 0.5f)]
    [InlineData(new double[] { 0 }, new double[] { }, 1, 0f)]
    [InlineData(new double[] { }, new double[] { 5 }, 0, 0f)]
    [InlineData(new double[] { 300 }, new double[] { 100 }, 1, 0.75f)]
    public void An_area_goes_to_the_higher_sum_of_today(double[] mine, double[] theirs, int result, float share)
    {
        // The own guild is put second in the match, so the manager has to find the sides by guild
        // id and not by position. The rival's huge score from the day before must be left out of
        // the sums.
        const int own = 1, rival = 2, today = 7;
        using var game = new HeadlessGame();
        League.SetData(new GetGuildLeagueAck
        {
            _guildId = own,
            _leagueInfo = new() { _leagueIdx = today },
            _regularLeagueInfo = new()
            {
                _match = new() { _guildId1 = rival, _guildId2 = own },
                _userScores = [.. Scores(own, mine, today), .. Scores(rival, theirs, today), .. Scores(rival, [Unbeatable], today - 1)],
            },
        });

        Assert.Equal((result, share), (League.GetCurrentWinLoseArea(MarketId), League.GetAreaScore(MarketId).Share));

        // The index serves as user id, so each score of a guild belongs to a different member and
        // has to be added up.
        static IEnumerable<GuildLeagueUserScore> Scores(int guildId, double[] scores, int day) => scores.Select((score, id) =>
            new GuildLeagueUserScore { _guildId = guildId, _userId = id, _leagueIdx = day, _areaDesignId = MarketId, _highScore = score });
    }

    /// <summary>
    /// Starts a game with three league tickets, lets the caller set up guild and scores, and ends
    /// on the open league field. Tests that count tickets rely on the three.
    /// </summary>
    private static HeadlessGame Open(Action<Call> join)
    {
        var game = new HeadlessGame(prepare: call =>
        {
            call.Purse.Set(LeagueTicket, 3);
            join(call);
        });
        GuildSamples.Open(game, "GuildBattleBtn");
        return game;
    }

    /// <summary>
    /// Lets days pass as an absence with a new login, closes what the login opened and returns to
    /// the field. A result popup may then lie on top, so callers read it or go back first.
    /// </summary>
    private static void PassDays(HeadlessGame game, int days)
    {
        game.LogInAgain(away: TimeSpan.FromDays(days));
        game.CloseAll();
        GuildSamples.Open(game, "GuildBattleBtn");
    }

    /// <summary>
    /// Shifts the clock by the difference to the current time of day, so it stays on the same date
    /// and can also go back. A value of a day or more leads to a later date.
    /// </summary>
    private static void MoveTo(HeadlessGame game, TimeSpan timeOfDay) => game.Now += timeOfDay - Util.GetCurrentTime().TimeOfDay;

    /// <summary>
    /// Adds up the gems in the account's mails on the server, including those from earlier steps,
    /// so expected values have to be running totals.
    /// </summary>
    private static long MailedGems(HeadlessGame game, int mailId) => game.OnServer(call =>
        call.Account.Mails.All.Where(mail => mail._mailBoxId == mailId && mail._itemId == Gems).Sum(static mail => mail._count));
}
