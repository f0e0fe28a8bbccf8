/*
 * Claims the rewards of cards, calendars, missions, the labyrinth, the festival board and boxes,
 * and compares what is paid with the rows of the tables. xUnit makes a new object for each test,
 * so each has a player of its own, but the server and its clock are shared by the class. A test
 * that moves the clock therefore sets it back at its end, with a negative Pass or by disposing
 * what Travel returns.
 */
namespace Brimoth.GameServer.Tests;

/// <summary>Events that the tables define, with the content that players get.</summary>
public sealed class EventTests(RichServer rich) : IClassFixture<RichServer>
{
    /// <summary>
    /// Mailed takes these numbers to tell the mail of one event from that of another.
    /// </summary>
    private const int BoardMail = 31;
    private const int CardMail = 32;
    private const int LabyrinthMail = 33;

    private readonly Player _player = rich.Server.Login();

    [Fact]
    public void A_page_of_cards_holds_each_reward_as_often_as_it_says()
    {
        _player.Give(CardKey, 100);
        var cards = Ask(page: 1, slot: 0)._datas;
        // The counts are in the order of the rewards and make 20 cards in all; the reward that
        // lies there once is the main one, sought below.
        Assert.Equal([1, 4, 7, 8], cards.CountBy(card => card._rewardIdx).OrderBy(count => count.Key).Select(count => count.Value));
        var main = cards.FindIndex(card => card._rewardIdx == 1) + 1;
        // Slots count from 1, so the slot after the last is found by wrapping: 20 % 20 + 1 is 1,
        // while 5 % 20 + 1 is 6.
        var other = (main % cards.Count) + 1;
        Ask(page: 1, slot: other);
        _player.Call<AckParam>(Card(page: 1, slot: other), Refused);
        // The next page stays closed until the main reward of this one has been taken.
        _player.Call<AckParam>(Card(page: 2, slot: 0), Refused);
        Assert.True(Ask(page: 1, slot: 0)._datas[other - 1]._isReward);
        Ask(page: 1, slot: main);
        Assert.DoesNotContain(Ask(page: 2, slot: 0)._datas, card => card._isReward);
        // Looking at a page with slot 0 and the refused calls cost nothing, so only the two cards
        // that were taken used up a key each.
        Assert.Equal(98, _player.Count(CardKey));
        var page = TableManager.Require<DesignCardEvent>().GetData(1, 1)!;
        // Rewards count from 1 in the answer and from 0 in the table, so the main reward is entry
        // 0.
        int[] won = [0, cards[other - 1]._rewardIdx - 1];
        Assert.Equal(Player.Sum(won.Select(reward => (page.itemType[reward], (long)page.itemValue[reward]))), _player.Mailed(CardMail));

        EventRandomCardInfo Ask(int page, int slot) => _player.Call<EventOpenRandomCardAck>(Card(page, slot))._list.Single();
        static EventOpenRandomCardReq Card(int page, int slot) => new() { _id = 1, _page = page, _slot = slot };
    }

    [Fact]
    public void A_row_of_open_cards_changes_for_a_price_until_all_are_taken()
    {
        _player.Give(CardKey, 6);
        var deal = new EventOpenRandomCardReq { _id = 2, _page = 1 };
        var gems = _player.Count(PaidGems);
        _player.Call<EventOpenRandomCardAck>(deal);
        Assert.Equal(gems, _player.Count(PaidGems));
        // The first deal was free; asking again while cards are left changes the row for 50 paid
        // gems.
        _player.Call<EventOpenRandomCardAck>(deal);
        Assert.Equal(gems - 50, _player.Count(PaidGems));
        for (var slot = 1; slot <= 6; slot++)
        {
            _player.Call<EventOpenRandomCardAck>(new EventOpenRandomCardReq { _id = 2, _page = 1, _slot = slot });
        }

        // All six cards are taken, so a new row is due and costs nothing.
        _player.Call<EventOpenRandomCardAck>(deal);
        Assert.Equal(gems - 50, _player.Count(PaidGems));
    }

    /// <summary>Each night brings more of it than the one before, so a fixed amount would soon be worth nothing.</summary>
    [Fact]
    public void No_event_pays_what_grows_with_the_world()
    {
        var events = WireJson.Read<GetEventListAck.ConvertJsonData>(_player.Call<GetEventListAck>(new GetEventListReq())._strList);
        List<int> paid =
        [
            .. events._listEventLoginData.SelectMany(static row => row._rewardData).Select(static reward => reward._rewardType),
            .. events._listEventAccessData.SelectMany(static row => row.GetRewards()).Select(static reward => reward._itemId),
            .. events._listEventRandomBoxData.SelectMany(static row => row._itemTypeList).Select(static content => content._itemId),
        ];
        // Without this, an empty list would pass the next check and prove nothing.
        Assert.NotEmpty(paid);
        Assert.Empty(paid.Intersect([Gold, SkillDust, RelicDust]));
    }

    [Fact]
    public void A_calendar_starts_over_the_day_after_its_last_reward()
    {
        for (var day = 1; day <= 8; day++)
        {
            var record = WireJson.Read<GetEventListAck.ConvertJsonData>(_player.Call<GetEventListAck>(new GetEventListReq())._strList)
                ._listEventLoginUserData.Single();
            // A day counts as reached before its reward is claimed, and on the eighth only the
            // first day of a new round is reached.
            Assert.Equal(day <= 7 ? day : 1, record._listData.Count(reached => reached._checkDay));
            _player.Call<EventLoginRewardAck>(new EventLoginRewardReq { _eventIdx = record._eventIdx, _day = day <= 7 ? day : 1 });
            rich.Server.Pass(TimeSpan.FromDays(1));
        }

        rich.Server.Pass(-TimeSpan.FromDays(8));
    }

    [Fact]
    public void Weekly_missions_start_over_on_Monday()
    {
        const int weekly = 5, firstGoal = 500;
        Assert.NotNull(Find());
        _player.Call<MissionProgressAck>(new MissionProgressReq { _missionIdList = [firstGoal], _missionCurValueList = [1_000_000] });
        _player.Call<MissionRewardAck>(new MissionRewardReq { _missionIdList = [firstGoal] });
        // Seven days cross exactly one Monday, whatever the day on which the test runs.
        rich.Server.Pass(TimeSpan.FromDays(7));
        Assert.NotNull(Find());
        // The mission is offered again, but the reward taken last week must no longer count as
        // taken.
        Assert.DoesNotContain(_player.Call<GetMissionAck>(new GetMissionReq())._listProgressData, entry => entry._missionListId == firstGoal && entry._isReward);
        rich.Server.Pass(-TimeSpan.FromDays(7));

        MissionData? Find() => _player.Call<GetMissionAck>(new GetMissionReq())._listData.Find(mission => mission._missionId == weekly);
    }

    [Fact]
    public void Three_floors_of_the_labyrinth_earn_its_reward()
    {
        _player.Give(LabyrinthSteps, 100);
        // No step is allowed before a floor has been started.
        _player.Call<AckParam>(Step(2, 3), Refused);
        var claim = new EventClearRewardLabyrinthReq { _designId = 1 };
        var floors = TableManager.Require<DesignLabyrinthStage>();
        // Of the main rewards only that of floor 1 is expected; the treasures found on the way are
        // added one by one.
        var rewards = new List<(int, long)> { (floors.Require(1).mainRewardItemType, floors.Require(1).mainRewardItemValue) };
        for (var floor = 1; floor <= 3; floor++)
        {
            _player.Call<AckParam>(claim, Refused);
            // A request without a position starts the floor, and its road is still empty.
            var start = _player.Call<EventMoveLabyrinthAck>(new EventMoveLabyrinthReq { _designIds = [1] });
            Assert.Equal((floor, ""), (start._datas[0]._stageCount, start._datas[0]._pastRoad));
            for (var x = 1; x <= 14; x++)
            {
                var step = _player.Call<EventMoveLabyrinthAck>(Step(x, 3));
                // On this row the rule below puts treasures at x = 9 on floor 1, at 11 on floor 2
                // and at 2 and 13 on floor 3. On floor 1, for instance, 9 * 5 + 9 + 1 = 55 is
                // divisible by 11.
                var type = TypeOf(floor, x);
                Assert.Equal(type == 1, step._rewardSlotIdx > 0);
                if (type == 1)
                {
                    // The slot counts from 1, as 0 means that nothing was found, so the table is
                    // read one place lower.
                    var (row, slot) = (floors.Require(floor), step._rewardSlotIdx - 1);
                    rewards.Add((row.rewardItemType[slot], row.rewardItemValue[slot]));
                }

                if (floor == 3 && type == 1)
                {
                    // On floor 3 the answer to the start already shows which reward lies where.
                    Assert.Equal(start._rewardDatas[0].Rewards[EventLabyrinthData.GetPositionIdx(x, 3)], step._rewardSlotIdx);
                }
            }

            // This step off the row ends the floor, so that the next request without a position
            // starts the one after it.
            _player.Call<EventMoveLabyrinthAck>(Step(14, 4));
        }

        Assert.True(_player.Call<EventClearRewardLabyrinthAck>(claim)._rewardDatas[0]._isClearReward);
        _player.Call<AckParam>(claim, Refused);
        var labyrinth = TableManager.Require<DesignLabyrinth>()._data.Single();
        rewards.Add((labyrinth.clearRewardItemType, labyrinth.clearRewardItemValue));
        Assert.Equal(Player.Sum(rewards), _player.Mailed(LabyrinthMail));

        static EventMoveLabyrinthReq Step(int x, int y) => new() { _designIds = [1], _movePosition = [x, y] };

        // As the map lays its treasures.
        static int TypeOf(int floor, int x) =>
            x < 14 && !(x == 10 && floor * 3 % 8 == 3) && ((x * 5) + 9 + floor) % 11 == 0 ? 1 : 0;
    }

    [Fact]
    public void A_festival_board_pays_every_cell_and_begins_again_when_all_are_taken()
    {
        var cells = TableManager.Require<DesignFestivalBoardList>()._data;
        var reset = new EventResetFestivalBoardReq { _festivalId = 1 };
        _player.Give(FestivalCoin, 1000);
        foreach (var cell in cells)
        {
            // As long as a cell is left, the board can't be reset.
            _player.Call<AckParam>(reset, Refused);
            Buy(cell);
        }

        // The mail is summed before the reset, because the cell bought after it pays a second
        // time.
        Assert.Equal(Player.Sum(cells.Select(static cell => (cell.rewardItemId, (long)cell.rewardItemValue))), _player.Mailed(BoardMail));
        _player.Call<EventResetFestivalBoardAck>(reset);
        Buy(cells[0]);

        void Buy(DesignFestivalBoardList.Data cell) => Assert.Equal([cell.id], _player.Call<EventRewardFestivalBoardAck>(
            new EventRewardFestivalBoardReq { _festivalId = 1, _designId = cell.id })._rewardedDesignIds);
    }

    [Fact]
    public void Events_of_the_server_come_whole_and_in_words()
    {
        var list = _player.Call<GetEventListAck>(new GetEventListReq())._strList;
        var events = WireJson.Read<GetEventListAck.ConvertJsonData>(list);
        Assert.Equal((1, 1, 1), (events._listEventLogin.Count, events._listEventLoginData.Count, events._listEventLoginUserData.Count));
        Assert.True(events._listEventLogin[0]._name > 0);
        Assert.Equal([true, .. new bool[6]], events._listEventLoginUserData[0]._listData.Select(day => day._checkDay));
        Assert.NotEmpty(events._listEventAccessData);
        Assert.All(events._listEventAccessData, row => Assert.Contains(events._listEventAccess, item => item._eventIdx == row._eventIdx));
    }

    /// <summary>What is open now, what opens after ten minutes, and what the next day brings.</summary>
    [Fact]
    public async Task Rewards_of_events_are_paid_in_time_and_once()
    {
        _player.Give(FestivalCoin, 100);
        using var clockReset = rich.Server.Travel();
        Assert.Equal(["day 1", "first stay", "box"], await ClaimAll());

        rich.Server.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(["second stay"], await ClaimAll());

        rich.Server.Pass(TimeSpan.FromDays(1));
        _player.Connect();
        Assert.Equal(["day 2", "first stay", "box"], await ClaimAll());
    }

    /// <summary>The names of the claims that were paid; all others must be refused.</summary>
    private async Task<List<string>> ClaimAll()
    {
        // The two claims for a stay are sent under this call name; null leaves the name to Send.
        const string stay = "EventAccessKeepReward";
        (string Name, ReqParam Request, string? Call)[] claims =
        [
            ("day 1", new EventLoginRewardReq { _eventIdx = 1, _day = 1 }, null),
            ("day 2", new EventLoginRewardReq { _eventIdx = 1, _day = 2 }, null),
            ("no such event", new EventLoginRewardReq { _eventIdx = 99, _day = 1 }, null),
            ("first stay", new EventAccessRewardReq { _eventIdx = 2, _id = 1 }, stay),
            ("second stay", new EventAccessRewardReq { _eventIdx = 2, _id = 2 }, stay),
            ("box", new EventRandomBoxRewardReq { _eventIdx = 4, _boxId = 1, _buyCount = 5 }, null),
            ("box again", new EventRandomBoxRewardReq { _eventIdx = 4, _boxId = 1 }, null),
        ];
        var paid = new List<string>();
        // The order matters: five boxes are bought first, so that the claim right after them must
        // be refused.
        foreach (var (name, request, call) in claims)
        {
            // The null stands where a test otherwise names the result it expects, since here both
            // a success and a refusal can be right.
            var result = _player.Read<AckParam>(await _player.Send(request, 0, call), null)._result;
            if (result == WWWData.STATE.STATE_SUCCESS)
            {
                paid.Add(name);
            }
            else
            {
                Assert.Equal(Refused, result);
            }
        }

        return paid;
    }
}
