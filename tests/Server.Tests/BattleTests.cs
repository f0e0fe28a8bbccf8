/*
 * Plays battles against a running server with the calls that a client makes: kills, level-ups,
 * stages, the field boss and the reward for time away. The class shares one server, but each test
 * logs in a player of its own, who begins with 1000 gold and no experience. Fight and Kills build
 * the requests for stages and kills, and the tests compare the answers with what the player owns
 * afterwards.
 */
namespace Brimoth.GameServer.Tests;

public sealed class BattleTests(Server server) : IClassFixture<Server>
{
    private const int Scroll = 201;
    private const int Rat = 10001;

    [Fact]
    public void Kills_pay_what_the_client_has_drawn()
    {
        var player = server.Login();
        // The numbers run up to 10000 and then begin again at 1, so this row crosses the end and
        // the next number must be 2.
        int[] seeds = [9999, 10000, 1];
        var answer = player.Call<BattleRewardAck>(Kills(1, seeds));

        // Gold is sure; a scroll drops when its chance of 5000 reaches the drawn number.
        Assert.Equal(1000 + (3 * 3), answer._itemMoneys.Single(item => item._designId == Gold)._count);
        var scrolls = seeds.Count(seed => SmallWorld.Drawn(seed) <= 5000);
        // With one or two scrolls for three kills, the seeds hold both a hit and a miss, so paying
        // all or none can't pass the next check.
        Assert.InRange(scrolls, 1, 2);
        Assert.Equal(scrolls, answer._items.Single(item => item._designId == Scroll)._count);
        Assert.Equal([0, 1, 2], answer._ackDataList.Select(kill => kill._rewardIndex));
        Assert.Equal(15, player.User._exp);
        Assert.Equal(2, player.Call<GetRandomSeedAck>(new GetRandomSeedReq())._randomSeed);
    }

    [Fact]
    public void Kills_that_can_not_have_been_are_acknowledged_and_pay_nothing()
    {
        var player = server.Login();
        // Each kill is wrong in its own way: the first gets another character below, and 0 and
        // 10001 lie just outside the numbers 1 to 10000.
        var request = Kills(1, [1, 0, 10001]);
        request._reqDataList[0]._characterId = 10002;
        Assert.Equal(3, player.Call<BattleRewardAck>(request)._ackDataList.Count);
        // Stage 3 isn't open to a player who has won nothing, so this kill is acknowledged without
        // pay too.
        Assert.Single(player.Call<BattleRewardAck>(Kills(3, [5]))._ackDataList);
        Assert.Equal((1000, 0), (player.Count(Gold), player.User._exp));
    }

    [Fact]
    public void A_level_up_takes_only_the_items_it_needs_and_mails_every_level_passed()
    {
        var player = server.Login();
        player.Call<TestTeamLevelUpAck>(new TestTeamLevelUpReq { _exp = 290, _isAdd = true });
        player.Give(5, 100);
        var answer = player.Call<BattleLevelUpAck>(new BattleLevelUpReq { _afterLevel = 99 });
        Assert.True(answer._isLevelUp);
        // The 99 asked for has no effect: 290 experience and ten of item 5 make 300, and that is
        // level 3.
        Assert.Equal((3, 300), (player.User._level, player.User._exp));
        Assert.Equal(90, player.Count(5));
        Assert.Equal([50 + 60], player.Call<GetStorageAck>(new GetStorageReq())._listData.Select(mail => mail._count));
        Assert.False(player.Call<BattleLevelUpAck>(new BattleLevelUpReq())._isLevelUp);
    }

    [Fact]
    public void Stages_open_one_after_the_other_and_the_field_boss_pays_once()
    {
        var player = server.Login();
        Assert.Null(player.Call<BattleStageAck>(Fight(1, isWin: false))._stage);
        player.Call<AckParam>(Fight(2), Refused);
        // The count is 1 although stage 1 was fought twice, since a lost fight isn't recorded.
        Assert.Equal(1, player.Call<BattleStageAck>(Fight(1))._stage!._playCount);
        player.Call<BattleStageAck>(Fight(2));

        var boss = new BattleStageBossReq { _worldId = 1, _stage = 3 };
        var first = player.Call<BattleStageBossAck>(boss);
        Assert.Equal([Gems, Scroll], first._firstRewards.Select(reward => reward._itemId));
        Assert.Equal(30, player.Count(Gems));
        Assert.Empty(player.Call<BattleStageBossAck>(boss)._firstRewards);
        Assert.Equal(30, player.Count(Gems));
        Assert.Equal(3, player.Call<GetStageAck>(new GetStageReq())._list.Count);
    }

    [Fact]
    public void Time_away_pays_up_to_a_day_and_only_once()
    {
        var player = server.Login();
        player.Call<BattleStageAck>(Fight(1));
        player.Call<AckParam>(new OfflineRewardReq(), WWWData.STATE.STATE_IGNORE_ACK);
        server.Pass(TimeSpan.FromHours(2));
        var answer = player.Call<OfflineRewardAck>(new OfflineRewardReq());
        // Two hours are 120 minutes with 720 kills, hence 720 * 3 = 2160 gold, 720 / 2 = 360
        // scrolls and 720 * 5 = 3600 experience, of which the player keeps 1000.
        Assert.Equal((1, 120), (answer._stageId, answer._rewardTime));

        // Six kills a minute, three gold and five experience each, a scroll for every second one.
        Assert.Equal([(Gold, 2160L), (Scroll, 360L)], answer._rewardList.Select(reward => (reward._itemId, reward._count)));

        // The last level asks for no more than that.
        Assert.Equal(("3600", 1000), (answer._exp, player.User._exp));
        player.Call<AckParam>(new OfflineRewardReq(), WWWData.STATE.STATE_IGNORE_ACK);
        server.Pass(TimeSpan.FromDays(9));
        Assert.Equal(1440, player.Call<OfflineRewardAck>(new OfflineRewardReq())._rewardTime);
    }

    private static BattleStageReq Fight(int stage, bool isWin = true) => new() { _worldId = 1, _stage = stage, _isWin = isWin };

    private static BattleRewardReq Kills(int stage, int[] seeds) => new()
    {
        _stageId = stage,
        _reqDataList = [.. seeds.Select((seed, i) => new BattleRewardReqData { _characterId = Rat, _rewardIndex = i,
            _randomSeed = seed })],
    };
}
