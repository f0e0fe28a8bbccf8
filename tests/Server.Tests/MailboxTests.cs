/*
 * Follows mails from the action that earns them to their claim or expiry. The tests cause mails
 * through ordinary and Test requests, read the box with Mails, and tell the kinds apart by
 * _mailBoxId. Each test has its own account, but the server's clock is shared, so jumps in time
 * are wrapped in Travel. One test builds a Mailbox directly from stored texts instead of going
 * through the server.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>What was earned or bought waits in the mailbox until it is claimed.</summary>
public sealed class MailboxTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>
    /// This and the next five constants are values of _mailBoxId; SkillTicket is an item id.
    /// </summary>
    private const int Present = 3;
    private const int LevelMail = 2;
    private const int Board = 31;
    private const int Cards = 32;
    private const int Labyrinth = 33;
    private const int MissionMail = 22;
    private const int SkillTicket = 145;

    private readonly Player _player = rich.Server.Login();

    [Fact]
    public void Only_presents_for_turning_up_expire()
    {
        LevelUp();
        _player.Give(FestivalCoin, 1000);
        var cell = TableManager.Require<DesignFestivalBoardList>()._data[0];
        _player.Call<EventRewardFestivalBoardAck>(new EventRewardFestivalBoardReq { _festivalId = cell.festivalId, _designId = cell.id });
        _player.Give(CardKey, 1);
        _player.Call<EventOpenRandomCardAck>(new EventOpenRandomCardReq { _id = 1, _page = 1 });
        _player.Call<EventOpenRandomCardAck>(new EventOpenRandomCardReq { _id = 1, _page = 1, _slot = 1 });
        _player.Give(LabyrinthSteps, 100);
        // One step per call along the third row, with 100 steps in hand for 14 moves.
        for (var x = 1; x <= 14; x++)
        {
            _player.Call<EventMoveLabyrinthAck>(new EventMoveLabyrinthReq { _designIds = [1], _movePosition = [x, 3] });
        }

        _player.Call<GetConnectRewardAck>(new GetConnectRewardReq());
        int[] earned = [LevelMail, Board, Cards, Labyrinth];
        // Intersect keeps the order of the box, so this also checks that mails lie in the order in
        // which they were earned.
        Assert.Equal([.. earned, Present], Kinds());
        var present = Presents();
        using (rich.Server.Travel(TimeSpan.FromDays(58 * 7)))
        {
            _player.Call<GetConnectRewardAck>(new GetConnectRewardReq());
            // 406 days later the first present has expired and the new claim brought an equal one.
            // Had the old one stayed, the lists would differ.
            Assert.Equal(present, Presents());
            rich.Server.Pass(TimeSpan.FromDays(14));
            // Nothing is claimed after these two weeks, so only the earned kinds are left.
            Assert.Equal(earned, Kinds());
        }

        List<(int, long)> Presents() =>
            Mails().FindAll(static mail => mail._mailBoxId == Present).ConvertAll(static mail => (mail._itemId, mail._count));
        IEnumerable<int> Kinds() => Mails().Select(static mail => (int)mail._mailBoxId).Distinct().Intersect([.. earned, Present]);
    }

    [Fact]
    public void A_mail_of_an_earlier_version_no_longer_expires()
    {
        var old = new Storage { _idx = 1, _itemId = Gems, _count = 5, _mailBoxId = LevelMail, _remainHour = 720 };
        var present = new Storage { _idx = 2, _itemId = Gems, _count = 5, _mailBoxId = Present, _remainHour = 168 };
        // Reading the stored mails does not touch the account, so none is given. The level mail's
        // 720 hours become 0, while the present keeps its 168.
        var mailbox = new Mailbox([StoredJson.Write(old), StoredJson.Write(present)], account: null!);
        Assert.Equal([0, 168], mailbox.All.Select(static mail => (int)mail._remainHour));
    }

    [Fact]
    public void Equal_mails_become_one_which_a_client_that_saw_the_first_can_claim()
    {
        LevelUp();
        var seen = Points();
        LevelUp();
        var grown = Points();
        // The merged mail has a new, higher index, so the claim below names an index that is no
        // longer the current one.
        Assert.True(grown._count > seen._count && grown._idx > seen._idx);

        var claim = new RecvStorageReq { _listData = [seen] };
        Assert.Equal(grown._count, _player.Call<RecvStorageAck>(claim)._rewardList.Single()._count);
        // The first claim took the whole merged mail, so nothing is left under the old index.
        _player.Call<AckParam>(claim, Refused);

        Storage Points() => Mails().Single(static mail => mail._itemId == PowerUpPoints);
    }

    [Fact]
    public void What_was_reached_in_the_first_week_comes_by_mail_when_it_is_over()
    {
        var goals = TableManager.Require<DesignAchievement>()._data.FindAll(static row => row.IsSevenDay);
        var late = goals[0];
        // Reaches each goal but the first and claims one of them by hand; what was claimed must
        // not come by mail as well.
        Reach(goals[1..]);
        _player.Call<AchievementRewardAck>(new AchievementRewardReq { _stepGroupList = [goals[1]._stepGroup] });
        using (rich.Server.Travel(TimeSpan.FromDays(DesignAchievement.NEW_7D_MISSION_PERIOD)))
        {
            // Too late: the period is over, so this goal must add nothing to the mails.
            Reach([late]);
            // Looks twice, because reading the box a second time must not deliver the rewards
            // again.
            foreach (var _ in (int[])[1, 2])
            {
                var mails = Mails().FindAll(static mail => mail._mailBoxId == MissionMail).Select(static mail => (mail._itemId, mail._count));
                Assert.Equal([(Gems, 300), (WeaponTicket, 35), (ArmourTicket, 21), (SkillTicket, 18)], mails.OrderBy(static mail => mail._itemId));
            }
        }

        // Reports each goal's own target as the current value, which reaches it exactly.
        void Reach(List<DesignAchievement.Data> rows) => _player.Call<AchievementProgressAck>(new AchievementProgressReq
        {
            _groupList = rows.ConvertAll(static row => row._stepGroup),
            _curValueList = rows.ConvertAll(static row => row._criteriaData._value),
        });
    }

    private List<Storage> Mails() => _player.Call<GetStorageAck>(new GetStorageReq())._listData;

    private void LevelUp()
    {
        _player.Call<TestTeamLevelUpAck>(new TestTeamLevelUpReq { _exp = 5000, _isAdd = true });
        // Makes sure that the experience sufficed, since without a level there would be no mail to
        // test.
        Assert.True(_player.Call<BattleLevelUpAck>(new BattleLevelUpReq())._isLevelUp);
    }
}
