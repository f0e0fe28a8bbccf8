/*
 * Checks the bounds the server puts on rewards, sweeps, upgrades, daily claims and hero keepsakes.
 * Each test first brings an account to the needed progress and goods with helper calls and Test
 * requests, then sends the borderline request and compares counts or the answered state; a call
 * that must fail names the state it expects. The server and its clock are shared by the class, so
 * a test that travels in time does so in a using block, after which the clock is back and the test
 * can look at the same account again.
 */
using System.Diagnostics;

namespace Brimoth.GameServer.Tests;

/// <summary>Requests that only a modified client would send, and honest ones that resemble them.</summary>
public sealed class LimitTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>
    /// xUnit builds a new instance for each test, so each starts with its own fresh account on the
    /// shared server.
    /// </summary>
    private readonly Player _player = rich.Server.Login();

    [Fact]
    public void Trials_cost_nothing_and_pay_once()
    {
        _player.ClearWorlds(1, 2);
        _player.SetLevel(50);
        _player.Call<TestGoldAck>(new TestGoldReq { _isReset = true });
        var trial = new BattleStageTrialReq { _worldId = FireTrialWorld, _stage = 1, _isWin = true };
        Assert.NotEmpty(_player.Call<BattleStageTrialAck>(trial)._rewards);
        // The repeated win is accepted, not refused; it just brings no rewards.
        Assert.Empty(_player.Call<BattleStageTrialAck>(trial)._rewards);
        var tower = new BattleStageTrialTowerReq { _worldId = TrialTowerWorld, _stage = 1, _isWin = true };
        Assert.NotEmpty(_player.Call<BattleStageTrialTowerAck>(tower)._rewards);
        Assert.Empty(_player.Call<BattleStageTrialTowerAck>(tower)._rewards);
    }

    [Fact]
    public void A_million_sweeps_are_paid_for_and_take_no_longer_than_one()
    {
        _player.ClearWorlds(1, BossWorld);
        _player.Give(BossTicket, 1_000_000);
        // Taken after the gift, so that tickets the account already had do not disturb the
        // difference.
        var (tickets, before) = (_player.Count(BossTicket), _player.Count(RedStone));
        var sweep = new FinishBossBattleReq { WorldID = BossWorld, Stage = 1, IsWin = true, sweepCount = 1_000_000 };
        var time = Stopwatch.StartNew();
        var answer = _player.Call<FinishBossBattleAck>(sweep);
        // A generous bound for one call, but one that handling a million sweeps separately would
        // be likely to break.
        Assert.True(time.Elapsed < TimeSpan.FromSeconds(5));
        Assert.Equal(tickets - 1_000_000, _player.Count(BossTicket));
        Assert.True(_player.Count(RedStone) - before >= 1_000_000);
        Assert.NotNull(answer._stage);
        // Far more than the tickets left, and large enough that a cost multiplied in int would
        // wrap around.
        sweep.sweepCount = int.MaxValue;
        _player.Call<AckParam>(sweep, Refused);
    }

    /// <summary>Worlds that pay elsewhere, fights that count themselves as many, and more than was ever there.</summary>
    [Fact]
    public void A_fight_counts_once_and_where_it_was()
    {
        _player.ClearWorlds(1, 2);
        var fight = new FinishBattleReq { _worldId = 1, _stageNum = 3, _isWin = true, _sweepCount = 1000 };
        // Refused because the fight claims 1000 sweeps without being marked as a sweep.
        _player.Call<AckParam>(fight, Refused);
        _player.Call<AckParam>(new BattleStageTrialReq { _worldId = 1, _stage = 3, _isWin = true }, Refused);
        (fight._worldId, fight._stageNum, fight._isSweep) = (PromotionWorld, 1, true);
        _player.Call<AckParam>(fight, Refused);
        _player.SetLevel(100);
        _player.Call<TestGoldAck>(new TestGoldReq());
        // The sweep count is still 1000 here, yet the fight is accepted and must be counted as a
        // single play.
        fight._isSweep = false;
        Assert.Equal(1, _player.Call<FinishBattleAck>(fight)._stage!._playCount);
    }

    [Fact]
    public void A_mastery_on_a_locked_page_is_not_learned()
    {
        _player.ClearWorlds(1, 2);
        _player.Call<TestGoldAck>(new TestGoldReq());
        // Succeeds with the same gold, which shows that the refusal below comes from the page and
        // not from the price.
        _player.Call<LevelUpMasteryAck>(new LevelUpMasteryReq { _mastery = new() { _designId = 101 } });
        _player.Call<AckParam>(new LevelUpMasteryReq { _mastery = new() { _designId = 201 } }, Refused);
    }

    [Fact]
    public void A_worn_piece_is_held_and_grows_on_when_its_last_copy_is_used_up()
    {
        const int sword = 1104;
        const int copiesPerGrade = 3;
        _player.ClearWorlds(1, 2, 3);
        _player.Call<TestGoldAck>(new TestGoldReq());
        // With 31 copies, (31 - 1) / 3 gives ten grades, which use up 30 and leave one for the
        // altar.
        _player.Give(sword, 1 + (copiesPerGrade * 10));
        _player.Call<EquipmentAck>(new EquipmentReq { _itemId = sword });

        // The altar would not take them all.
        _player.Call<UpgradeEquipmentAck>(new UpgradeEquipmentReq { _itemId = sword, _count = (_player.Count(sword) - 1) / copiesPerGrade });
        // Counts again after the upgrade, so that exactly the remaining copies are handed in.
        _player.Call<AddAltarExpAck>(new AddAltarExpReq { _addItems = [(sword, _player.Count(sword))] });
        Assert.Equal(0, _player.Count(sword));
        // Levelling works on the worn piece with no copy left, whereas the upgrade after it needs
        // copies and is refused.
        _player.Call<LevelUpEquipmentAck>(new LevelUpEquipmentReq { _equipment = new() { _itemId = sword, _level = 2 } });
        _player.Call<AckParam>(new UpgradeEquipmentReq { _itemId = sword, _count = 1 }, Refused);
    }

    [Fact]
    public async Task Soul_stones_lie_on_top_of_each_other_until_the_board_is_full()
    {
        _player.ClearWorlds(1, 2, 3);
        _player.Call<TestGoldAck>(new TestGoldReq());
        var summon = new GachaCharacterReq { _gachaIdx = 701, gachaCountListIndex = 4 };
        var stones = _player.Call<GachaCharacterAck>(summon)._soulStones;
        stones.ForEach(stone => stone._posX = 7);
        var moved = _player.Call<ChangePosSoulStoneAck>(new ChangePosSoulStoneReq { _soulStones = stones })._soulStones;
        // The summon gives five stones, and the server must keep them all at the same position
        // instead of moving them apart.
        Assert.Equal([7, 7, 7, 7, 7], moved.Select(stone => stone._posX));
        // Sent without a fixed expectation, because the loop ends at the first answer that is not
        // a success, which is the full board.
        while (_player.Read<GachaCharacterAck>(await _player.Send(summon, 0), null) is { _result: WWWData.STATE.STATE_SUCCESS } more)
        {
            stones.AddRange(more._soulStones);
        }

        Assert.InRange(stones.Count, 20, 40);
    }

    /// <summary>Also when the first thing that comes after midnight is progress.</summary>
    [Fact]
    public void A_daily_mission_pays_once_a_day_and_not_again_when_the_clock_goes_back()
    {
        const int entry = 100;
        Reach(5);
        var claim = new MissionRewardReq { _missionIdList = [entry] };
        _player.Call<MissionRewardAck>(claim);
        using (rich.Server.Travel(TimeSpan.FromDays(1)))
        {
            // Comes before the reset on purpose: the old 5 and its claimed mark must be gone,
            // while this 1 must survive the reset call.
            Reach(1);
            var today = _player.Call<ResetDailyMissionAck>(new ResetDailyMissionReq())._listProgressData;
            var progress = today.Single(data => data._missionListId == entry);
            Assert.Equal((1, false), (progress._curValue, progress._isReward));
            Reach(5);
            _player.Call<MissionRewardAck>(claim);
        }

        Reach(5);
        // The progress is accepted again on the earlier day, but the reward was already claimed on
        // a later one.
        _player.Call<AckParam>(claim, OutOfDate);

        void Reach(long value) => _player.Call<MissionProgressAck>(
            new MissionProgressReq { _missionIdList = [entry], _missionCurValueList = [value] });
    }

    /// <summary>What was claimed then counts as claimed today.</summary>
    [Fact]
    public void A_clock_that_was_a_month_ahead_stops_nothing()
    {
        const int dailyGift = 1001;
        var player = rich.LoginRich();
        player.Call<JoinGuildAck>(new JoinGuildReq { GuildName = "Lantern Row" });
        using (rich.Server.Travel(TimeSpan.FromDays(30)))
        {
            Assert.Equal((true, true, 0), Claim());
            AssertLeagueRuns();
        }

        // Back in the present, the mail and the gift claimed a month ahead count as taken today,
        // so both are denied.
        Assert.Equal((false, false, 0), Claim());
        AssertLeagueRuns();
        using (rich.Server.Travel(TimeSpan.FromDays(1)))
        {
            // One day on, everything pays again. A town still reckoning from the month ahead would
            // have nothing to give yet.
            Assert.Equal((true, true, 1), Claim());
        }

        (bool Mail, bool Gift, int Town) Claim()
        {
            // A new login at each clock setting lets the server pull back stored times that lie in
            // the future.
            player.Connect();
            player.Call<GetTownFacilityAck>(new GetTownFacilityReq());
            return (
                player.Call<GetConnectRewardAck>(new GetConnectRewardReq())._isReward,
                TryBuy(),
                player.Call<ProfitTownFacilityAck>(new ProfitTownFacilityReq())._rewards.Count);
        }

        // Reads the state itself instead of expecting one, since a second purchase on the same day
        // is meant to fail.
        bool TryBuy() => player.Read<BuyItemAck>(player.Send(new BuyItemReq { _shopId = dailyGift, _buyCount = 1 }, 0).Result, null)
            ._result == WWWData.STATE.STATE_SUCCESS;

        // The league's index is the day number of the server's clock, so it has to follow the
        // clock forwards and back.
        void AssertLeagueRuns() => Assert.Equal(
            DateOnly.FromDateTime(rich.Server.Now).DayNumber,
            player.Call<GetGuildLeagueAck>(new GetGuildLeagueReq())._leagueInfo!._leagueIdx);
    }

    [Fact]
    public void Enough_keepsakes_of_a_hero_arrive_as_the_hero()
    {
        const int keepsakes = 200002;
        Assert.Empty(Receive(9)._chars);
        // The 9 from before and these 13 make 22; the hero takes ten and 12 stay behind.
        Assert.Equal(2, Assert.Single(Receive(13)._chars)._designId);
        // Ten would be enough for a hero, but this one is already there, so they stay as keepsakes
        // and the count ends at 22.
        Assert.Empty(Receive(10)._chars);
        Assert.Equal(9 + 3 + 10, _player.Count(keepsakes));

        RecvStorageAck Receive(int count)
        {
            _player.Call<TestStorageAck>(new TestStorageReq { _itemId = keepsakes, _count = count, _mailId = 1 });
            var mails = _player.Call<GetStorageAck>(new GetStorageReq())._listData.FindAll(mail => mail._itemId == keepsakes);
            return _player.Call<RecvStorageAck>(new RecvStorageReq { _listData = mails });
        }
    }
}
