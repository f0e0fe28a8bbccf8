/*
 * Plays the life of a guild through the calls of a client: founding, joining, attending, boss
 * fights, league days and leaving. The tests share one server with guilds that are there from the
 * start, so a member who stays in one of them is still there for the next test. Many steps expect
 * a particular refusal, and their order matters because each removes one obstacle and meets the
 * next. Time moves through Pass or inside a Travel block, and a reconnect lets the player see what
 * has happened meanwhile. One test builds a service of its own to look at how calls wait for the
 * guilds.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>A guild founded, led and left; others joined, at once or after a night.</summary>
public sealed class GuildTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so this is a fresh player without a guild
    /// every time.
    /// </summary>
    private readonly Player _player = rich.Server.Login();

    [Fact]
    public async Task A_founder_takes_members_in_and_may_only_leave_when_another_leads()
    {
        var found = new CreateGuildReq { Name = "Second Soup", MarkSpriteName = "001" };
        // The refusals come one after another: first the level is too low, then the gold is
        // missing, then the name is taken, and after the founding the player is a member already.
        _player.Call<AckParam>(found, WWWData.STATE.STATE_GUILD_LESS_THAN_MIN_LEVEL);
        _player.SetLevel(10);
        _player.Call<AckParam>(found, Refused);
        _player.Call<TestGoldAck>(new TestGoldReq());
        // Differs from the existing Lantern Row only in its capitals, which must not be enough for
        // a new name.
        var copy = new CreateGuildReq { Name = "lantern row", MarkSpriteName = "001" };
        _player.Call<AckParam>(copy, WWWData.STATE.STATE_GUILD_DUPLICATED_NAME);
        _player.Call<CreateGuildAck>(found);
        _player.Call<AckParam>(found, WWWData.STATE.STATE_GUILD_ALREADY_JOINED);
        _player.Connect();
        Assert.True(_player.Login.IsJoinedGuild);
        Assert.Equal("Second Soup", _player.Call<GetMyGuildNameAck>(new GetMyGuildNameReq())._guildName);

        // Single also demands that exactly one applicant is waiting in the young guild, though no
        // other player of this test has applied.
        var applicant = _player.Call<GetMyGuildMemberApplicantsAck>(new GetMyGuildMemberApplicantsReq()).Applicants.Single();
        var answer = new AcceptOrRefuseGuildMemberApplicantReq { ApplicantID = applicant.ApplicantID, IsAccepted = true };
        var member = _player.Call<AcceptOrRefuseGuildMemberApplicantAck>(answer).MemberID;
        // Answering the same application again must not add the member twice; the count below
        // stays at two.
        _player.Call<AckParam>(answer, WWWData.STATE.STATE_GUILD_APPLICANT_ALREADY_JOINED);
        Assert.Equal(2, Info().GuildMemberInfos.Count);

        _player.Call<AttendGuildAck>(new AttendGuildReq());
        _player.Call<AckParam>(new AttendGuildReq(), WWWData.STATE.STATE_GUILD_ALREADY_ATTENDED);
        // A clock that is set back must not open a second attendance. The day is added again
        // afterwards, because the server is shared with the other tests.
        rich.Server.Pass(TimeSpan.FromDays(-1));
        _player.Call<AckParam>(new AttendGuildReq(), WWWData.STATE.STATE_GUILD_ALREADY_ATTENDED);
        rich.Server.Pass(TimeSpan.FromDays(1));
        // With a second member the guild can be neither deleted nor left by its master. Handing it
        // over opens the way out, but also takes away the right to dismiss members.
        _player.Call<AckParam>(new DeleteGuildReq(), WWWData.STATE.STATE_GUILD_MEMBER_REMAINED);
        _player.Call<AckParam>(new LeaveGuildReq(), WWWData.STATE.STATE_GUILD_MASTER_CANNOT_LEAVE);
        _player.Call<TransferGuildMasterAck>(new TransferGuildMasterReq { MemberID = member });
        _player.Call<AckParam>(new FireGuildMemberReq { MemberID = member }, Refused);
        _player.Call<LeaveGuildAck>(new LeaveGuildReq());
        _player.Call<AckParam>(new GetMyGuildInfoReq(), WWWData.STATE.STATE_GUILD_NOT_MEMBER);

        // Send and Read stand here instead of Call, since the refusal carries the remaining time
        // and has to be read as a JoinGuildAck.
        var wait = _player.Read<JoinGuildAck>(await _player.Send(new JoinGuildReq { GuildName = "Lantern Row" }, 0),
            WWWData.STATE.STATE_GUILD_JOINING_TIME_LIMIT_REMAINED);
        // A wait of one day that has just begun leaves a little under 24 hours, and the cast cuts
        // 23.99 to 23.
        Assert.Equal(23, (int)wait.RemainedJoiningTimeLimit.TotalHours);
    }

    [Fact]
    public async Task Of_a_crowd_that_joins_at_once_only_so_many_get_in_as_there_is_room_for()
    {
        var join = new JoinGuildReq { GuildName = "Last Ferry" };
        // Taken from the guild as it is now instead of a fixed number. If 20 of 30 places were
        // filled, room would be 10, the crowd 14, and 4 would have to stay outside.
        var room = GuildData.MAX_MEMBER_COUNT
            - _player.Call<SearchGuildAck>(new SearchGuildReq { GuildName = join.GuildName }).GuildInfo!.MemberCount;
        // ToList logs the crowd in once. A lazy sequence would create new players each time it is
        // walked through.
        var crowd = Enumerable.Range(0, room + 4).Select(_ => rich.Server.Login()).ToList();
        crowd.ForEach(player => player.SetLevel(GuildRules.OpenLevel));
        _player.SetLevel(GuildRules.OpenLevel);

        // The joins overlap, because WhenAll starts them before it waits for any. No state is
        // expected, as some must fail.
        var answers = await Task.WhenAll(crowd.Select(async player => player.Read<JoinGuildAck>(await player.Send(join, 0), expected: null)));

        Assert.Equal(room, answers.Count(answer => answer._result == WWWData.STATE.STATE_SUCCESS));
        // No answer may show more members than allowed, not even for a moment during the rush.
        Assert.Equal(GuildData.MAX_MEMBER_COUNT, answers.Max(answer => answer.GuildMemberInfos.Count));
        _player.Call<AckParam>(join, WWWData.STATE.STATE_GUILD_EXCEEDING_CAPACITY);
    }

    /// <summary>A crowd would else hold all threads, also the one that the call before needs to end.</summary>
    [Fact]
    public async Task A_call_that_waits_for_the_guilds_holds_no_thread()
    {
        // A service of its own, so that holding its gate stops no call on the shared server.
        var options = new ServerOptions { Data = rich.Server.Data, Content = Server.RealContent };
        var definitions = new Definitions(Path.Combine(options.Content, "server"), rich.Server.Address);
        using var service = new GameService(options, new(":memory:"), definitions, Task.CompletedTask);
        await service.Guilds.Gate.WaitAsync();

        // StartNew yields the task that Change returns, so this await ends as soon as Change has
        // given its thread back, finished or not. If Change blocked while waiting for the gate,
        // the timeout would fail the test. LongRunning asks for a separate thread, so a block
        // would not use up the pool.
        var waiting = await Task.Factory.StartNew(() => service.Change("founder", static call => call.Guilds.Lock()), TaskCreationOptions.LongRunning)
            .WaitAsync(RealTime.Timeout);
        // Shows that the call really is waiting for the gate and didn't simply run past it.
        Assert.False(waiting.IsCompleted);
        service.Guilds.Gate.Release();
        await waiting;
    }

    [Fact]
    public void A_made_up_master_accepts_an_application_on_the_next_day()
    {
        _player.SetLevel(GuildRules.OpenLevel);
        var strict = new JoinGuildReq { GuildName = "Moss Circle" };
        // An empty member list means that the player has only applied; nobody has let him in yet.
        Assert.Empty(_player.Call<JoinGuildAck>(strict).GuildMemberInfos);
        _player.Call<AckParam>(strict, WWWData.STATE.STATE_GUILD_ALREADY_APPLIED);
        using (rich.Server.Travel(TimeSpan.FromDays(1)))
        {
            _player.Connect();
            Assert.True(_player.Login.IsJoinedGuild);
            Assert.Equal(strict.GuildName, Info().Name);
            Assert.Contains(Info().GuildMemberInfos, member => member.MemberID == Info().MyMemberID);
        }
    }

    [Fact]
    public void Players_read_names_and_notices_in_their_language()
    {
        _player.SetLevel(GuildRules.OpenLevel);
        var korean = (int)SupportLanguage.Language.Korean;
        var joined = _player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = "아홉 주전자", _nLangType = korean });
        var info = _player.Call<GetMyGuildInfoAck>(new GetMyGuildInfoReq { _nLangType = korean });
        // The guild is found by its Korean name, and later reading must give the same name and
        // notice as joining did.
        Assert.Equal(("아홉 주전자", info.Notice), (info.Name, joined.Notice));
        var news = _player.Call<GetNoticeAck>(new GetNoticeReq { _nLangType = korean })._list[0]._msg;
        // The range holds the composed Hangul syllables, and one of them in each text is enough,
        // so digits and signs may stand beside them.
        Assert.All([joined.Notice, news, info.GuildMemberInfos[0].Name], static text => Assert.Contains(text, static letter => letter is >= '가' and <= '힣'));
    }

    [Fact]
    public void A_fight_with_the_guild_boss_earns_a_rank_and_one_reward_a_day()
    {
        var player = rich.LoginRich();
        player.Give(GuildBossTicket, 2);
        var entries = player.Count(GuildBossTicket);
        player.Call<AckParam>(new FinishGuildBossBattleReq { Stage = 1, Score_DECIMAL = 1e9 }, WWWData.STATE.STATE_GUILD_NOT_MEMBER);
        player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = "Lantern Row" });
        var reward = new ReceiveGuildBossDailyRewardReq();
        player.Call<AckParam>(reward, WWWData.STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD);
        // A fight that is left costs no ticket. The finished fight and the sweep take one each,
        // which makes the two missing at the end.
        player.Call<FinishGuildBossBattleAck>(new FinishGuildBossBattleReq { Stage = 1, Score_DECIMAL = 1e9, IsLeft = true });
        Assert.Equal(entries, player.Count(GuildBossTicket));
        var won = player.Call<FinishGuildBossBattleAck>(new FinishGuildBossBattleReq { Stage = 5, Score_DECIMAL = 1e14 });
        Assert.NotEmpty(won.ItemRewards);
        player.Call<FinishGuildBossSweepAck>(new FinishGuildBossSweepReq { Stage = 5, Count = 1 });
        Assert.Equal(entries - 2, player.Count(GuildBossTicket));
        player.Call<ReceiveGuildBossDailyRewardAck>(reward);
        // A second claim on the same day gets the same state as a claim without any fight.
        player.Call<AckParam>(reward, WWWData.STATE.STATE_GUILD_NO_BOSS_BATTLE_RECORD);
        var ranking = player.Call<GetMyGuildBossRankingAck>(new GetMyGuildBossRankingReq());
        // Other tests use Lantern Row too, but leave it again or are turned away. A member who
        // stayed behind could change the 19.
        Assert.Equal((1, 19), (ranking.MyRankInMemberBossRankingInfos, ranking.MemberBossRankingInfos.Count));
    }

    [Fact]
    public void A_league_day_ends_with_a_result_in_every_area()
    {
        _player.SetLevel(GuildRules.OpenLevel);
        _player.Give(LeagueTicket, 1);
        _player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = "Nine Kettles" });
        using (rich.Server.Travel())
        {
            _player.Connect();
            var fight = new FinishBattleReq { _worldId = LeagueWorld, _stageNum = 1 };
            // The fight has no score yet and is refused with a reason. The same request is then
            // sent again with points.
            Assert.Equal($"{Texts.NoPoints}", _player.Call<AckParam>(fight, Refused)._resultValue);
            // The fraction is dropped on the way: 1000000000.7 must be stored as exactly 1e9, by
            // which the entry is found below.
            fight._score = 1e9 + 0.7;
            _player.Call<FinishBattleAck>(fight);
            var today = _player.Call<GetGuildLeagueAck>(new GetGuildLeagueReq());
            var own = today._regularLeagueInfo!._userScores.Single(score => score._highScore == 1e9);
            Assert.Equal(today._leagueInfo!._leagueIdx, own._leagueIdx);
            Assert.True(today._IsRewardBattleReward);
            _player.Call<RecvGuildLeagueBattleRewardAck>(new RecvGuildLeagueBattleRewardReq());
            _player.Call<AckParam>(new RecvGuildLeagueBattleRewardReq(), Refused);

            // The server's time is taken from its answer, because the clock has been moved. At
            // 15:00 rest would be 9 hours, which leads exactly to midnight.
            var now = today._ratingScore!._updateTime;
            var rest = now.Date.AddDays(1) - now;
            rich.Server.Pass(rest);
            // From midnight the league is being settled and takes no fights; eight hours later the
            // results can be fetched.
            _player.Call<AckParam>(fight, WWWData.STATE.STATE_GUILD_LEAGUE_CALC);
            rich.Server.Pass(TimeSpan.FromHours(8));
            var results = _player.Call<RecvGuildLeagueAreaWinloseRewardAck>(new RecvGuildLeagueAreaWinloseRewardReq());
            Assert.Equal((4, 1), (results._rewardInfo!._areaWinloses!.Count, results._rewardInfo._areaWinloses[0]._isWin));
            Assert.False(_player.Call<GetGuildLeagueAck>(new GetGuildLeagueReq())._IsRewardAreaWinlose);
        }
    }

    [Fact]
    public void The_league_pays_no_season_that_a_player_has_ended_elsewhere()
    {
        _player.SetLevel(GuildRules.OpenLevel);
        _player.Give(LeagueTicket, 9);
        using (rich.Server.Travel())
        {
            FightFor("Harbourwatch");
            // Leaving a guild starts a waiting time of about a day, so the next join needs this
            // step.
            rich.Server.Pass(TimeSpan.FromDays(1));
            FightFor("Lantern Row");
            rich.Server.Pass(TimeSpan.FromDays(7));
            _player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = "Harbourwatch" });

            var league = _player.Call<GetGuildLeagueAck>(new GetGuildLeagueReq());
            // He is back in the guild of his first fight, but has fought for another since. No
            // reward of the league may be offered.
            Assert.Equal((false, false, false), (league._IsRewardRanking, league._IsRewardGroupRanking, league._IsRewardAreaWinlose));
        }

        void FightFor(string guild)
        {
            _player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = guild });
            _player.Call<FinishBattleAck>(new FinishBattleReq { _worldId = LeagueWorld, _stageNum = 1, _score = 1e9 });
            _player.Call<LeaveGuildAck>(new LeaveGuildReq());
        }
    }

    [Theory]
    [InlineData(GuildJoinWay.Approval, 1, 1)]
    [InlineData(GuildJoinWay.NotApproval, 2, 0)]
    public void Whoever_comes_to_a_guild_that_is_free_to_join_is_a_member_at_once(GuildJoinWay joinWay, int members, int applicants)
    {
        _player.Enrich();
        // Cut to nine characters the names are still different, "Way Appro" and "Way NotAp". Both
        // guilds can end up on the same server, where a name may exist only once.
        _player.Call<CreateGuildAck>(new CreateGuildReq { Name = $"Way {joinWay}"[..9], MarkSpriteName = "001", JoinWay = joinWay });
        Assert.Equal((members, applicants > 0), (Info().GuildMemberInfos.Count, Info().HasApplicant));
        Assert.Equal(applicants, _player.Call<GetMyGuildMemberApplicantsAck>(new GetMyGuildMemberApplicantsReq()).Applicants.Count);
    }

    [Fact]
    public void Members_see_each_change_of_another_member()
    {
        var other = rich.Server.Login();
        foreach (var player in (Player[])[_player, other])
        {
            player.SetLevel(GuildRules.OpenLevel);
            player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = "Nine Kettles" });
        }

        // The second round matters: a member list kept from the first reading would still show
        // 500.
        foreach (var power in (double[])[500, 700])
        {
            other.Call<UpdateUserDataAck>(new UpdateUserDataReq { BattlePoint_DECIMAL = power });
            Assert.Equal(power, Info().GuildMemberInfos.Single(member => member.MemberID == other.User._id).BattlePoint_DECIMAL);
        }

        other.Call<ResetAccountAck>(new ResetAccountReq());
        var gone = _player.Call<AckParam>(new GetUserInformationReq { _otherUserCode = other.User.GetUserCode() }, Refused);
        Assert.Equal($"{Texts.PlayerGone}", gone._resultValue);
    }

    /// <summary>
    /// Asks the server again at each use, so two calls in one assertion are two separate readings.
    /// </summary>
    private GetMyGuildInfoAck Info() => _player.Call<GetMyGuildInfoAck>(new GetMyGuildInfoReq());
}
